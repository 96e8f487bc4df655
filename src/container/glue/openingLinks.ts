/** Follows the links by which other apps open this one. */
import { debounce } from "../../core/common/debounce";
import { parseURLParams } from "../../core/common/urlParams";
import { App } from "../../core/config/App";
import { signInPage } from "../../core/page/pages";
import { authMgr } from "../../core/session/authMgr";
import { UrlPatterns } from "../../ui-kit/links/UrlPatterns";
import { openFromOutside } from "./openFromOutside";

/**
 * Opens a link half a second after the last one of a burst. openUrl ignores links without the
 * app's scheme and keeps the first of the burst; follow splits it into path and query. Without a
 * user, the actions listed here go to the sign-in page; anything else opens the path.
 */
const signInActions = ["verify-email", "use-invitation", "signin", "restart-SSO", "recovery"];

/** While it is there, further links of the same burst only put it off. */
let followLater: (() => void) | undefined;

export function openUrl(event?: { url?: unknown } | null): void {
  const url = String(event?.url);
  const link = url.replace(UrlPatterns.appUrlScheme, "");
  if (!link || link === url) return;
  followLater ??= debounce(() => {
    followLater = undefined;
    follow(link);
  }, 500);
  followLater();
}

function follow(link: string): void {
  const [, path = "", query] = /^([^?]*)(?:\?(.*))?$/s.exec(link) ?? [];
  // A link without a question mark leaves the earlier parameters in place, and the check below
  // reads those.
  if (query !== undefined) App.urlParameters = parseURLParams(query);
  const parameters = App.urlParameters;
  if (!authMgr.hasUser() && signInActions.includes(parameters.action ?? "")) {
    signInPage().then((page) => page.handleURLAction(parameters), reportError);
  } else openFromOutside(path);
}
