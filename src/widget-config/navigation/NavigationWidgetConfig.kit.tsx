/*
 * Shows the navigation form with nothing but the shared sample inputs.
 */
import { sampleInputs } from "../samples";
import { NavigationWidgetConfig } from "./NavigationWidgetConfig";

export const title = "Widget form: navigation";

export default function NavigationForm() {
  return <NavigationWidgetConfig {...sampleInputs} />;
}
