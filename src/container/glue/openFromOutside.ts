import { navigationMgr } from "../../core/page/navigationMgr";
import { photoViewer } from "../../core/page/photoViewer";
import { authMgr } from "../../core/session/authMgr";

/** Opens what somebody has chosen outside of the app. What they had left open there makes way. */
export function openFromOutside(path: string): void {
  const navigation = navigationMgr();
  photoViewer.current?.close();
  navigation?.hideAllDialogs();
  // Before that, a tab may hold the sign-in of the company.
  if (authMgr.hasUser()) navigation?.hideAllTabs();
  navigation?.hideNotificationsOverlay();
  navigation?.goTo(path);
}
