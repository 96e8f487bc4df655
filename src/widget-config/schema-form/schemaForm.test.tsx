/*
 * Checks how a dialog drawn from a JSON schema turns stored attributes into typed values, orders
 * its fields and hands back what was confirmed. The first two tests call coerceValues and
 * mergeFieldOrder directly; the later ones go through open, which mounts SchemaConfigForm, clicks
 * its submit button and returns what onSubmit got. They share one element of the page, which is
 * unmounted after each test so that the next form starts in an empty place.
 */
import type { RJSFSchema } from "@rjsf/utils";
import { act } from "react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { serializeBlockAttributes } from "../../content/config/BlockAttributeSerializer";
import { api } from "../../core/api/api";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { coerceValues } from "./coerceValues";
import { mergeFieldOrder } from "./configSchema";
import { SchemaConfigForm } from "./SchemaConfigForm";

const schema: RJSFSchema = {
  type: "object",
  properties: {
    city: { type: "string", minLength: 2 },
    days: { type: "integer", default: 3 },
    ratio: { type: "number" },
    wind: { type: "boolean" },
    places: { type: "array", items: { type: "integer" } },
    unit: { type: "string", default: "C" },
    size: { type: "object", properties: { width: { type: "number" } } },
  },
};

test("attributes get the types of their schema where nothing is lost", () => {
  // A list of one becomes a text, a single value becomes a list, and the values of a nested object
  // are converted as well.
  const values = {
    city: ["Brno"],
    days: "12",
    ratio: "1.50",
    wind: "true",
    places: "7",
    size: { width: "5" },
  };
  // The values are converted in place, so the same object is compared afterwards.
  coerceValues(schema, values);
  expect(values).toEqual({ city: "Brno", days: 12, ratio: 1.5, wind: true, places: [7], size: { width: 5 } });
  // 1.5 is no integer, an empty text no number and "yes" no boolean, so they stay as they are. The
  // number 3 becomes a text without loss.
  const odd = { days: "1.5", ratio: "", wind: "yes", places: ["x"], city: 3 };
  coerceValues(schema, odd);
  expect(odd).toEqual({ days: "1.5", ratio: "", wind: "yes", places: ["x"], city: "3" });
});

test("the common fields come first, whatever order a block wishes", () => {
  const common = [
    "widget-title",
    "device-visibility",
    "group-visibility-type",
    "group-visibility",
    "separator",
  ];
  expect(mergeFieldOrder(["color", "*"])).toEqual([...common, "color", "*"]);
  // A common field that the block names itself is not repeated.
  expect(mergeFieldOrder(["widget-title", "*", "color"])).toEqual([...common, "*", "color"]);
  expect(mergeFieldOrder()).toEqual([...common, "*"]);
});

const place = document.createElement("div");
beforeEach(() => {
  vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
  vi.spyOn(api, "getManagedGroups").mockResolvedValue({ data: [] } as never);
  document.body.append(place);
});
afterEach(() => act(() => void unmountSafely(place)));

async function open(props: Partial<Parameters<typeof SchemaConfigForm>[0]>) {
  const onSubmit = vi.fn();
  const stored = { label: "", title: "", deviceVisibility: "", groupVisibilityOnlyIf: "", theme: {} };
  const form = { ...stored, schema, onSubmit, onClose: vi.fn(), ...props };
  await act(async () => renderInto(place, <SchemaConfigForm {...form} />));
  // The stored values are read asynchronously, so the form need not be there right after mounting.
  await vi.waitFor(() => expect(place.querySelector("form")).not.toBeNull());
  await act(async () => place.querySelector<HTMLElement>("[type=submit]")?.click());
  // Undefined if the form refused to submit, which the last test relies on.
  return onSubmit.mock.lastCall?.[0];
}

test("confirming without a change leaves all attributes as they were stored", async () => {
  // The groups cannot be looked up here, yet their ids have to come back.
  vi.spyOn(api, "getGroup").mockRejectedValue({ type: "offline" } as never);
  const attributes = { city: "Brno", days: "05", ratio: "1.50", places: "7", own: '{"a": 1}', wind: "false" };
  const submitted = await open({
    title: "A & B",
    deviceVisibility: "none",
    groupVisibilityOnlyIf: "g1,g2",
    widgetAttributes: attributes,
  });
  // The schema has a default for unit, but none was stored, so it must not turn up here.
  expect(serializeBlockAttributes(submitted)).toEqual({
    "widget-title": "A & B",
    "device-visibility": "none",
    "group-visibility-onlyif": "g1,g2",
    ...attributes,
  });
});

test("a new block comes with the defaults of its fields", async () => {
  expect(await open({ schema: { properties: { days: { type: "integer", default: 3 } } } })).toMatchObject({
    "widget-title": "",
    "device-visibility": "",
    "group-visibility-onlyif": "",
    days: 3,
  });
});

test("a schema that cannot be resolved leaves the common fields, and the block's values", async () => {
  vi.spyOn(console, "warn").mockReturnValue();
  const broken = { properties: { city: { $ref: "#/definitions/missing" } } };
  expect(await open({ schema: broken, title: "T", widgetAttributes: { city: "Brno" } })).toMatchObject({
    "widget-title": "T",
    city: "Brno",
  });
});

test("what breaks the block's rules is not submitted", async () => {
  expect(await open({ widgetAttributes: { city: "B" } })).toBeUndefined();
  expect(place.querySelector("[role=alert]")?.textContent).toBeTruthy();
  // The second form goes into the same element, so the first has to leave it.
  act(() => void unmountSafely(place));
  const required = { ...schema, required: ["city"] };
  // An emptied text counts as missing, so a required field refuses it.
  expect(await open({ schema: required, widgetAttributes: { city: "" } })).toBeUndefined();
});
