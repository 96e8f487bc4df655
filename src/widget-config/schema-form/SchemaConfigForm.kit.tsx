/*
 * Shows the dialog that is drawn from a schema, with fields for a text, a number, a choice, a
 * switch and a list. Submitted values go to the console.
 */
import { getEnhancedTheme } from "../../ui-kit/theme/themeInfo";
import { SchemaConfigForm } from "./SchemaConfigForm";

export const title = "Widget form: drawn from a schema";

/**
 * `as const` keeps each `type` a literal, as a plain string would not fit the schema's type.
 */
const schema = {
  type: "object" as const,
  required: ["city"],
  properties: {
    city: { type: "string" as const, title: "City", minLength: 2 },
    days: { type: "integer" as const, title: "Days", minimum: 1, default: 3 },
    unit: { type: "string" as const, title: "Unit", enum: ["Celsius", "Fahrenheit"] },
    showsWind: { type: "boolean" as const, title: "Show wind" },
    places: { type: "array" as const, title: "More places", items: { type: "string" as const } },
  },
};

/**
 * `days` is given as the text "5" although the schema wants an integer, because attributes are
 * texts. `unit` and `showsWind` are left out, to show fields that have nothing stored.
 */
export default function SchemaForm() {
  return (
    <SchemaConfigForm
      label="Weather"
      title="Weather at our stores"
      deviceVisibility=""
      groupVisibilityOnlyIf=""
      schema={schema}
      uiSchema={{ city: { "ui:help": "The city nearest to the store" } }}
      widgetAttributes={{ city: "Prague", days: "5", places: ["Brno"] }}
      theme={getEnhancedTheme()}
      onSubmit={(values) => console.info(values)}
      onClose={() => undefined}
    />
  );
}
