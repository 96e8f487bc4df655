/*
 * Checks which panel headers get clicked when focus moves between nested and neighbouring
 * accordions. Real markup is put in the page, and the clicks are recorded in order.
 */
import { afterEach, expect, test, vi } from "vitest";
import { syncPanelsWithFocus } from "./AccordionPanelFormat";

afterEach(() => document.body.replaceChildren());

const panel = (name: string, isOpen: boolean, inner = "") =>
  `<div data-panel=""><h3 id="${name}"><button aria-expanded="${isOpen}">${name}</button></h3>
    <div><p id="in-${name}"></p>${inner}</div></div>`;

const accordion = (panels: string, attributes = "") =>
  `<accordion-block ${attributes}><div class="widget-card">${panels}</div></accordion-block>`;

const page =
  accordion(panel("a", false, accordion(panel("inner", false))) + panel("b", true)) +
  accordion(panel("c", true) + panel("d", false), `auto-collapse="true"`);

// With auto-collapse, going from c to d presses only d, as c closes by itself; leaving c for
// nowhere presses c.
test.each([
  ["in-inner", undefined, ["inner", "a"]],
  ["in-b", undefined, []],
  ["in-a", "in-b", ["a", "b"]],
  ["in-d", "in-c", ["d"]],
  [undefined, "in-c", ["c"]],
])("from %s, left %s: the panels %j are pressed", (entered, left, expected) => {
  // The clicks come from setTimeout, so they are recorded only once runAllTimers has run.
  vi.useFakeTimers();
  document.body.innerHTML = page;
  const pressed: string[] = [];
  for (const header of document.querySelectorAll("h3")) {
    header.addEventListener("click", () => pressed.push(header.id));
  }
  const find = (id?: string) => (id ? document.getElementById(id) : null);
  syncPanelsWithFocus(find(entered), find(left));
  vi.runAllTimers();
  vi.useRealTimers();
  expect(pressed).toEqual(expected);
});
