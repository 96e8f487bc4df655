/**
 * Checks values by a JSON schema without making code of it, which the content security policy of many companies
 * forbids.
 */
import { type OutputUnit, Validator } from "@cfworker/json-schema";
import { type RJSFSchema, type ValidatorType, retrieveSchema, toErrorSchema } from "@rjsf/utils";

/** The checker throws on values that are missing, and marks the schemas that it gets. */
const asJson = (value: unknown) => JSON.parse(JSON.stringify(value ?? {}));

/** As in all forms, an emptied field has no value. */
const withoutEmptyTexts = (value: unknown) =>
  JSON.parse(
    JSON.stringify(value ?? {}, function dropEmpty(this: unknown, _name, part: unknown) {
      return part === "" && !Array.isArray(this) ? undefined : part;
    }),
  );

function check(schema: RJSFSchema, value: unknown, root = schema): OutputUnit[] {
  const whole = asJson({ definitions: root.definitions, $defs: root.$defs, ...schema });
  const { errors } = new Validator(whole, "7", false).validate(asJson(value));
  // Only the innermost errors speak of a field.
  return errors.filter(
    (unit) => !errors.some((other) => other.keywordLocation.startsWith(`${unit.keywordLocation}/`)),
  );
}

function toError({ keyword, error, instanceLocation }: OutputUnit) {
  const missing = keyword === "required" ? `.${/"(.+)"/.exec(error)?.[1]}` : "";
  const property = decodeURIComponent(instanceLocation).slice(1).replaceAll("/", ".") + missing;
  return { name: keyword, message: error, stack: error, property };
}

export const schemaValidator: ValidatorType = {
  isValid(schema, value, root) {
    try {
      return check(schema, value, root).length === 0;
    } catch {
      return false;
    }
  },
  rawValidation: (schema, value) => ({ errors: check(schema, value) as never[] }),
  validateFormData(value, schema, _custom, transformErrors, uiSchema) {
    // Resolved first: of the cases under `dependencies`, only the one that holds may complain.
    const resolved = retrieveSchema(schemaValidator, schema, schema, value);
    const found = check(resolved, withoutEmptyTexts(value)).map(toError);
    const errors = transformErrors?.(found, uiSchema) ?? found;
    return { errors, errorSchema: toErrorSchema(errors) };
  },
};
