/** Editors choose what a page celebrates with. */
import { Form, Formik } from "formik";
import { i18n } from "../../../core/i18n/i18n";
import { ConfigFormFooter } from "../../../ui-kit/form-kit/config-form/ConfigFormFooter";
import { ConfigI18nProvider } from "../../../ui-kit/form-kit/ConfigI18nProvider";
import { SelectField } from "../../../ui-kit/form-kit/fields/SelectField";
import { BaseConfigTitle, BaseConfigWrapper } from "../../../ui-kit/form-kit/WidgetConfigLayout";
import { openConfigModal } from "../../../ui-kit/modal/openConfigModal";
import { configMessages } from "../../config/commonConfig";
import {
  ANIMATION_TYPES,
  type AnimationType,
  DEFAULT_ANIMATION_TYPE,
  animationLabelKey,
} from "./animationTypes";

/**
 * Shows a modal whose form holds a single select field, and hands the chosen type to `onSubmit`.
 * The function itself returns nothing, so a caller learns the result only through the two
 * callbacks. Without `initialType` the select starts at `DEFAULT_ANIMATION_TYPE`.
 */
export function openAnimationDialog(
  onSubmit: (type: AnimationType) => void,
  initialType = DEFAULT_ANIMATION_TYPE,
  onCancel?: () => void,
): void {
  // Builds the full message key from its last part: `text("heading")` looks up
  // `widgets.config.animation.heading`.
  const text = (name: string) => i18n.get(`widgets.config.animation.${name}`);
  openConfigModal("animation-config-modal-container", (close) => (
    <ConfigI18nProvider messages={configMessages()}>
      <BaseConfigWrapper css={{ width: 400 }}>
        <BaseConfigTitle>{text("heading")}</BaseConfigTitle>
        <Formik
          initialValues={{ type: initialType }}
          onSubmit={({ type }) => {
            // The modal is told to close before the caller's code runs, so an error thrown in
            // `onSubmit` cannot keep it from being told.
            close();
            onSubmit(type);
          }}
        >
          <Form css={{ marginTop: 24 }}>
            <SelectField
              name="type"
              aria-label={text("placeholder")}
              options={ANIMATION_TYPES.map((type) => ({
                value: type,
                label: i18n.get(animationLabelKey(type)),
              }))}
            />
            <ConfigFormFooter
              onCancel={() => {
                // Same order as on submit. The type picked so far is dropped, and a caller that
                // passed no `onCancel` hears nothing.
                close();
                onCancel?.();
              }}
            />
          </Form>
        </Formik>
      </BaseConfigWrapper>
    </ConfigI18nProvider>
  ));
}
