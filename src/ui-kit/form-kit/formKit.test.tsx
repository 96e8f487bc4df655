/*
 * Checks the rules that the form kit's parts share: starting values, when errors are due, labels,
 * switches and finding options. Pure functions are called directly with tables of cases, while
 * components are drawn into the document by render and then read through the DOM. No test relies
 * on what another has left behind, as render empties the body first.
 */
import { Formik } from "formik";
import { flushSync } from "react-dom";
import { expect, test, vi } from "vitest";
import { renderInto } from "../dom/renderToFragment";
import { ConfigInputOption } from "./ConfigInputOption";
import type { GroupBase } from "react-select";
import { type SelectOption, findOptionByValue } from "./selects/options";
import { TextField } from "./TextField";
import { ToggleSwitch } from "./ToggleSwitch";
import { GroupVisibilityType, getCommonInitialValues, hasFieldError } from "./WidgetConfigSchema";

/**
 * Tests query the result at once, so renderInto must have drawn everything by the time it returns.
 */
function render(component: React.ReactNode): HTMLElement {
  const place = document.createElement("div");
  document.body.replaceChildren(place);
  renderInto(place, component);
  return place;
}

// toMatchObject compares only the properties listed, so each case names just what it is about.
// Groups without a type give "selected", "selected" without groups falls back to ALL, and
// properties such as onCard pass through.
test.each([
  [{}, { webVisibility: true, groupVisibility: [], groupVisibilityType: GroupVisibilityType.ALL }],
  [{ webVisibility: false }, { webVisibility: false, mobileVisibility: true }],
  [{ groupVisibility: [{ id: "1", label: "Sales" }] }, { groupVisibilityType: "selected" }],
  [{ groupVisibilityType: "selected" }, { groupVisibilityType: GroupVisibilityType.ALL }],
  [{ onCard: true }, { onCard: true }],
])("a form that opens with %o starts with %o", (given, expected) => {
  expect(getCommonInitialValues(given)).toMatchObject(expected);
});

// Only the second file has an error, so files.1.name shows one and files.0.name does not. The last
// check asks for the list itself, which stays without an error although one of its parts has one.
test.each([
  ["neither left nor submitted", { touched: {}, submitCount: 0 }, "name", false],
  ["left", { touched: { name: true }, submitCount: 0 }, "name", true],
  ["submitted", { touched: {}, submitCount: 1 }, "name", true],
  ["a part of a list", { touched: {}, submitCount: 1 }, "files.1.name", true],
  ["a part without error", { touched: {}, submitCount: 1 }, "files.0.name", false],
])("shows an error once it is due: %s", (_case, state, name, expected) => {
  const errors = { name: "missing", files: [undefined, { name: "missing" }] };
  expect(hasFieldError({ ...state, errors }, name)).toBe(expected);
  expect(hasFieldError({ ...state, errors }, "files", true)).toBe(false);
});

// A colon is added to texts and elements alike, but not to a blank label or where noColon is set.
test.each([
  [{ label: "Title" }, "Title:"],
  [{ label: "Title", noColon: true }, "Title"],
  [{ label: " " }, " "],
  [{ label: <b>Title</b>, disabled: true }, "Title:"],
])("a row with %o is labelled %o", (props, expected) => {
  expect(render(<ConfigInputOption {...props} />).querySelector("label")?.textContent).toBe(expected);
});

test("a field belongs to its row's label, and an absent value is an empty text", () => {
  const place = render(
    <Formik initialValues={{ title: null }} onSubmit={() => undefined}>
      <ConfigInputOption label="Title">
        <TextField name="title" />
      </ConfigInputOption>
    </Formik>,
  );
  const input = place.querySelector("input");
  expect([input?.value, input?.id]).toEqual(["", place.querySelector("label")?.htmlFor]);
});

// The disabled switch is clicked first and must add no call. The enabled one was checked, so its
// click reports false, which leaves exactly one call.
test("a switch answers clicks only while it is enabled", () => {
  const onChange = vi.fn();
  for (const disabled of [true, false]) {
    const place = render(<ToggleSwitch checked label="On" {...{ onChange, disabled }} />);
    flushSync(() => place.querySelector("button")?.click());
  }
  expect(onChange.mock.calls).toEqual([[false]]);
});

// The number 1 stands in the first group to prove that it is not taken for the text "1". The
// second check does the same with a flat list.
test("an option is found in any group, by exactly its value", () => {
  const groups: GroupBase<SelectOption>[] = [
    { options: [{ value: 1, label: "a" }] },
    { options: [{ value: "1", label: "b" }] },
  ];
  expect(findOptionByValue(groups, "1")?.label).toBe("b");
  expect(findOptionByValue([{ value: 1, label: "a" }], "1")).toBeUndefined();
});
