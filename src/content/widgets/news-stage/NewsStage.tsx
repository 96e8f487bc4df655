/** The newest posts of a news page or a channel, one at a time. */
import type { ReactNode } from "react";
import { inOneLine } from "../../../ui-kit/form-kit/inOneLine";
import { NEWS_SLIDER_BLOCK_TAG, newsSliderBlock } from "../../blocks/news-slider/newsSliderBlock";
import { type NewsSliderSettings, readNewsSlider } from "../../blocks/news-slider/newsSliderAttributes";
import type { CommonConfigProps, ConfigMessageKeys } from "../../config/commonConfig";
import { ConfigForm } from "../../config/ConfigForm";
import {
  fromNewsSourceValues,
  newsSourceLoaders,
  newsSourceMessages,
  readNewsSource,
  toNewsSourceValues,
} from "../../config/newsSourceConfig";
import { BlockBackedWidget } from "../BlockBackedWidget";
import type { DialogOptions, WidgetConfig, WidgetValues } from "../manager/LegacyWidget";
import { registerWidget } from "../manager/registerWidget";
import { writePlaceholder } from "../placeholder";
import { designOf } from "../wrapLegacyWidget";
import type { NewsStageConfigValues } from "./newsStageConfigProps";

const id = "quillmere.content.widgets.NewsStage";

/** The settings as they are stored, each under the name of the block's attribute. */
interface NewsStageValues extends WidgetValues {
  design?: string;
  /**
   * Keys are names such as show-dots, without the prefix that getCode adds. Values are text when
   * they come from the config, and numbers or booleans when they come from the form.
   */
  stage?: Record<string, string | number | boolean | undefined>;
}

const key = (name: string) => `widgets.config.news-stage.${name}`;

const autoplayHint =
  "Activate the autoplay slider for an automated slideshow loop of your posts,<0/>or switch it off to click through a slideshow of your posts manually.";

const messages: ConfigMessageKeys = {
  ...newsSourceMessages("news-stage"),
  "News stage widget": key("heading"),
  "News stage settings": key("settings"),
  Source: key("source"),
  "Number of posts": key("number-of-posts"),
  Advanced: key("advanced"),
  Layout: key("layout"),
  Gradient: key("layout.gradient"),
  Overlay: key("layout.overlay"),
  Effect: key("effect"),
  Slide: key("effect.slide"),
  Fade: key("effect.fade"),
  Coverflow: key("effect.coverflow"),
  "Show dots": key("show-dots"),
  "Show channel names": key("show-channel-names"),
  "Show arrows": key("show-arrows"),
  "Arrows have to be shown when autoplay is disabled": key("show-arrows.label"),
  "Show topic headline": key("show-kicker"),
  "Show teaser text": key("show-teaser"),
  "Show social interactions": key("show-social-actions"),
  "Autoplay slider": key("autoplay"),
  [autoplayHint]: key("autoplay.label"),
  [inOneLine(autoplayHint)]: key("autoplay.hint"),
};

/**
 * Loads no posts itself: it hands its settings to the news slider block as attributes. The rest
 * converts between three forms, the placeholder's attributes, the stage record and the fields of
 * the dialog.
 */
export default class NewsStage extends BlockBackedWidget<NewsStageValues, NewsStageConfigValues> {
  protected override readonly id = id;
  protected override readonly tag = NEWS_SLIDER_BLOCK_TAG;
  protected override readonly kind = "news-stage";
  protected override readonly messages = messages;

  protected override readBlockAttributes(config: WidgetConfig) {
    const { newspageId, channelId } = readNewsSource(config);
    // The ids come last, so that what readNewsSource makes of them replaces the raw text of the
    // same name.
    return { ...readSettings(config), "newspage-id": newspageId, "channel-id": channelId };
  }

  /**
   * The block is told through a changed attribute. The time serves as a value that differs from
   * the one before.
   */
  refresh(): void {
    if (!this.config.isEditor) this.widget?.setAttribute("updated", String(Date.now()));
  }

  protected override readValues(config: WidgetConfig) {
    return { design: config.design, stage: readSettings(config) };
  }

  getCode({ design, stage = {}, ...values }: NewsStageValues): string {
    // A limit of 5 becomes data-widget-conf-limit with the value 5. The stage is taken out of the
    // values above, so it is not handed on a second time as a whole.
    const settings = Object.entries(stage).map(([name, value]) => [`data-widget-conf-${name}`, value]);
    return writePlaceholder(id, values, {
      "data-widget-conf-design": design,
      ...Object.fromEntries(settings),
    });
  }

  override async _prepareInitialValues(values?: NewsStageValues) {
    if (!values) return undefined;
    const { stage = {}, ...rest } = values;
    // The stored text goes through the block's own reader, so the dialog starts with the values
    // the block would use. The switches keep their names in the form, while limit becomes
    // postCount.
    const { newspageId, channelId, limit, layout, effect, ...switches } = readStage(stage);
    const [common, source] = await Promise.all([
      super._prepareInitialValues(rest),
      toNewsSourceValues("news-stage", { newspageId, channelId }),
    ]);
    // A layout other than overlay opens as gradient, and an unknown effect as slide. Confirming
    // the dialog then stores these, unlike in the news feed, where an unknown layout is kept.
    return {
      ...common,
      ...source,
      ...switches,
      postCount: limit,
      layout: layout === "overlay" ? ("overlay" as const) : ("gradient" as const),
      effect: effect === "fade" || effect === "coverflow" ? effect : ("slide" as const),
    };
  }

  protected override renderForm(form: CommonConfigProps<NewsStageConfigValues>): ReactNode {
    const options = { supportsNewsSlider: true, supportsKickerField: true };
    return <ConfigForm form="NewsStageWidgetConfig" {...form} {...newsSourceLoaders} options={options} />;
  }

  protected override readForm(
    form: NewsStageConfigValues,
    values: NewsStageValues | undefined,
    options: DialogOptions,
  ): NewsStageValues {
    const { newspageId, channelId } = fromNewsSourceValues(form);
    // The names have to match the attributes of newsSliderBlock, because readSettings looks up
    // only those when the placeholder is read again. A field added to the form needs its name in
    // both places.
    const stage = {
      "newspage-id": newspageId,
      "channel-id": channelId,
      limit: form.postCount,
      layout: form.layout,
      effect: form.effect,
      "show-dots": form.showDots,
      "show-channel-names": form.showChannelNames,
      "show-arrows": form.showArrows,
      "show-kicker": form.showKicker,
      "show-teaser": form.showTeaser,
      "show-social-actions": form.showSocialActions,
      autoplay: form.autoplay,
    };
    return { design: designOf(values, options), stage };
  }
}

/**
 * A setting that is not stored stays in the record as undefined, and readStage skips it. As a
 * const this has to be set before the first widget is made, which holds because registration comes
 * last in the module.
 */
const readSettings = (config: WidgetConfig) =>
  Object.fromEntries(newsSliderBlock.attributes.map((name) => [name, config[name] as string | undefined]));

/**
 * The reader expects an element, so the settings are put on a div that never enters the page.
 */
function readStage(stage: NonNullable<NewsStageValues["stage"]>): NewsSliderSettings {
  const block = document.createElement("div");
  for (const [name, value] of Object.entries(stage)) {
    // Without this check setAttribute would store the word "undefined" as a value. A switch that
    // is off is written as "false" and so differs from one that was never set.
    if (value !== undefined) block.setAttribute(name, String(value));
  }
  return readNewsSlider(block);
}

registerWidget(id, NewsStage);
