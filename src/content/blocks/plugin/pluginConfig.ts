/** What the dialogs of plugins offer: the plugins, their installations, and their texts. */
import { api } from "../../../core/api/api";
import type { Id, Installation } from "../../../core/api/records";
import { i18n } from "../../../core/i18n/i18n";
import { InstallationsClient } from "../../../core/installations/InstallationsClient";
import { PluginInstallationsClient } from "../../../core/installations/PluginInstallationsClient";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import type { OptionPage } from "../../../ui-kit/form-kit/fields/usePagedOptions";
import type { SelectOption } from "../../../ui-kit/form-kit/selects/options";
import type { ConfigMessageKeys } from "../../config/commonConfig";
import type { PluginTypeOption } from "./pluginConfigProps";

/**
 * Puts the shared prefix before a name: "height.label" becomes
 * "widgets.config.plugin.height.label".
 */
const key = (name: string) => `widgets.config.plugin.${name}`;

/**
 * Maps each text as the dialog writes it to its translation key. Both hints stand here twice: once
 * with <0/> marks, where the dialog can place an element such as a line break, and once as plain
 * text under a key that ends in aria-label. A text changed in one form has to be changed in the
 * other as well.
 */
export const pluginConfigMessages: ConfigMessageKeys = {
  "Plugin widget": key("heading"),
  "Plugin widget settings": key("settings-heading"),
  Plugin: key("plugin.label"),
  "Select Plugin": key("select-plugin.placeholder"),
  "Select a <0/>": key("select-value.placeholder"),
  Height: key("height.label"),
  "Height mobile": key("height-mobile.label"),
  "Enable interaction": key("enable-interaction.label"),
  "When enabled, users can scroll, click, type, and more<0/>depending on what actions are possible in the plugin.<0/>If this setting is disabled, plugin contents will be<0/>displayed statically.":
    key("enable-interaction.hint"),
  "When enabled, users can scroll, click, type, and more depending on what actions are possible in the plugin. If this setting is disabled, plugin contents will be displayed statically.":
    key("enable-interaction.hint.aria-label"),
  "Enable scrolling": key("enable-scrolling.label"),
  "When enabled, users can scroll within the widget to<0/>view plugin contents. Scrolling cannot be enabled if<0/>interactions are disabled.":
    key("enable-scrolling.hint"),
  "When enabled, users can scroll within the widget to view plugin contents. Scrolling cannot be enabled if interactions are disabled.":
    key("enable-scrolling.hint.aria-label"),
};

/** Plugins that can be shown, and of which there is something to show. */
export async function loadPluginTypeOptions(): Promise<PluginTypeOption[]> {
  // A failed request is handed to defaultOnError and gives an empty list, so the dialog has no
  // plugins to offer instead of a rejected promise.
  try {
    const { data } = await api.getManagablePluginTypes();
    // A plugin without trusted origins drops out, and so does one whose total is exactly 0. An
    // unknown total is not 0, so that plugin stays.
    return (data ?? [])
      .filter(({ trustedOrigins, installations }) => trustedOrigins?.length && installations?.total !== 0)
      .map(({ id, config }) => {
        // A plugin without texts in its config still becomes an option, with an empty label and an
        // empty singular label.
        const { title = "", entity_singular = "" } = i18n.getClientContent(config?.localization) ?? {};
        return { value: id, label: title, singularLabel: entity_singular };
      });
  } catch (error) {
    defaultOnError(error);
    return [];
  }
}

const PAGE_SIZE = 10;

/**
 * The third parameter is not used. It keeps its place because the page comes fourth in the
 * signature that the dialog's props ask for.
 */
export async function loadInstallationOptions(
  pluginTypeId: string,
  query: string,
  _loadedOptions: unknown,
  page?: { offset?: number },
): Promise<OptionPage<SelectOption<string>>> {
  // Without a chosen plugin there is nothing to ask for, so an empty last page comes back and no
  // request is made.
  if (!pluginTypeId) return { options: [], hasMore: false, additional: {} };
  const client = new PluginInstallationsClient(pluginTypeId);
  const offset = page?.offset ?? 0;
  const { data, total } = await client.getInstallations(query, { limit: PAGE_SIZE, offset });
  const installations = data ?? [];
  // Where the list goes on counts what was received, not what is shown.
  const next = offset + installations.length;
  // With offset 10 and ten installations received, of which four are published, four options are
  // shown, but the next offset is 20. Counting the four would give 14 and fetch six installations
  // a second time.
  const options = installations.filter(({ published }) => published).map(toInstallationOption);
  // The list goes on while the total lies beyond the next offset: 20 of 25 has more, 20 of 20 has
  // not. An empty page leaves next equal to offset and ends the list whatever the total says,
  // which prevents endless loading. A missing total counts as 0 and ends it too.
  return { options, hasMore: next > offset && (total ?? 0) > next, additional: { offset: next } };
}

/**
 * Missing ids and failed requests look the same to the caller: undefined, with no error reported.
 */
export async function loadPluginInstallation(installationId?: Id): Promise<Installation | undefined> {
  try {
    // The await has to stay inside the try, since a promise returned without it would reject past
    // the catch.
    return installationId ? await new InstallationsClient().getById(installationId) : undefined;
  } catch {
    return undefined;
  }
}

/**
 * An installation without a title is labelled with its id. An empty title is kept, as ?? replaces
 * just null and undefined.
 */
export const toInstallationOption = ({ id, config }: Installation): SelectOption<string> => ({
  value: id,
  label: i18n.getContent(config?.localization)?.title ?? id,
});

/** What the form shows for a stored installation: nothing for one that cannot be read any more. */
export async function readInstallationChoice(pluginTypes: PluginTypeOption[], installationId?: Id) {
  // The two choices are independent: if the installation can be read but its plugin is not among
  // pluginTypes, pluginType is undefined while installationId is filled.
  const installation = await loadPluginInstallation(installationId);
  return {
    pluginType: pluginTypes.find(({ value }) => value === installation?.pluginID),
    installationId: installation && toInstallationOption(installation),
  };
}
