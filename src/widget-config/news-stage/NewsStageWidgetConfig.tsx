import type { ReactNode } from "react";
import { boolean, mixed, number, type ObjectShape } from "yup";
import { AdvancedSection } from "../../ui-kit/form-kit/config-form/AdvancedSection";
import {
  WidgetConfigForm,
  type WidgetConfigInputs,
} from "../../ui-kit/form-kit/config-form/WidgetConfigForm";
import { type ConfigTranslate, useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { ConfigInputOption } from "../../ui-kit/form-kit/ConfigInputOption";
import { SelectField } from "../../ui-kit/form-kit/fields/SelectField";
import { TextField } from "../../ui-kit/form-kit/TextField";
import { useHint } from "../../ui-kit/form-kit/useHint";
import { BaseConfigSection, BaseSectionTitle } from "../../ui-kit/form-kit/WidgetConfigLayout";
import type { WidgetConfigValues } from "../../ui-kit/form-kit/WidgetConfigSchema";
import { SwitchRow } from "../fields/SwitchRow";
import {
  type NewsSourceLoaders,
  type NewsSourceValues,
  newsSourceDefaults,
  newsSourceRules,
} from "../news-source/newsSource";
import { NewsSourceField } from "../news-source/NewsSourceField";

export interface NewsStageConfigValues extends WidgetConfigValues, NewsSourceValues {
  postCount: number;
  layout: "gradient" | "overlay";
  effect: "slide" | "fade" | "coverflow";
  showDots: boolean;
  showChannelNames: boolean;
  showArrows: boolean;
  showKicker: boolean;
  showTeaser: boolean;
  showSocialActions: boolean;
  autoplay: boolean;
}

/** What the stage that will show the posts can do. */
export interface NewsStageOptions {
  supportsNewsSlider?: boolean;
  supportsKickerField?: boolean;
}

export interface NewsStageWidgetConfigProps
  extends WidgetConfigInputs<NewsStageConfigValues>, NewsSourceLoaders {
  options?: NewsStageOptions;
}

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

const layouts = ["gradient", "overlay"];
const effects = ["slide", "fade", "coverflow"];

function rulesFor({ supportsNewsSlider }: NewsStageOptions) {
  const sliderRules = {
    layout: mixed().oneOf(layouts).required(),
    effect: mixed().oneOf(effects).required(),
    showKicker: boolean().required(),
    showTeaser: boolean().required(),
    showSocialActions: boolean().required(),
  };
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
  const { loadChannelOptions, loadNewsPageOptions, options = {}, ...inputs } = props;
  const { supportsNewsSlider, supportsKickerField } = options;
  const text = useConfigText();
  const hint = useHint();
  const spokenHint = autoplayHint.replace("<0/>", " ");
  const postCount = text("Number of posts");
  /** The values are the texts, in lower case. */
  const choices = (...names: string[]) =>
    names.map((name) => ({ value: name.toLowerCase(), label: text(name) }));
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
          hint={hint(autoplayHint, { label: spokenHint })}
          ariaLabel={text(spokenHint)}
        />
      </AdvancedSection>
    </WidgetConfigForm>
  );
}
