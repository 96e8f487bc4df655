/** The dialog that every widget is set up in: its heading, the general settings, its own sections, and the way out. */
import { Form, Formik, type FormikProps, useFormikContext } from "formik";
import { type ReactNode, useEffect, useReducer, useRef, useState } from "react";
import type { ObjectShape } from "yup";
import { type ConfigTranslate, useConfigText } from "../ConfigI18nProvider";
import type { OptionLoader } from "../fields/usePagedOptions";
import { leaveForm } from "../leaveForm";
import { UI_COMMONS_PREFIX } from "../uiCommons";
import { BaseConfigTitle, BaseConfigWrapper } from "../WidgetConfigLayout";
import {
  type GroupOption,
  type WidgetConfigValues,
  commonConfigSchema,
  getCommonInitialValues,
} from "../WidgetConfigSchema";
import { ConfigFormFooter } from "./ConfigFormFooter";
import { checkConfigRules } from "./configRules";
import { FormHoldContext } from "./formHold";
import { GeneralSection } from "./GeneralSection";

/** What whoever opens a form hands in. Values that the form does not know come back as they were. */
export interface CommonConfigProps<Values> {
  /** Nothing for a new widget. */
  initialValues?: Partial<Values>;
  isAdmin: boolean;
  loadGroups: OptionLoader<GroupOption>;
  /** `isChanged`: somebody has changed something, or a value that no longer fits its form. */
  onSubmit: (values: Values, isChanged: boolean) => unknown;
  onCancel: () => void;
}

export interface WidgetConfigFormProps<Values extends WidgetConfigValues> extends CommonConfigProps<Values> {
  heading: string;
  /** Names the form's classes. */
  block: string;
  defaults?: Partial<Values>;
  /** Made anew for every check, as rules may depend on the values. */
  rules?: (text: ConfigTranslate, values: Values) => ObjectShape;
  /** In px. */
  width?: number;
  children?: ReactNode | ((form: FormikProps<Values>) => ReactNode);
}

export function WidgetConfigForm<Values extends WidgetConfigValues>(
  props: WidgetConfigFormProps<Values>,
): ReactNode {
  const { heading, block, defaults, rules, width, children, ...inputs } = props;
  const text = useConfigText();
  const [initialValues] = useState(() =>
    getCommonInitialValues({ ...defaults, ...inputs.initialValues } as Values),
  );
  const [fieldsAtWork, countFieldAtWork] = useReducer((count: number, change: number) => count + change, 0);
  const check = (values: Values) =>
    checkConfigRules(values, commonConfigSchema.shape(rules?.(text, values) ?? {}));
  const formik = useRef<FormikProps<Values>>(null);
  const cancel = () => leaveForm(formik.current?.dirty ?? false, inputs.onCancel);
  const className = UI_COMMONS_PREFIX + block;
  return (
    <BaseConfigWrapper className={`${className} ${className}__wrapper`} style={{ width }}>
      <BaseConfigTitle className={`${className}__config-title`}>{text(heading)}</BaseConfigTitle>
      <Formik
        innerRef={formik}
        initialValues={initialValues}
        validate={check}
        onSubmit={async (values) => {
          await inputs.onSubmit(values, formik.current?.dirty ?? true);
        }}
      >
        {(form) => (
          <FormHoldContext value={countFieldAtWork}>
            <ErrorSeeker>
              <GeneralSection isAdmin={inputs.isAdmin} loadGroups={inputs.loadGroups} />
              {typeof children === "function" ? children(form) : children}
              <ConfigFormFooter onCancel={cancel} isBusy={fieldsAtWork > 0} />
            </ErrorSeeker>
          </FormHoldContext>
        )}
      </Formik>
    </BaseConfigWrapper>
  );
}

/** Leads to the first wrong field when the form cannot be submitted. */
function ErrorSeeker({ children }: { children: ReactNode }): ReactNode {
  const { isSubmitting, submitCount, dirty } = useFormikContext();
  const form = useRef<HTMLFormElement>(null);
  useEffect(() => {
    if (submitCount === 0 || isSubmitting) return;
    const field = form.current?.querySelector<HTMLElement>("[aria-invalid='true']");
    if (field) field.focus();
    else form.current?.querySelector("[role='alert']")?.scrollIntoView({ block: "nearest" });
  }, [isSubmitting, submitCount]);
  return (
    <Form ref={form} noValidate data-unsaved={dirty || undefined}>
      {children}
    </Form>
  );
}
