/** What can stand in the navigation of this tenant. */
import type { PluginRecord } from "../../../src/core/api/records";

export function createPlugins(): PluginRecord[] {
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
  return [
    plugin("news", "News", "Neuigkeiten", "N"),
    plugin("page", "Page", "Seite", "n"),
    plugin("link", "Link", "Link", "q"),
    plugin("network", "Colleagues", "Kolleginnen und Kollegen", "ü"),
    plugin("chat", "Chat", "Chat", "D"),
  ];
}
