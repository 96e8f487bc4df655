/** The way from the public area to the sign-in. */
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import { signInPage } from "../../core/page/pages";
import { createElement } from "../dom/createElement";
import { encodeHTML, sanitize } from "../html/sanitize";
import { setHtml } from "../html/writeHtml";
import { openLate } from "../lazy/openLate";
import { tokens } from "../theme/tokens";

/** Tells visitors what signing in gives them. */
export function getPublicLoginHint({ buttonClass = "positive" } = {}): HTMLDivElement {
  const description = createElement("p", "description");
  setHtml(description, sanitize(i18n.get("feed.public.login", [encodeHTML(i18n.get("app.title"))])));
  const button = createElement("button", buttonClass, i18n.get("feed.public.login.button"));
  button.addEventListener("click", (event) => void onClickPublicAreaLoginHint(event));
  const hint = createElement("div", "public-login-hint");
  Object.assign(hint.style, { display: "grid", justifyItems: "start", gap: tokens.space[3] });
  hint.append(description, button);
  return hint;
}

/** Opens the sign-in, or starts at once what would be its only choice. */
export const onClickPublicAreaLoginHint = (event?: Event): Promise<void> =>
  openLate(signInPage, (page) => {
    if (page.canSubmitWithoutShow()) page.submitWithoutShow(event);
    else if (App.isMobile || !App.isPublic) navigationMgr()?.goTo("/login");
    else page.show();
  });
