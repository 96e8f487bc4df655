/** A stored news source, as the forms of widgets show it, and back. */
import { api } from "../../core/api/api";
import type { Channel, Id } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import type { ConfigMessageKeys } from "./commonConfig";
import type { NewsSourceLoaders, NewsSourceValues } from "./newsSource";
import {
  installationsClient,
  loadNewsChannelOptions,
  loadNewsPageOptions,
  newsPagesClient,
} from "./newsSourceOptions";

/** With both, the news page counts. */
export interface NewsSource {
  newspageId?: Id;
  channelId?: Id;
}

/** What stands in stored content may be anything. */
const cleanId = (id = ""): Id | undefined => id.replace(api.regexUnsafeApiUrlParts, "") || undefined;

/** From the settings of a widget. */
export const readNewsSource = (config: Record<`${string}-${string}`, string | undefined>): NewsSource => ({
  newspageId: cleanId(config["newspage-id"]),
  channelId: cleanId(config["channel-id"]),
});

export const newsSourceLoaders: NewsSourceLoaders = {
  loadNewsPageOptions,
  loadChannelOptions: loadNewsChannelOptions,
};

/** The texts of the forms' source field; each kind of widget has its own. */
export function newsSourceMessages(kind: string): ConfigMessageKeys {
  const key = (name: string) => `widgets.config.${kind}.${name}`;
  return {
    "News Page": key("source-type.page"),
    Channel: key("source-type.channel"),
    "Search news page...": key("source.page.placeholder"),
    "Search channel...": key("source.channel.placeholder"),
  };
}

/** One that cannot be read keeps its id, so that confirming the form keeps it, too. */
export async function toNewsSourceValues(
  kind: string,
  { newspageId, channelId }: NewsSource,
): Promise<NewsSourceValues> {
  const missing = (type: string) => i18n.get(`widgets.config.${kind}.source.${type}.not-available.label`);
  if (newspageId) {
    const page = await newsPagesClient.getMenuItem(newspageId).catch(() => undefined);
    const label = page ? i18n.getContent(page.config?.localization)?.title : missing("page");
    return {
      sourceType: "page",
      newsPageId: { label: label || newspageId, value: newspageId },
      channelId: null,
    };
  }
  if (!channelId) return { sourceType: "channel", newsPageId: null, channelId: null };
  const channel = await installationsClient.getById<Channel>(channelId).catch(() => undefined);
  const label = channel ? i18n.getContent(channel.config?.localization)?.title : missing("channel");
  const option = { label: label || channelId, contentType: channel?.contentType, value: channelId };
  return { sourceType: "channel", newsPageId: null, channelId: option };
}

/** Only the source of the chosen type. */
export const fromNewsSourceValues = (form: NewsSourceValues): NewsSource => ({
  newspageId: form.sourceType === "page" ? form.newsPageId?.value : undefined,
  channelId: form.sourceType === "channel" ? form.channelId?.value : undefined,
});
