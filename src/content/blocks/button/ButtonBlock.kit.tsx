/*
 * Shows three stored buttons through StoredContent: a plain web link, a mail link with its own
 * background and bold text, and a phone link with title, card and long label.
 */
import { StoredContent } from "../../rich-text/StoredContent";

export const title = "Content: button";

const stored = `
  <button-block link="https://zavik.example">Book a course</button-block>
  <button-block link="mailto:hr@zavik.example" background-color="#ffd54f">Write to the <b>people team</b></button-block>
  <button-block link="tel:+420123" background-color="#ffffff" text-color="#b3261e" widget-title="In an emergency"
    on-card="true">Notfallnummer der Werksfeuerwehr und des Sicherheitsdienstes anrufen</button-block>`;

export default function Buttons() {
  return <StoredContent html={stored} />;
}
