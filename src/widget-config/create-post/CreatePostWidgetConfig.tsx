/*
 * Draws the form for a widget from which users create posts: where the post goes, where the widget
 * sits on mobile devices, and its prompt text. The defaults, rules and field for the destination
 * come from the shared news source modules and belong together. The current values steer both
 * validation and display, so the position is asked for and required only while the widget is
 * visible on mobile.
 */
import type { ReactNode } from "react";
import { mixed, type ObjectShape, string } from "yup";
import type {
  CreatePostConfigValues,
  CreatePostWidgetConfigProps,
} from "../../content/widgets/create-post/createPostConfigProps";
import { WidgetConfigForm } from "../../ui-kit/form-kit/config-form/WidgetConfigForm";
import { type ConfigTranslate, useConfigText } from "../../ui-kit/form-kit/ConfigI18nProvider";
import { ConfigInputOption } from "../../ui-kit/form-kit/ConfigInputOption";
import { FieldErrorMessage } from "../../ui-kit/form-kit/fields/FieldErrorMessage";
import { AnchoredOnPageIcon, HoversAsOverlayIcon } from "../../ui-kit/form-kit/icons/UiCommonsIcons";
import { FieldComponentWrapper } from "../../ui-kit/form-kit/KitStyles";
import { TextField } from "../../ui-kit/form-kit/TextField";
import { useHint } from "../../ui-kit/form-kit/useHint";
import { BaseConfigSection, BaseSectionTitle } from "../../ui-kit/form-kit/WidgetConfigLayout";
import { newsSourceDefaults, newsSourceRules } from "../news-source/newsSource";
import { NewsSourceField } from "../news-source/NewsSourceField";
import { RadioButtonTile } from "./RadioButtonTile";

/**
 * Takes the values as well, since what is required depends on them. With `mobileVisibility` on, a
 * `type` of null is an error; with it off, null is accepted. Otherwise the user would be held up
 * by an error on a choice that isn't on the screen.
 */
function rules(text: ConfigTranslate, values: CreatePostConfigValues): ObjectShape {
  // Yup schemas are immutable: `required()` and `nullable()` each return a new one, so both cases
  // can start from this common part.
  const position = mixed().oneOf(["field", "fab"]).label(text("Widget Position on Mobile"));
  return {
    ...newsSourceRules(text, values),
    type: values.mobileVisibility ? position.required() : position.nullable(),
    promptText: string().nullable(),
  };
}

/**
 * The default `type` is null, which matches neither tile, so the user has to make the choice.
 * Turning mobile visibility off only hides the tiles: nothing here clears a position chosen
 * before. Both tiles write to the same field, so one error message below them is enough.
 */
export function CreatePostWidgetConfig(props: CreatePostWidgetConfigProps): ReactNode {
  // The two loaders are meant for `NewsSourceField` alone and are taken out before the rest goes
  // to the form.
  const { loadChannelOptions, loadNewsPageOptions, ...inputs } = props;
  const text = useConfigText();
  const hint = useHint();
  return (
    <WidgetConfigForm<CreatePostConfigValues>
      {...inputs}
      heading="Create Post Widget"
      block="create-post-widget-config"
      width={640}
      defaults={{ ...newsSourceDefaults, type: null, promptText: null }}
      rules={rules}
    >
      {({ values }) => (
        <BaseConfigSection>
          <BaseSectionTitle>{text("Settings")}</BaseSectionTitle>
          <ConfigInputOption
            label={text("Post to")}
            hint={hint("Choose where you would like the<0/>user to share their post")}
          >
            <NewsSourceField {...{ loadChannelOptions, loadNewsPageOptions }} />
          </ConfigInputOption>
          {values.mobileVisibility && (
            <ConfigInputOption
              label={text("Widget Position on Mobile")}
              twoLines
              hint={hint("Select how the widget will display<0/>for users on mobile devices")}
            >
              <FieldComponentWrapper>
                <div className="radio-button-tiles">
                  <RadioButtonTile
                    name="type"
                    value="field"
                    icon={<AnchoredOnPageIcon />}
                    title={text("Anchored on Page")}
                  />
                  <RadioButtonTile
                    name="type"
                    value="fab"
                    icon={<HoversAsOverlayIcon />}
                    title={text("Hovers as Overlay")}
                  />
                </div>
                <FieldErrorMessage name="type" />
              </FieldComponentWrapper>
            </ConfigInputOption>
          )}
          <ConfigInputOption
            label={text("Prompt Text")}
            hint={hint("Customize the text that will appear for<0/>users in the widget input field.")}
          >
            <TextField name="promptText" />
          </ConfigInputOption>
        </BaseConfigSection>
      )}
    </WidgetConfigForm>
  );
}
