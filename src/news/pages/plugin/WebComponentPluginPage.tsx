/** Shows a plugin's own element as a page. */
import { type ReactNode, useEffect } from "react";
import type { Installation, PluginRecord } from "../../../core/api/records";
import { i18n } from "../../../core/i18n/i18n";
import { getLogger } from "../../../core/reporting/loggers";
import { pageClassNames } from "../../../navigation/frame/pageBackground";
import type { MenuItem } from "../../../navigation/menu/MenuItem";
import { plainText } from "../../../ui-kit/html/sanitize";
import { PluginPageFrame } from "../../../navigation/frame/PluginPageFrame";
import { ContentPageHeader } from "../../../navigation/page-host/ContentPageHeader";
import { NotFoundRoute } from "../../../navigation/page-host/NotFoundRoute";
import { usePageDescription } from "../../../navigation/page-host/usePageDescription";
import { PluginWebComponent } from "../../../content/plugins/PluginWebComponent";

export interface WebComponentPluginPageProps {
  installation: Installation;
  menuItem?: MenuItem;
  plugin: PluginRecord;
}

export function WebComponentPluginPage({
  installation,
  menuItem,
  plugin,
}: WebComponentPluginPageProps): ReactNode {
  // Both steps are optional: a plugin may have no configs, or none under "Client". Either way
  // config is undefined, and the page ends in the not-found branch below.
  const config = plugin.webcomponentConfigs?.Client;
  usePageDescription({
    classes: pageClassNames(installation, menuItem?.raw),
    attributes: {
      "data-menu-id": menuItem?.id,
      "data-installation-id": installation.id,
      "data-space-id": installation.spaceID,
    },
    fields: { menuItemData: menuItem?.raw, installationData: installation },
  });
  // An effect keeps the message out of rendering: it is logged on mounting and when config
  // changes, not with each new render.
  useEffect(() => {
    if (!config) getLogger("plugin").error("Configuration error, client webcomponentConfig is undefined.");
  }, [config]);
  // Must stay below the hooks, since React needs the same ones in the same order at each render.
  if (!config) return <NotFoundRoute pluginId={plugin.id} />;
  // The installation's own localized title is used, not that of the menu item. With ?? an empty
  // title stays empty; "Plugin" steps in just for a null or missing one.
  const title = i18n.getContent(installation.config?.localization)?.title ?? "Plugin";
  return (
    <>
      <ContentPageHeader title={plainText(title)} />
      <PluginPageFrame trackRenderTime pluginId={plugin.id}>
        <PluginWebComponent
          config={config}
          scope="Client"
          installationId={installation.id}
          pluginId={plugin.id}
        />
      </PluginPageFrame>
    </>
  );
}
