/** The registration is complete: the ways on, to the native app and to the one in the browser. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { authMgr } from "../../core/session/authMgr";
import { encodeHTML, sanitize, sanitizeURL } from "../../ui-kit/html/sanitize";
import { Html } from "../../ui-kit/html/writeHtml";
import { StoreBadge } from "../app-download/StoreBadge";

/**
 * Either store link may be missing. Its badge is then left out, and without both the whole block
 * about the stores disappears.
 */
export function Success(): ReactNode {
  const t = useTranslate();
  const [ios, android] = [authMgr.getStoreLink("ios"), authMgr.getStoreLink("android")];
  const webURL = authMgr.getWebURL();
  const badge = { folder: "/access/img/", className: "clickable default-link-handling" };
  // The order is that of the placeholders in the text, so a missing link becomes "" instead of
  // moving the other one up. The addresses are encoded because they are put into HTML, unlike the
  // href below, which React escapes.
  const links = [ios, android].map((link) => encodeHTML(sanitizeURL(link) ?? ""));
  // On phones the button leads to "/openlink/" and the web address is printed below it; elsewhere
  // the button opens the web address directly.
  return (
    <>
      {(ios || android) && (
        <>
          <Html
            as="p"
            className="view-description"
            html={sanitize(t("signin.success.description.links", ...links))}
          />
          <div className="view-description store-badges">
            {ios && <StoreBadge platform="ios" link={ios} {...badge} />}
            {android && <StoreBadge platform="android" link={android} {...badge} />}
          </div>
        </>
      )}
      <p className="view-description">{t("signin.success.description.button.state")}</p>
      <a
        className="button positive clickable default-link-handling"
        href={App.isMobile ? "/openlink/" : sanitizeURL(webURL)}
        target="_blank"
        rel="noreferrer"
      >
        {t("signin.success.description.button", t("app.title"))}
      </a>
      {App.isMobile && (
        <p className="view-description button-below">
          {t("signin.success.description.button.below", webURL)}
        </p>
      )}
    </>
  );
}
