/**
 * A new start that the user has asked for, because something got lost on the way. It leads back to the open page, or
 * to `path`. What was typed and would not be there again is asked for first.
 */
import { getGrowlAdapter, GrowlType } from "../adapters/growl";
import { getI18nAdapter } from "../adapters/i18n";
import { App } from "../config/App";
import { servedVersion } from "../failures/servedVersion";
import { navigationMgr } from "../page/navigationMgr";
import { authMgr } from "./authMgr";
import { reload } from "./reload";
import { rememberSignInPath } from "./signInTarget";

export async function startAnew(path?: string): Promise<void> {
  // Browsers would put an error page of their own in place of the app.
  if (!(await servedVersion())) {
    const action = { text: getI18nAdapter().get("missing-part.retry"), run: () => startAnew(path) };
    const options = { type: GrowlType.Error, sticky: true, endsWithPage: true, action };
    getGrowlAdapter().show({ type: "req-abort-bad-connection" }, options);
    return;
  }
  const navigation = navigationMgr();
  const unsaved = document.querySelectorAll("[data-unsaved]");
  const leave = () => {
    unsaved.forEach((form) => form.removeAttribute("data-unsaved"));
    reloadPage(path);
  };
  if (navigation && unsaved.length > 0) await navigation.confirmChangeDiscard(leave);
  else leave();
}

/** On phones the address does not tell which page is open. */
export function reloadPage(path?: string): void {
  const navigation = navigationMgr();
  const [openPath = navigation?.getCurrentURL()] = [navigation?.getPage()?.url].flat();
  if (App.isMobile || (path && authMgr.hasUser())) rememberSignInPath(path ?? openPath);
  reload();
}
