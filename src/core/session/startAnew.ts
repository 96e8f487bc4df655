/** New starts that the user has asked for. They lead back to the open page, or to `path`. */
import { getGrowlAdapter, GrowlType } from "../adapters/growl";
import { getI18nAdapter } from "../adapters/i18n";
import { App } from "../config/App";
import { servedVersion } from "../failures/servedVersion";
import { navigationMgr } from "../page/navigationMgr";
import { stopAsking } from "../page/unsaved";
import { authMgr } from "./authMgr";
import { reload } from "./reload";
import { rememberSignInPath } from "./signInTarget";

/** Because something got lost on the way. */
export async function startAnew(path?: string): Promise<void> {
  // Browsers would put an error page of their own in place of the app.
  if (!(await servedVersion())) {
    const action = { text: getI18nAdapter().get("missing-part.retry"), run: () => startAnew(path) };
    const options = { type: GrowlType.Error, sticky: true, endsWithPage: true, action };
    getGrowlAdapter().show({ type: "req-abort-bad-connection" }, options);
    return;
  }
  await reloadPage(path);
}

/** What was typed and would not be there again is asked for first. */
async function reloadPage(path?: string, { atHome = false } = {}): Promise<void> {
  const navigation = navigationMgr();
  const lost = document.querySelectorAll("[data-unsaved]:not([data-unsaved=kept])");
  const leave = () => {
    lost.forEach((form) => form.removeAttribute("data-unsaved"));
    stopAsking();
    // On phones the address does not tell which page is open.
    if (App.isMobile || atHome || (path && authMgr.hasUser())) rememberSignInPath(path ?? openPath());
    reload({ atHome });
  };
  if (navigation && lost.length > 0) await navigation.confirmChangeDiscard(leave);
  else leave();
}

/** Addresses at which no sign-in would come. */
const opensForEverybody = /^\/(about|legal|download)(\/|$)/;

export const signInAgain = (): Promise<void> =>
  reloadPage(undefined, { atHome: opensForEverybody.test(location.pathname) });

/** Somebody else has signed in. What was typed here waits for its author, and nobody is asked about it. */
export function startForAnother(): void {
  document.querySelectorAll("[data-unsaved]").forEach((form) => form.removeAttribute("data-unsaved"));
  stopAsking();
  reload({ atHome: true });
}

export function openPath(): string | undefined {
  const navigation = navigationMgr();
  const [path = navigation?.getCurrentURL()] = [navigation?.getPage()?.url].flat();
  return path;
}
