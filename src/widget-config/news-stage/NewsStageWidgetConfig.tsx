/*
 * Builds the form for the news stage, a slideshow of posts from a page or a channel. The options
 * of the caller decide how much of it there is: `supportsNewsSlider` adds inputs for layout,
 * effect, teaser and social actions, and `rulesFor` adds the matching rules. Rows and rules are
 * kept apart, so a new setting needs a default, a rule and an input.
 */
import type { ReactNode } from "react";
import { boolean, mixed, number, type ObjectShape } from "yup";
import type {
  NewsStageConfigValues,
  NewsStageOptions,
  NewsStageWidgetConfigProps,
} from "../../content/widgets/news-stage/newsStageConfigProps";
import { AdvancedSection } from "../../ui-kit/form-kit/config-form/AdvancedSection";
import { WidgetConfigForm } from "../../ui-kit/form-kit/config-form/WidgetConfigForm";
import { type ConfigTranslate, useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { ConfigInputOption } from "../../ui-kit/form-kit/ConfigInputOption";
import { SelectField } from "../../ui-kit/form-kit/fields/SelectField";
import { TextField } from "../../ui-kit/form-kit/TextField";
import { useHint } from "../../ui-kit/form-kit/useHint";
import { BaseConfigSection, BaseSectionTitle } from "../../ui-kit/form-kit/WidgetConfigLayout";
import { SwitchRow } from "../fields/SwitchRow";
import { newsSourceDefaults, newsSourceRules } from "../news-source/newsSource";
import { NewsSourceField } from "../news-source/NewsSourceField";

/**
 * Includes the slider settings even where they aren't supported; they then have neither an input
 * nor a rule. Arrows and autoplay both start switched on, which meets the rule that ties them
 * together.
 */
const defaults = {
  ...newsSourceDefaults,
  postCount: 5,
  layout: "gradient",
  effect: "slide",
  showDots: true,
  showChannelNames: false,
  showArrows: true,
  showKicker: false,
  showTeaser: false,
  showSocialActions: false,
  autoplay: true,
} satisfies Partial<NewsStageConfigValues>;

/**
 * These must equal the lower-case names given to `choices` below: "Coverflow" is stored as
 * "coverflow". A name added in just one of the two places is either refused by the rules or can't
 * be chosen.
 */
const layouts = ["gradient", "overlay"];
const effects = ["slide", "fade", "coverflow"];

/**
 * Takes the options first and returns the function that the form calls with the translation and
 * the current values. The rule for `showKicker` depends on the slider alone, although its row
 * needs `supportsKickerField` as well; the default of false meets the rule while the row is
 * hidden.
 */
function rulesFor({ supportsNewsSlider }: NewsStageOptions) {
  const sliderRules = {
    layout: mixed().oneOf(layouts).required(),
    effect: mixed().oneOf(effects).required(),
    showKicker: boolean().required(),
    showTeaser: boolean().required(),
    showSocialActions: boolean().required(),
  };
  // Without autoplay, the arrows must stay on, for readers to move through the posts: `autoplay`
  // false with `showArrows` false fails with the message below, while with autoplay either value
  // passes. Without slider support, the last spread adds nothing.
  return (text: ConfigTranslate, values: NewsStageConfigValues): ObjectShape => ({
    ...newsSourceRules(text, values),
    postCount: number().required().min(1).label(text("Number of posts")),
    showDots: boolean().required(),
    showChannelNames: boolean().required(),
    autoplay: boolean().required(),
    showArrows: values.autoplay
      ? boolean().required()
      : boolean().required().oneOf([true], text("Arrows have to be shown when autoplay is disabled")),
    ...(supportsNewsSlider && sliderRules),
  });
}

const autoplayHint =
  "Activate the autoplay slider for an automated slideshow loop of your posts,<0/>or switch it off to click through a slideshow of your posts manually.";

export function NewsStageWidgetConfig(props: NewsStageWidgetConfigProps): ReactNode {
  // Options may be left out; the empty object then leaves both settings undefined, which counts as
  // unsupported. The loaders go to the source field and not to the form.
  const { loadChannelOptions, loadNewsPageOptions, options = {}, ...inputs } = props;
  const { supportsNewsSlider, supportsKickerField } = options;
  const text = useConfigText();
  const hint = useHint();
  // Kept in a variable because the row needs it twice: as the hint and, through its `ariaLabel`,
  // as text for screen readers.
  const aboutAutoplay = hint(autoplayHint);
  const postCount = text("Number of posts");
  /** The values are the texts, in lower case. */
  const choices = (...names: string[]) =>
    names.map((name) => ({ value: name.toLowerCase(), label: text(name) }));
  // `showArrows` is named for the advanced section as the one switch there whose value can break a
  // rule.
  return (
    <WidgetConfigForm<NewsStageConfigValues>
      {...inputs}
      heading="News stage widget"
      block="news-stage-widget-config"
      defaults={defaults}
      rules={rulesFor(options)}
    >
      <BaseConfigSection>
        <BaseSectionTitle>{text("News stage settings")}</BaseSectionTitle>
        <ConfigInputOption label={text("Source")}>
          <NewsSourceField {...{ loadChannelOptions, loadNewsPageOptions }} />
        </ConfigInputOption>
        <ConfigInputOption label={postCount}>
          <TextField name="postCount" type="number" min={1} placeholder={postCount} />
        </ConfigInputOption>
      </BaseConfigSection>
      <AdvancedSection fields={["showArrows"]}>
        {supportsNewsSlider && (
          <>
            <ConfigInputOption label={text("Layout")}>
              <SelectField name="layout" options={choices("Gradient", "Overlay")} />
            </ConfigInputOption>
            <ConfigInputOption label={text("Effect")}>
              <SelectField name="effect" options={choices("Slide", "Fade", "Coverflow")} />
            </ConfigInputOption>
          </>
        )}
        <SwitchRow name="showDots" label={text("Show dots")} />
        <SwitchRow name="showChannelNames" label={text("Show channel names")} />
        <SwitchRow name="showArrows" label={text("Show arrows")} />
        {supportsNewsSlider && supportsKickerField && (
          <SwitchRow name="showKicker" label={text("Show topic headline")} />
        )}
        {supportsNewsSlider && (
          <>
            <SwitchRow name="showTeaser" label={text("Show teaser text")} />
            <SwitchRow name="showSocialActions" label={text("Show social interactions")} />
          </>
        )}
        <SwitchRow
          name="autoplay"
          label={text("Autoplay slider")}
          hint={aboutAutoplay}
          ariaLabel={aboutAutoplay.ariaLabel}
        />
      </AdvancedSection>
    </WidgetConfigForm>
  );
}
