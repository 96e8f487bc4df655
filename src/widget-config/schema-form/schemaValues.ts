/** The values of a block's dialog: from its attributes, and back. */
import { type RJSFSchema, getDefaultFormState, retrieveSchema } from "@rjsf/utils";
import { serializeBlockAttributes } from "../../content/config/BlockAttributeSerializer";
import {
  fromDeviceVisibility,
  fromGroupVisibility,
  joinIds,
  toDeviceVisibility,
} from "../../content/config/WidgetVisibilityValues";
import type { SchemaConfigFormProps } from "../../content/blocks/external/SchemaConfigFormProps";
import type { EntityOption } from "../../ui-kit/form-kit/entity-select/EntityOption";
import { GroupVisibilityType, type WidgetConfigValues } from "../../ui-kit/form-kit/WidgetConfigSchema";
import { coerceValues } from "./coerceValues";
import { CommonSchemaField } from "./configSchema";
import { schemaValidator } from "./schemaValidator";

export type SchemaFormValues = Record<string, unknown>;

/** Nothing for a schema that cannot be resolved: the form then has the common fields alone. */
export function usableSchema(schema: RJSFSchema = {}, attributes: SchemaFormValues = {}): RJSFSchema {
  try {
    // The result is dropped: working out the defaults follows the references, and throws if one
    // leads nowhere. The attributes take part because they decide which conditional parts of the
    // schema apply.
    getDefaultFormState(schemaValidator, schema, attributes, schema);
    return schema;
  } catch (error) {
    console.warn(error);
    return {};
  }
}

type Stored = Pick<
  SchemaConfigFormProps,
  "title" | "deviceVisibility" | "groupVisibilityOnlyIf" | "widgetAttributes"
>;

export async function readInitialValues(stored: Stored, schema: RJSFSchema): Promise<SchemaFormValues> {
  const { groupVisibility, groupVisibilityType } = await fromGroupVisibility(stored.groupVisibilityOnlyIf);
  // The attributes are cloned because coerceValues writes into nested values too, and the stored
  // ones are needed unchanged for the comparison on submit.
  const values: SchemaFormValues = {
    [CommonSchemaField.Title]: stored.title,
    [CommonSchemaField.DeviceVisibility]: fromDeviceVisibility(stored.deviceVisibility),
    [CommonSchemaField.GroupVisibilityList]: groupVisibility.map(({ id, label }): EntityOption => ({
      value: id,
      label,
      type: "group",
    })),
    [CommonSchemaField.GroupVisibilityCheck]: groupVisibilityType,
    ...structuredClone(stored.widgetAttributes),
  };
  // References and conditions are resolved first, so that the types of the fields that apply are
  // known.
  coerceValues(retrieveSchema(schemaValidator, schema, schema, values), values);
  return values;
}

/**
 * Values are compared in the form in which they would be stored, so objects and lists are not
 * compared by identity.
 */
const attributeOf = (value: unknown) => serializeBlockAttributes({ value }).value;

/**
 * The attributes for what was submitted. What nobody has changed stays as it was stored, and what was not stored
 * does not come in as a default.
 */
export function toSchemaWidgetAttributes(
  submitted: SchemaFormValues,
  opened: SchemaFormValues,
  stored?: Record<string, unknown>,
): Record<string, unknown> {
  const {
    [CommonSchemaField.Title]: title = "",
    [CommonSchemaField.DeviceVisibility]: devices,
    [CommonSchemaField.GroupVisibilityList]: groups = [],
    [CommonSchemaField.GroupVisibilityCheck]: groupType,
    ...own
  } = submitted;
  const isSelected = groupType === GroupVisibilityType.SELECTED;
  // Groups count only while the visibility is set to selected ones; otherwise the list is dropped
  // and an empty text is written.
  const attributes = {
    "widget-title": title,
    "device-visibility": toDeviceVisibility(devices as WidgetConfigValues),
    "group-visibility-onlyif": (isSelected && joinIds(groups as EntityOption[], "value")) || "",
  };
  // A new block has nothing to preserve, so its defaults are written as well.
  if (!stored) return { ...attributes, ...own };
  // Only submitted names are walked through, so a stored attribute that is missing from the
  // submitted values goes away.
  const kept = Object.entries(own).flatMap(([name, value]) => {
    // The opened values must contain the defaults too, or an untouched default would look like a
    // change.
    if (attributeOf(value) !== attributeOf(opened[name])) return [[name, value]];
    if (!(name in stored)) return [];
    // A ratio stored as "1.50" is edited as 1.5. Left alone, it would be written differently, so
    // the stored text is put back.
    return [[name, attributeOf(value) === attributeOf(stored[name]) ? value : stored[name]]];
  });
  return { ...attributes, ...Object.fromEntries(kept) };
}
