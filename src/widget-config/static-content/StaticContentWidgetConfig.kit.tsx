/*
 * Shows the text box dialog with sample inputs and two preset colors to pick.
 */
import { sampleInputs } from "../samples";
import { StaticContentWidgetConfig } from "./StaticContentWidgetConfig";

export const title = "Widget form: text box";

export default function StaticContentForm() {
  return <StaticContentWidgetConfig {...sampleInputs} presetColors={["#fdf1de", "#e5f4ec"]} />;
}
