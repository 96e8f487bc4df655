/*
 * Shows the section dialog with sample inputs, for somebody who is no admin.
 */
import { sampleInputs } from "../samples";
import { SectionWidgetConfig } from "./SectionWidgetConfig";

export const title = "Widget form: section";

export default function SectionForm() {
  return <SectionWidgetConfig {...sampleInputs} isAdmin={false} />;
}
