/*
 * Tests the configuration form through its DOM, and the rules behind it on their own. The form
 * tests render into one shared div with open, click with press, and read the result from the
 * mocked onSubmit. As the div is shared, a form has to be unmounted before the next is rendered.
 * The table at the end needs no form and hands plain values to checkConfigRules.
 */
import { act } from "react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { array, number, object, string } from "yup";
import { renderInto, unmountSafely } from "../../dom/renderToFragment";
import { SortableListField } from "../fields/SortableListField";
import type { WidgetConfigValues } from "../WidgetConfigSchema";
import { WidgetConfigForm, type WidgetConfigFormProps } from "./WidgetConfigForm";
import { checkConfigRules, optionRule } from "./configRules";

const place = document.createElement("div");
const sales = { id: "1", label: "Sales" };
const loadGroups = async () => ({ options: [sales], hasMore: false });

beforeEach(() => {
  // React expects this flag where act is used and warns about updates without it.
  vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
  // Appending a node that is already in the page only moves it, so there is one div however many
  // tests run.
  document.body.append(place);
});
afterEach(() => act(() => void unmountSafely(place)));

interface TestValues extends WidgetConfigValues {
  list?: { id: string }[];
}

/**
 * The given props come last and override the defaults. The returned mock is the one made here, so
 * a test that passes its own onSubmit would have to watch that one instead. The async act lets
 * effects and resolved promises settle before the test goes on.
 */
async function open(props: Partial<WidgetConfigFormProps<TestValues>>) {
  const onSubmit = vi.fn();
  const form = { heading: "Box", block: "box", onSubmit, onCancel: vi.fn(), loadGroups, ...props };
  await act(async () => renderInto(place, <WidgetConfigForm isAdmin {...form} />));
  return onSubmit;
}

/**
 * The text must match exactly. Without a match the result is undefined and press does nothing, so
 * a wrong name shows up only in a later expectation.
 */
const button = (name: string) =>
  [...place.querySelectorAll("button")].find((item) => item.textContent === name);
const press = (element: HTMLElement | null | undefined) => act(async () => element?.click());

test("gives back what it was opened with, known to it or not", async () => {
  const values = {
    widgetTitle: "",
    webVisibility: false,
    groupVisibility: [sales],
    attributes: { "data-x": "1" },
  };
  for (const isAdmin of [true, false]) {
    const onSubmit = await open({ initialValues: values, isAdmin });
    await press(button("OK"));
    // Further keys are ignored by toMatchObject. The values left out mobileVisibility, so true is
    // the default filled in, while the given false and the unknown attributes must survive.
    expect(onSubmit.mock.lastCall?.[0]).toMatchObject({ ...values, mobileVisibility: true });
    // The second round renders into the same div, so the first form has to go now and not only in
    // afterEach.
    act(() => void unmountSafely(place));
  }
});

test("whoever turns from groups to all users and back starts without groups", async () => {
  const onSubmit = await open({ initialValues: { groupVisibility: [sales] }, isAdmin: true });
  // Each click is awaited so that the effect which empties the list has run before the next one.
  await press(place.querySelector<HTMLElement>('input[value="all"]'));
  await press(place.querySelector<HTMLElement>('input[value="selected"]'));
  await press(button("OK"));
  expect(onSubmit.mock.lastCall?.[0]).toMatchObject({ groupVisibility: [], groupVisibilityType: "selected" });
});

test("rows are added and removed, and an empty list keeps the form open", async () => {
  const onSubmit = await open({
    defaults: { list: [{ id: "1" }] },
    rules: () => ({ list: array().min(1, "add one") }),
    children: <SortableListField name="list" addItemLabel="Add" renderItem={(_form, index) => index} />,
  });
  const rows = () => [...place.querySelectorAll("li")];
  await press(button("Add"));
  expect(rows()).toHaveLength(2);
  // The last button of a row removes it. The rows are read anew each time, so taking the first row
  // twice removes both.
  await press(rows()[0]?.querySelector<HTMLElement>("button:last-of-type"));
  await press(rows()[0]?.querySelector<HTMLElement>("button:last-of-type"));
  await press(button("OK"));
  // Checked together: the submit was never called, and the message says why.
  expect([onSubmit.mock.calls, place.querySelector("[role=alert]")?.textContent]).toEqual([[], "add one"]);
});

// Each case has a name, the values and the expected errors, where {} means that they pass. The
// name is "a" wherever it is not the point, since it is required and would add an error of its
// own. The text "1" counts as invalid although yup by default would turn it into a number.
test.each([
  ["an empty text is no value", { count: "", name: "a" }, {}],
  [
    "not even in a list",
    { name: "a", links: [{ title: "" }] },
    { links: [{ title: "form-rules.required" }] },
  ],
  ["a text is no number", { count: "1", name: "a" }, { count: "form-rules.invalid" }],
  ["a number below the least one", { count: 0, name: "a" }, { count: "form-rules.min" }],
  ["a missing text", { name: "" }, { name: "form-rules.required" }],
  [
    "a choice without its name",
    { name: "a", place: { value: "1", label: "" } },
    { place: "form-rules.required" },
  ],
  ["no choice", { name: "a", place: null }, {}],
])("rules: %s", async (_case, values, expected) => {
  const rules = object({
    count: number().min(1),
    name: string().required(),
    links: array(object({ title: string().required() })),
    place: optionRule("Place"),
  });
  expect(await checkConfigRules(values, rules)).toEqual(expected);
});
