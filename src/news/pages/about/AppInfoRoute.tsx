/** Which version of the app this is, for people who ask for help. */
import type { MouseEvent, ReactNode } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { navigationMgr } from "../../../core/page/navigationMgr";
import { PluginPageFrame } from "../../../navigation/frame/PluginPageFrame";
import { ContentPageHeader } from "../../../navigation/page-host/ContentPageHeader";
import { usePageDescription } from "../../../navigation/page-host/usePageDescription";
import { AppVersion } from "./AppVersion";
import "./about.css";

export function AppInfoRoute(): ReactNode {
  const t = useTranslate();
  usePageDescription({ classes: ["settings"] });
  const openDependencies = (event: MouseEvent) => {
    event.preventDefault();
    navigationMgr()?.goTo("/about/dependencies");
  };
  return (
    <>
      <ContentPageHeader title={t("about.appinfo")} />
      <PluginPageFrame pluginId="about-appinfo">
        <div className="ma-list settings-group">
          <h3>{t("about.appinfo")}</h3>
          <AppVersion />
          <a className="item with-arrow clickable" href="/about/dependencies" onClick={openDependencies}>
            {t("about.dependencies")}
          </a>
        </div>
      </PluginPageFrame>
    </>
  );
}
