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

/** The source that was not chosen does not count: nobody would see what is wrong with it. */
export function newsSourceRules(text: ConfigTranslate, { sourceType }: NewsSourceValues): ObjectShape {
  return {
    sourceType: mixed().oneOf(["page", "channel"]).required(),
    ...(sourceType === "page" && { newsPageId: optionRule(text("News Page")).required() }),
    ...(sourceType === "channel" && { channelId: optionRule(text("Channel")).required() }),
  };
}
