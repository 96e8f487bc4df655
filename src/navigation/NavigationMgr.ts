/**
 * The one navigation manager, as pages and scripts of tenants know it: an object with the members of all parts of the
 * navigation.
 */
import { EventEmitter } from "eventemitter3";
import { setNavigationAdapter } from "../core/adapters/navigation";
import { joinParts } from "../core/common/joinParts";
import { type NavigationEvents, provideNavigationMgr } from "../core/page/navigationMgr";
import type { NavigationData } from "../core/page/Page";
import { FirstNavigation } from "./FirstNavigation";
import { Navigator } from "./Navigator";
import { Shell } from "./Shell";
import { HeaderBar } from "./stack/HeaderBar";
import { pageMarks } from "./stack/pageMarks";
import { PageStack } from "./stack/PageStack";
import { PageWatch } from "./stack/PageWatch";
import { Titles } from "./stack/Titles";

/**
 * Derived from the function, so a member added to one of the parts appears here by itself.
 */
export type NavigationMgr = ReturnType<typeof createNavigationMgr>;

/**
 * Each part receives the ones it builds on, which fixes the order of creation. All that emit or
 * listen share one emitter. A second call gives a manager with parts of its own, apart from
 * `pageMarks`, which is a single object for all.
 */
export function createNavigationMgr() {
  const events = new EventEmitter<NavigationEvents>();
  // The body takes over where the document has no wrapper when the manager is created.
  const headerBar = new HeaderBar(document.getElementById("wrapper") ?? document.body);
  const stack = new PageStack(events, headerBar);
  const titles = new Titles(stack, headerBar);
  const watch = new PageWatch(events, stack, titles);
  const shell = new Shell(stack, headerBar);
  const navigator = new Navigator(events, stack, titles, shell);
  const first = new FirstNavigation({ navigator, shell, watch });
  return joinParts(events, headerBar, stack, pageMarks, titles, watch, shell, navigator, first);
}

/**
 * Created on import, so the document's body has to exist by then.
 */
export const navigationMgr = createNavigationMgr();
export default navigationMgr;

provideNavigationMgr(navigationMgr);
setNavigationAdapter({
  // The manager keeps addresses without the leading slash; users of the adapter get "/home" for
  // "home".
  getCurrentURL: () => `/${navigationMgr.getCurrentURL()}`,
  goTo: (url, state) => navigationMgr.goTo(url, state as NavigationData | undefined),
  pushToHistory: (page) => void navigationMgr.history.push(page),
  removeFromHistory: (page) => {
    // The list is replaced by a filtered one, so a page that was pushed twice goes completely.
    navigationMgr.history = navigationMgr.history.filter((shown) => shown !== page);
  },
});
// Gives scripts that import nothing the same instance as the modules.
(window as unknown as { NavigationMgr: NavigationMgr }).NavigationMgr = navigationMgr;
