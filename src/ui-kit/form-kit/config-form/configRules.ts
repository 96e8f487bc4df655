/** The rules of configuration forms, and what a broken rule says. */
import { type FormikErrors, validateYupSchema, yupToFormErrors } from "formik";
import {
  type AnyObjectSchema,
  type MixedSchema,
  type StringSchema,
  ValidationError,
  mixed,
  setLocale,
  string,
} from "yup";
import { plainText } from "../../html/sanitize";
import { getI18nAdapter } from "../../../core/adapters/i18n";

const say =
  (key: string) =>
  ({ path, min }: { path?: string; min?: number }) =>
    getI18nAdapter().get(`form-rules.${key}`, path, min);

setLocale({
  mixed: {
    required: say("required"),
    notType: say("invalid"),
    oneOf: say("invalid"),
    notNull: say("required"),
  },
  number: { min: say("min") },
});

/** For Formik's `validate`. Nothing is converted, but an empty text counts as no value, also inside of lists. */
export async function checkConfigRules<Values extends object>(
  values: Values,
  rules: AnyObjectSchema,
): Promise<FormikErrors<Values>> {
  try {
    await validateYupSchema(values, rules.strict());
    return {};
  } catch (error) {
    if (error instanceof ValidationError) return yupToFormErrors(error);
    throw error;
  }
}

/** Markup that shows something. */
export const markupRule = (label: string): StringSchema =>
  string()
    .label(label)
    .test("required", say("required"), (markup) => plainText(markup ?? "").trim() !== "") as StringSchema;

/** A record chosen from a list: none, or one with texts under these keys. */
export function optionRule(label: string, keys = ["value", "label"]): MixedSchema<object | null | undefined> {
  const isComplete = (option: object | null | undefined) =>
    option == null || keys.every((key) => (option as Record<string, unknown>)[key]);
  return mixed<object>().nullable().label(label).test("complete", say("required"), isComplete);
}
