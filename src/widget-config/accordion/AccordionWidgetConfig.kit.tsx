/*
 * Shows the accordion form with three sample panels.
 */
import { sampleInputs } from "../samples";
import { AccordionWidgetConfig } from "./AccordionWidgetConfig";

export const title = "Widget form: accordion";

const panels = ["Where do I park?", "Who has a key?", "When is the canteen open?"];

export default function AccordionForm() {
  // The question serves as id and as title, so two samples must not have the same text.
  const initialValues = { panels: panels.map((text) => ({ id: text, title: text })) };
  return <AccordionWidgetConfig {...sampleInputs} initialValues={initialValues} />;
}
