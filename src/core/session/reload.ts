/**
 * Starts the app afresh, with its open page or `atHome`. Steps of the history that are under way come first: they
 * would break it off.
 */
import { App } from "../config/App";
import { navigationMgr } from "../page/navigationMgr";
import { PrefixedStorage } from "../storage/PrefixedStorage";
import { yq } from "../yq";
import { inFrame } from "./embedMode";

export function reload({ atHome = false } = {}): void {
  const navigation = navigationMgr();
  if (navigation) navigation.whenHistorySettled(() => startAfresh(atHome));
  else startAfresh(atHome);
}

function startAfresh(atHome: boolean): void {
  // A native shell has one address for all pages.
  if (atHome && !App.isNative) history.replaceState(null, "", inFrame("/"));
  PrefixedStorage.setItem("time_of_last_reload", Date.now());
  if (yq._classes) PrefixedStorage.setItem("classes", JSON.stringify(yq._classes));
  if (yq.simulated) location.hash = yq.simulated;
  // Web views of iOS answer a plain reload from their cache.
  else if (App.isIOS) {
    location.search = inFrame(`/?cachebuster=${Date.now()}&afterReload=true`).slice(1);
    return;
  }
  location.reload();
}
