/** The page of an installed plugin that brings its own web component. */
import type { ReactNode } from "react";
import { ContentPageHeader } from "../../../navigation/page-host/ContentPageHeader";
import { NotFoundRoute } from "../../../navigation/page-host/NotFoundRoute";
import { useRouteParams } from "../../../navigation/page-host/RouteContext";
import { RouteLoader } from "../../../navigation/page-host/RouteLoader";
import { usePluginPageData } from "./usePluginPageData";
import { WebComponentPluginPage } from "./WebComponentPluginPage";

export function PluginRoute(): ReactNode {
  // The pluginId from the address merely names the page for the loader and the not-found page.
  // Which plugin is shown follows from menuItemId, by way of the menu item's installation.
  const { pluginId = "", menuItemId } = useRouteParams();
  const { installation, menuItem, plugin, isLoading, isError, refresh } = usePluginPageData(menuItemId);
  if (isLoading) {
    return (
      <>
        <ContentPageHeader title={menuItem?.title ?? ""} />
        <RouteLoader pluginId={pluginId} />
      </>
    );
  }
  // Stands after the loading check, because installation and plugin are also undefined while the
  // requests run. Put first, it would show the not-found page during loading.
  if (isError || !installation || !plugin) return <NotFoundRoute pluginId={pluginId} refresh={refresh} />;
  if (!plugin.webcomponentPlugin) return "not implemented yet";
  return <WebComponentPluginPage {...{ installation, menuItem, plugin }} />;
}
