/** What a back button does when its page has not said anything else. */
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";

/** Closes the overlay on top; from a page it leads home. */
export function leavePage(event: Event): void {
  const navigation = navigationMgr();
  const page = navigation?.getPage();
  if (page?.isOverlay && page._onClose) page._onClose(event);
  else navigation?.goBack(App.homeLink, event);
}
