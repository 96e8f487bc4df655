/** Which version of the app this is, for people who ask for help. */
import type { MouseEvent, ReactNode } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { navigationMgr } from "../../../core/page/navigationMgr";
import { PluginPageFrame } from "../../../navigation/frame/PluginPageFrame";
import { BackToSettings } from "../../../navigation/frame/WayBack";
import { ListRow } from "../../../ui-kit/layout/ListRow";
import { ContentPageHeader } from "../../../navigation/page-host/ContentPageHeader";
import { usePageDescription } from "../../../navigation/page-host/usePageDescription";
import { AppVersion } from "./AppVersion";

/**
 * Draws the settings page with the app's version and a row that leads on to the list of libraries.
 * It loads nothing itself: AppVersion gathers its own details, and the row only navigates.
 */
export function AppInfoRoute(): ReactNode {
  const t = useTranslate();
  usePageDescription({ classes: ["settings"] });
  const openDependencies = (event: MouseEvent) => {
    // The row has a real address, which the browser would load as a new document. Stopping that
    // leaves the way to the navigation manager, which changes the page within the running app.
    // Both name the same path, so they have to be changed together.
    event.preventDefault();
    navigationMgr()?.goTo("/about/dependencies");
  };
  return (
    <>
      <ContentPageHeader title={t("about.appinfo")} />
      <PluginPageFrame pluginId="about-appinfo" scrollerClassName="page-column">
        <BackToSettings />
        <div className="ma-list settings-group section-card">
          <h3 className="section-title">{t("about.appinfo")}</h3>
          <ul className="list-rows">
            <AppVersion />
            <ListRow
              className="item clickable"
              title={t("about.dependencies")}
              href="/about/dependencies"
              onClick={openDependencies}
              withArrow
            />
          </ul>
        </div>
      </PluginPageFrame>
    </>
  );
}
