/** The dialog of a block that a script has brought, drawn from the block's own schema. */
import { ThemeProvider } from "@emotion/react";
// The package as a whole would bring its tests along, and with them a package that we do not have.
import Form from "@rjsf/core/lib/components/Form.js";
import { type RJSFValidationError, getDefaultFormState } from "@rjsf/utils";
import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import type { SchemaConfigFormProps } from "../../content/blocks/external/SchemaConfigFormProps";
import { useTranslate } from "../../core/adapters/i18n";
import { i18n } from "../../core/i18n/i18n";
import { ButtonFlavor, ButtonStyled } from "../../ui-kit/button/ButtonStyled";
import { leaveForm } from "../../ui-kit/form-kit/leaveForm";
import {
  BaseConfigFooter,
  BaseConfigSection,
  BaseConfigTitle,
  BaseConfigWrapper,
  BaseSectionTitle,
} from "../../ui-kit/form-kit/WidgetConfigLayout";
import { buildConfigSchema, buildConfigUiSchema } from "./configSchema";
import { schemaFields, schemaWidgets } from "./schemaControls";
import { schemaTemplates } from "./schemaTemplates";
import { schemaValidator } from "./schemaValidator";
import {
  type SchemaFormValues,
  readInitialValues,
  toSchemaWidgetAttributes,
  usableSchema,
} from "./schemaValues";
import "./schema-form.css";

export function SchemaConfigForm(props: SchemaConfigFormProps): ReactNode {
  const { label, widgetAttributes, theme, onSubmit, onClose } = props;
  const t = useTranslate();
  const [{ own, schema, uiSchema }] = useState(() => {
    const usable = usableSchema(props.schema, widgetAttributes);
    return {
      own: usable,
      schema: buildConfigSchema(usable),
      uiSchema: buildConfigUiSchema(props.uiSchema ?? {}),
    };
  });
  /** What the form has started from, with the defaults of its fields. */
  const [opened, setOpened] = useState<SchemaFormValues>();
  const [values, setValues] = useState<SchemaFormValues>();

  const load = useEffectEvent(async () => {
    const stored = await readInitialValues(props, own);
    return getDefaultFormState(schemaValidator, schema, stored, schema) as SchemaFormValues;
  });
  useEffect(() => {
    let isGone = false;
    void load().then((initialValues) => {
      if (isGone) return;
      setOpened(initialValues);
      setValues(initialValues);
    });
    return () => {
      isGone = true;
    };
  }, []);

  return (
    <ThemeProvider theme={theme}>
      <BaseConfigWrapper data-unsaved={values !== opened || undefined}>
        {/* A title that comes with the fields leads the focus to them. */}
        {label && <BaseConfigTitle key={opened ? "filled" : "loading"}>{label}</BaseConfigTitle>}
        <BaseConfigSection>
          <BaseSectionTitle>{t("widgets.config.common.general")}</BaseSectionTitle>
          {opened && (
            <Form
              className="schema-form"
              {...{ schema, uiSchema }}
              formData={values}
              validator={schemaValidator}
              fields={schemaFields}
              widgets={schemaWidgets}
              templates={schemaTemplates}
              transformErrors={translateSchemaErrors}
              noHtml5Validate
              showErrorList={false}
              focusOnFirstError
              onChange={({ formData }) => setValues(formData)}
              onError={() => undefined}
              onSubmit={({ formData }) =>
                onSubmit(toSchemaWidgetAttributes(formData, opened, widgetAttributes))
              }
            >
              <BaseConfigFooter className="schema-form-buttons">
                <ButtonStyled
                  text={t("dialog.cancel")}
                  flavor={ButtonFlavor.NEUTRAL}
                  flavorLight
                  style={{ width: "47%", color: "#444", background: "#fcfcfc" }}
                  onClick={() => leaveForm(values !== opened, onClose)}
                />
                <ButtonStyled type="submit" text={t("dialog.ok")} style={{ width: "47%" }} />
              </BaseConfigFooter>
            </Form>
          )}
        </BaseConfigSection>
      </BaseConfigWrapper>
    </ThemeProvider>
  );
}

/** The checker speaks English, and of schemas. */
export const translateSchemaErrors = (errors: RJSFValidationError[]): RJSFValidationError[] =>
  errors.map((error) => ({
    ...error,
    message: i18n.get(`widgets.config.jsonschma.errors.${error.name}`, null, error.message),
  }));
