/** What a plugin's page needs to know: its menu item, the installation behind it, and the plugin. */
import type { Id, Installation, PluginRecord } from "../../../core/api/records";
import { authMgr } from "../../../core/session/authMgr";
import type { MenuItem } from "../../../navigation/menu/MenuItem";
import { useInstallation } from "../../../core/installations/useInstallation";
import { useMenuItemModel } from "../../../navigation/page-host/useMenuItemModel";

export interface PluginPageData {
  installation?: Installation;
  menuItem?: MenuItem;
  /**
   * Found through the installation's pluginID, so it is undefined as long as the installation is.
   */
  plugin?: PluginRecord;
  isLoading: boolean;
  isError: boolean;
  refresh: () => Promise<unknown>;
}

export function usePluginPageData(menuItemId?: Id): PluginPageData {
  const item = useMenuItemModel(menuItemId);
  // The second request depends on the first: until the menu item has come, the id passed here is
  // undefined. That is why isLoading and isError join the states of both.
  const page = useInstallation(item.result?.installationId);
  const installation = page.result;
  return {
    installation,
    menuItem: item.result,
    plugin: installation && authMgr.getPlugin(installation.pluginID),
    isLoading: item.isLoading || page.isLoading,
    isError: item.isError || page.isError,
    // Both are asked at once. The promise resolves when both have, and rejects with the first
    // failure.
    refresh: () => Promise.all([item.refresh(), page.refresh()]),
  };
}
