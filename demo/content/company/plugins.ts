/** What can stand in the navigation of this tenant, and in its pages. */
import type { PluginRecord } from "../../../src/core/api/records";
import type { Origins, StoredInstallation } from "../../state";
import { idOf } from "../ids";
import { accounts, userID } from "./colleagues";

/**
 * Describes the plugins that the tenant offers and the installations of them that pages embed. An
 * installation refers to its plugin by `pluginID` and has an id of its own, built here under the
 * prefix `plugin/`. Code that embeds a plugin in a page can call this with the same key to reach
 * the installation.
 */
export const pluginInstallationID = (key: string) => idOf("installation", `plugin/${key}`);

export function createPlugins({ b: origin }: Origins): PluginRecord[] {
  // Both languages share one icon. The settings are spread last and only at the top level, so a
  // `config` among them would replace the titles and icon entirely instead of merging with them.
  const plugin = (
    id: string,
    en: string,
    de: string,
    icon: string,
    settings: Partial<PluginRecord> = {},
  ) => ({
    id,
    config: { localization: { en_US: { title: en, icon }, de_DE: { title: de, icon } } },
    ...settings,
  });
  // The shift planner is written out because its config has `entity_singular` and no icon. Its id
  // must stay equal to the `pluginID` of the installation below.
  return [
    plugin("news", "News", "Neuigkeiten", "N"),
    plugin("page", "Page", "Seite", "n"),
    plugin("link", "Link", "Link", "q"),
    plugin("network", "Colleagues", "Kolleginnen und Kollegen", "ü"),
    plugin("chat", "Chat", "Chat", "D"),
    plugin("embed", "Embedded page", "Eingebettete Seite", "E"),
    {
      id: "shifts",
      sandboxed: true,
      trustedOrigins: [origin],
      config: {
        localization: {
          en_US: { title: "Shift planner", entity_singular: "Plan" },
          de_DE: { title: "Schichtplaner", entity_singular: "Plan" },
        },
      },
    },
  ];
}

/** The plugins that pages show within their text. */
export const createPluginInstallations = (
  { b: origin }: Origins,
  published: string,
): StoredInstallation[] => [
  {
    id: pluginInstallationID("shifts"),
    entityType: "installation",
    pluginID: "shifts",
    pluginURL: `${origin}/plugins/shifts`,
    published,
    updated: published,
    adminIDs: [userID(accounts.editor)],
    config: { localization: { en_US: { title: "My shifts" }, de_DE: { title: "Meine Schichten" } } },
  },
];
