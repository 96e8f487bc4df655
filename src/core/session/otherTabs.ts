/** Whoever signs in or out in one tab or frame of this device has done so in all of them. */
import { api } from "../api/api";
import type { SessionInfo } from "../api/records";
import { PrefixedStorage } from "../storage/PrefixedStorage";
import { authMgr } from "./authMgr";
import { reload } from "./reload";
import { rememberSignInPath } from "./signInTarget";
import { openPath } from "./startAnew";
import { startParameters } from "./startParameters";

export function followOtherTabs(): void {
  if (!authMgr.isClient()) return;
  window.addEventListener("storage", ({ key, oldValue, newValue }) => {
    if (key !== PrefixedStorage.getPrefixedKey("sessionInfo") || authMgr.givesWay()) return;
    const isSigningIn = document.querySelector(".sign-in") !== null;
    // A sign-in that has come further here goes its own way: it sets a password, or chooses groups.
    const isWaiting = isSigningIn && !authMgr.hasUser() && !hasUser(oldValue);
    if (isWaiting && hasUser(newValue)) reload();
    else authMgr.goOnWithDevice();
    // The links of this frame open elsewhere: no call of its own would tell. A new sign-in leads back to its page.
    if (!newValue && !isSigningIn && startParameters.embedMode === "sharepoint") {
      if (!authMgr.isOnDevice()) rememberSignInPath(openPath());
      void api.discover();
    }
  });
}

const hasUser = (entry: string | null) => Boolean((JSON.parse(entry ?? "null") as SessionInfo | null)?.user);
