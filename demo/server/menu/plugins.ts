/** Plugins of the tenant and the launchpad's apps. */
import type { PluginRecord } from "../../../src/core/api/records";
import type { Platform } from "../platform/Platform";
import { found } from "../platform/Refusal";
import { withTextsFor } from "../texts/titles";
import type { Api } from "../transport/Call";
import { resultPage } from "../transport/paging";

/**
 * Lists the plugins that the reader manages, serves a single plugin by id, and gives the
 * launchpad's apps with texts for the reader's locale.
 */
export function addPlugins(api: Api, platform: Platform): void {
  api.get("/api/plugins/managable", (c) => {
    const { reader } = c.var;
    const show = (plugin: PluginRecord): PluginRecord => {
      const managed = platform.state.installations.filter(
        (installation) => installation.pluginID === plugin.id && reader.edits(installation),
      );
      return { ...plugin, installations: { total: managed.length } };
    };
    // Filter and record use the same count, so a plugin gets into the list only with a total of at
    // least 1.
    const manages = (plugin: PluginRecord) => (show(plugin).installations?.total ?? 0) > 0;
    return c.json(resultPage(c, platform.state.plugins.filter(manages), { show, defaultLimit: 100 }));
  });

  // This route must stay behind `managable`, which `:id` would otherwise take for the id of a
  // plugin.
  api.get("/api/plugins/:id", (c) =>
    c.json(found(platform.state.plugins.find(({ id }) => id === c.req.param("id")))),
  );

  api.get("/api/launchpad/apps", (c) =>
    c.json({ data: platform.state.apps.map((app) => withTextsFor(c.var.reader.locale, app)) }),
  );
}
