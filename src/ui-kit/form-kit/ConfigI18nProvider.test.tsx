/*
 * Renders `ConfigText` below a catalogue and compares the markup, with tags filled in and with ids
 * that have no text.
 */
import { expect, test } from "vitest";
import { renderInto } from "../dom/renderToFragment";
import { ConfigI18nProvider, ConfigText } from "./ConfigI18nProvider";

const messages = { Title: "Titel", "Set <0/> widget": "Hier<0/>zeigen und <1>dort</1>.", Empty: "" };

// An empty text falls back to its id, and so does `toString`, which the catalogue merely inherits.
test.each([
  ["Title", "Titel"],
  ["Set <0/> widget", "Hier<br>zeigen und <b>dort</b>."],
  ["Missing", "Missing"],
  ["Empty", "Empty"],
  ["toString", "toString"],
])("shows %o as %o", (id, expected) => {
  const place = document.createElement("div");
  renderInto(
    place,
    <ConfigI18nProvider messages={messages}>
      <ConfigText id={id} elements={[<br key="0" />, <b key="1" />]} />
    </ConfigI18nProvider>,
  );
  expect(place.innerHTML).toBe(expected);
});
