/** The dialog of a block that a script has brought, drawn from the block's own schema. */
import { ThemeProvider } from "@emotion/react";
// The package as a whole would bring its tests along, and with them a package that we do not have.
import Form from "@rjsf/core/lib/components/Form.js";
import { type RJSFSchema, type RJSFValidationError, getDefaultFormState } from "@rjsf/utils";
import { type ReactNode, useState } from "react";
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
import { LoadedContent } from "../../ui-kit/modal/lateContent";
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

/**
 * Prepares the schema, loads the values and mounts `SchemaForm` when they are there. The split
 * lets the inner form take the loaded values as its initial state, without a render in which they
 * are missing.
 */
export function SchemaConfigForm(props: SchemaConfigFormProps): ReactNode {
  // Computed once per opening, so schema and fields stay the same while someone edits, even if the
  // props change. Both versions are needed: `own` is the block's part, by which stored values are
  // read, and `schema` has the common fields added and is what gets drawn and validated.
  const [{ own, schema }] = useState(() => {
    const usable = usableSchema(props.schema, props.widgetAttributes);
    return { own: usable, schema: buildConfigSchema(usable) };
  });
  // Stored values come first, and defaults then fill the gaps: a stored `days` of 5 stays, while a
  // missing one with a default of 3 becomes 3. As this happens before the form opens, the defaults
  // are part of the starting point and do not count as an edit.
  const load = async () => {
    const stored = await readInitialValues(props, own);
    return getDefaultFormState(schemaValidator, schema, stored, schema) as SchemaFormValues;
  };
  return (
    <ThemeProvider theme={props.theme}>
      <LoadedContent load={load} close={props.onClose}>
        {(opened) => <SchemaForm {...props} schema={schema} opened={opened} />}
      </LoadedContent>
    </ThemeProvider>
  );
}

interface SchemaFormProps extends SchemaConfigFormProps {
  schema: RJSFSchema;
  /** What the form starts from, with the defaults of its fields. */
  opened: SchemaFormValues;
}

/**
 * Keeps the edited values and hands them to the schema form as a controlled value. Submitting
 * passes the values, the starting point and the old attributes on together, to be turned back into
 * attributes.
 */
function SchemaForm(props: SchemaFormProps): ReactNode {
  const { label, schema, opened, widgetAttributes, onSubmit, onClose } = props;
  const t = useTranslate();
  // Built once, like the schema, so the form gets the same object at each render.
  const [uiSchema] = useState(() => buildConfigUiSchema(props.uiSchema ?? {}));
  // Starts as the very object in `opened`, and "unsaved" means that it is no longer that object.
  // The comparison is by identity: typing a letter and deleting it again still counts as a change.
  const [values, setValues] = useState(opened);
  // `|| undefined` leaves the attribute out when nothing has changed, as React would write a false
  // out as the text "false". The browser's own validation is off, so that messages come from the
  // schema's validator and pass through the translation. The empty `onError` keeps the library
  // from logging a failed validation to the console.
  return (
    <BaseConfigWrapper data-unsaved={values !== opened || undefined}>
      {label && <BaseConfigTitle>{label}</BaseConfigTitle>}
      <BaseConfigSection>
        <BaseSectionTitle>{t("widgets.config.common.general")}</BaseSectionTitle>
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
          onSubmit={({ formData }) => onSubmit(toSchemaWidgetAttributes(formData, opened, widgetAttributes))}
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
      </BaseConfigSection>
    </BaseConfigWrapper>
  );
}

/** The checker speaks English, and of schemas. */
export const translateSchemaErrors = (errors: RJSFValidationError[]): RJSFValidationError[] =>
  errors.map((error) => ({
    ...error,
    message: i18n.get(`widgets.config.jsonschma.errors.${error.name}`, null, error.message),
  }));
