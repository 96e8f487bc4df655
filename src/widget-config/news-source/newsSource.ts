/** The rules for the news page or channel that a widget shows or posts to. */
import type { ObjectShape } from "yup";
import { mixed } from "yup";
import type { NewsSourceValues } from "../../content/config/newsSource";
import { optionRule } from "../../ui-kit/form-kit/config-form/configRules";
import type { ConfigTranslate } from "../../ui-kit/form-kit/ConfigI18nProvider";

export const newsSourceDefaults: NewsSourceValues = {
  sourceType: "page",
  newsPageId: null,
  channelId: null,
};

export function newsSourceRules(text: ConfigTranslate, { sourceType }: NewsSourceValues): ObjectShape {
  const [page, channel] = [optionRule(text("News Page")), optionRule(text("Channel"))];
  return {
    sourceType: mixed().oneOf(["page", "channel"]).required(),
    newsPageId: sourceType === "page" ? page.required() : page,
    channelId: sourceType === "channel" ? channel.required() : channel,
  };
}
