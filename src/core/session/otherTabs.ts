/** Whoever signs in or out in one tab or frame of this device has done so in all of them. */
import { api } from "../api/api";
import type { SessionInfo } from "../api/records";
import { navigationMgr } from "../page/navigationMgr";
import { PrefixedStorage } from "../storage/PrefixedStorage";
import { reload } from "./reload";
import { startParameters } from "./startParameters";

const signInPages = ["login", "signin"];

export function followOtherTabs(): void {
  window.addEventListener("storage", ({ key }) => {
    if (key === PrefixedStorage.getPrefixedKey("sessionInfo")) followSession();
  });
}

function followSession(): void {
  const session = PrefixedStorage.getItem<SessionInfo>("sessionInfo");
  const isSigningIn = navigationMgr()?.history.some(({ id }) => signInPages.includes(id));
  // A password that is being set belongs to a sign-in of its own.
  const isWaiting = isSigningIn && !document.querySelector("[data-unsaved]");
  if (session?.user && isWaiting) reload();
  // The links of this frame open elsewhere: no call of its own would tell.
  if (!session && !isSigningIn && startParameters.embedMode === "sharepoint") void api.discover();
}
