/*
 * Shows the form filled with a warning of two paragraphs; submitted values go to the console, and
 * closing does nothing.
 */
import { InfoboxConfigForm } from "./InfoboxConfigForm";

export const title = "Widget form: infobox";

export default function InfoboxForm() {
  return (
    <InfoboxConfigForm
      initialValues={{ type: "warning", title: "Wet floor", text: "Gate 4\nuntil noon" }}
      onSubmit={(values) => console.info(values)}
      onClose={() => undefined}
    />
  );
}
