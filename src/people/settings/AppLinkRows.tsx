/** The ways to the company's native app: to get it, to rate it, or to update it. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import type { AppLinkSection } from "../../core/session/AppDistribution";
import { authMgr } from "../../core/session/authMgr";
import { sanitizeURL } from "../../ui-kit/html/sanitize";
import { Icon } from "../../ui-kit/icons/Icon";
import { ListRow } from "../../ui-kit/layout/ListRow";
import { openInApp } from "../../navigation/links/openInApp";
import { openOutside } from "../../ui-kit/links/openOutside";
import { UpdateMarker } from "./UpdateMarker";

export function AppLinkRows(): ReactNode {
  return authMgr.getAppLinks().map((section) => <Section key={section.type} {...section} />);
}

function Section({ type, links = [] }: AppLinkSection): ReactNode {
  const t = useTranslate();
  // The mode picks the title's key: type "directDownloadPage" with mode "update" on ios gives
  // "about.apps.directDownloadPage.update.ios". Without a mode the section has no rows.
  const mode = appLinkMode(type);
  if (!mode) return null;
  return links.map(({ platform, link }) => {
    // A link that starts with "/download/" opens within the app and gets an arrow; others open
    // outside in a window of their own.
    const isInApp = link.startsWith("/download/");
    return (
      <ListRow
        key={platform}
        className={`platform-${platform} ${isInApp ? "open-internal" : "open-default"}`}
        start={<Icon name={platform === "ios" ? "apple" : "android"} />}
        title={t(`about.apps.${type}.${mode}.${platform}`)}
        end={mode === "update" && <UpdateMarker />}
        href={sanitizeURL(link)}
        opensWindow={!isInApp}
        onClick={isInApp ? openInApp : openOutside}
        withArrow={isInApp}
      />
    );
  });
}

/** Nothing where the tenant does not want the links. */
export function appLinkMode(type: AppLinkSection["type"]): "update" | "rate" | "download" | undefined {
  // In the browser there is nothing to rate or update, so the choice is between a download and
  // nothing.
  if (!App.isNative) return App.getWhitelabelOption("disableNativeGetLinks") ? undefined : "download";
  // Comes before the option for rating, so an available update is shown even where rating links
  // are disabled. Sections of another type go on to the rating.
  if (type === "directDownloadPage" && authMgr.isUpdateAvailable()) return "update";
  return App.getWhitelabelOption("disableNativeRateLinks") ? undefined : "rate";
}
