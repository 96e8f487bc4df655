/** The news page or channel that a widget shows or posts to. */
import type { ObjectShape } from "yup";
import { mixed } from "yup";
import { optionRule } from "../../ui-kit/form-kit/config-form/configRules";
import type { ConfigTranslate } from "../../ui-kit/form-kit/ConfigI18nProvider";
import type { OptionLoader } from "../../ui-kit/form-kit/fields/usePagedOptions";
import type { SelectOption } from "../../ui-kit/form-kit/selects/options";

export const NewsSourceType = { PAGE: "page", CHANNEL: "channel" } as const;
export type NewsSourceType = (typeof NewsSourceType)[keyof typeof NewsSourceType];

export type NewsPageOption = SelectOption<string>;
export interface ChannelOption extends SelectOption<string> {
  contentType?: string;
}

/** The source that was not chosen stays as it is, and does not count. */
export interface NewsSourceValues {
  sourceType: NewsSourceType;
  newsPageId: NewsPageOption | null;
  channelId: ChannelOption | null;
}

export interface NewsSourceLoaders {
  loadNewsPageOptions: OptionLoader<NewsPageOption>;
  loadChannelOptions: OptionLoader<ChannelOption>;
}

export const newsSourceDefaults: NewsSourceValues = {
  sourceType: NewsSourceType.PAGE,
  newsPageId: null,
  channelId: null,
};

export function newsSourceRules(text: ConfigTranslate, { sourceType }: NewsSourceValues): ObjectShape {
  const [page, channel] = [optionRule(text("News Page")), optionRule(text("Channel"))];
  return {
    sourceType: mixed().oneOf(Object.values(NewsSourceType)).required(),
    newsPageId: sourceType === NewsSourceType.PAGE ? page.required() : page,
    channelId: sourceType === NewsSourceType.CHANNEL ? channel.required() : channel,
  };
}
