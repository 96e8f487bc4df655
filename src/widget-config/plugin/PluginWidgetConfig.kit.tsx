/*
 * Shows the plugin form with sample data: two plugin types, and one list of installations that
 * serves both, as the loader ignores the plugin's id. The first type is chosen from the start, so
 * the installation field is there at once, still empty.
 */
import { findSamples, sampleInputs } from "../samples";
import { PluginWidgetConfig } from "./PluginWidgetConfig";

export const title = "Widget form: plugin";

const pluginTypes = [
  { value: "forms", label: "Forms", singularLabel: "Form" },
  { value: "surveys", label: "Surveys", singularLabel: "Survey" },
];
const installations = ["Report a defect", "Order work clothes", "Suggest an improvement"];

export default function PluginForm() {
  return (
    <PluginWidgetConfig
      {...sampleInputs}
      pluginTypes={pluginTypes}
      initialValues={{ height: 400, heightMobile: 400, pluginType: pluginTypes[0] }}
      loadInstallationOptions={(_pluginId, search, loaded) =>
        findSamples(
          installations.map((label) => ({ value: label, label })),
          search,
          loaded,
        )
      }
    />
  );
}
