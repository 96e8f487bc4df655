/** The schema of a block's dialog: what all widgets have, then the block's own. */
import type { RJSFSchema, UiSchema } from "@rjsf/utils";
import { i18n } from "../../core/i18n/i18n";
import { GroupVisibilityType } from "../../ui-kit/form-kit/WidgetConfigSchema";

/**
 * The property names of the common fields, which appear in the schema, in its UI schema and in the
 * order of fields. The order of the entries matters: `mergeFieldOrder` puts the fields on the
 * screen in this sequence.
 */
export const CommonSchemaField = {
  Title: "widget-title",
  DeviceVisibility: "device-visibility",
  GroupVisibilityCheck: "group-visibility-type",
  GroupVisibilityList: "group-visibility",
  Separator: "separator",
} as const;

/**
 * Looked up when a schema is built. Constants at module level would keep the language that was set
 * when the module loaded.
 */
const text = (name: string) => i18n.get(`widgets.config.common.${name}`);

/**
 * The separator is added just for a block with fields of its own, as there would be nothing
 * beneath it otherwise.
 */
function createCommonSchema(hasOwnFields: boolean): RJSFSchema {
  const { ALL, SELECTED } = GroupVisibilityType;
  // The condition of a branch in `dependencies`. The two branches demand different constants, so
  // no more than one can match, and the list of groups exists in the form just while "selected" is
  // chosen.
  const typeIs = (value: string) => ({ [CommonSchemaField.GroupVisibilityCheck]: { const: value } });
  return {
    type: "object",
    properties: {
      [CommonSchemaField.Title]: { type: "string", title: text("title") },
      [CommonSchemaField.DeviceVisibility]: {
        type: "object",
        title: text("device-visibility"),
        properties: {
          webVisibility: { type: "boolean", default: true },
          mobileVisibility: { type: "boolean", default: true },
        },
      },
      [CommonSchemaField.GroupVisibilityCheck]: {
        type: "string",
        title: text("group-visibility"),
        oneOf: [
          { const: ALL, title: text("group-visibility.type.all") },
          { const: SELECTED, title: text("group-visibility.type.selected") },
        ],
        default: ALL,
      },
      ...(hasOwnFields && { [CommonSchemaField.Separator]: { type: "null" } }),
    },
    dependencies: {
      [CommonSchemaField.GroupVisibilityCheck]: {
        oneOf: [
          { properties: typeIs(ALL) },
          {
            properties: {
              ...typeIs(SELECTED),
              [CommonSchemaField.GroupVisibilityList]: {
                type: "array",
                items: { type: "object" },
                title: " ",
              },
            },
          },
        ],
      },
    },
  };
}

/** A plain `allOf` of both would lose what is chosen in lists that depend on other fields. */
export function buildConfigSchema(own: RJSFSchema): RJSFSchema {
  // For a block with just a `city`, the result has the common properties, then the separator, then
  // `city`.
  const common = createCommonSchema(Object.keys(own.properties ?? {}).length > 0);
  const properties = { ...common.properties, ...own.properties };
  // A block may declare a common field itself. The spread above would let its version replace the
  // common one; here both apply, so a block that gives the title a minimum length adds to the
  // field and does not lose its label.
  for (const [key, part] of Object.entries(common.properties ?? {})) {
    const ownPart = own.properties?.[key];
    if (ownPart !== undefined) properties[key] = { allOf: [part, ownPart] };
  }
  const dependencies = { ...common.dependencies, ...own.dependencies };
  // Other keywords of the block, such as `required`, are kept, but the type is an object in any
  // case.
  return { ...own, type: "object", properties, dependencies };
}

/**
 * The names under "ui:field" have to match the keys of `schemaFields`, by which the form finds the
 * components.
 */
const commonUiSchema: UiSchema = {
  [CommonSchemaField.DeviceVisibility]: { "ui:field": "QuillmereDeviceSelectWidget" },
  [CommonSchemaField.GroupVisibilityCheck]: { "ui:field": "QuillmereRadioSelectWidget" },
  [CommonSchemaField.GroupVisibilityList]: { "ui:field": "QuillmereGroupSelectWidget" },
  [CommonSchemaField.Separator]: {
    "ui:field": "QuillmereSeparatorWidget",
    "ui:options": { label: false },
  },
};

/** The common fields come first. "*" stands for every field that is not named. */
export const mergeFieldOrder = (own: string[] = []): string[] => [
  ...new Set([...Object.values(CommonSchemaField), ...own, "*"]),
];

/**
 * A block's settings for a field replace the common ones. The order comes last, so that it is
 * merged and not replaced: from ["*", "city"] come the common fields, then the unnamed ones, then
 * `city`. Duplicates fall out, so the "*" added at the end does not appear twice.
 */
export const buildConfigUiSchema = (own: UiSchema): UiSchema => ({
  ...commonUiSchema,
  ...own,
  "ui:order": mergeFieldOrder(own["ui:order"]),
});
