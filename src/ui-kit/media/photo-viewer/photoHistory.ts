/**
 * Where the app keeps a browser history, an open viewer has the segment "photo-view" at the end of the address. A
 * step back takes it away, and the navigation closes the viewer.
 */
import { navigationMgr } from "../../../core/page/navigationMgr";
import { pageQuery } from "../../../core/session/embedMode";

const segment = "/photo-view";

export function enterPhotoHistory(): void {
  const { pathname, hash } = window.location;
  const navigation = navigationMgr();
  if (navigation?.useHistory) navigation.goTo(pathname.replace(/\/+$/, "") + segment + pageQuery() + hash);
}

/** Does nothing when a step back or a new page closed the viewer. */
export function leavePhotoHistory(): void {
  const navigation = navigationMgr();
  if (!navigation?.useHistory || !window.location.pathname.includes(segment)) return;
  navigation.historyBack();
}
