/*
 * Encodes values, decodes them again and compares, for plain values and for attribute texts.
 */
import { expect, test } from "vitest";
import { decodeAttributeValue, decodeValues, encodeAttributeValue, encodeValues } from "./WidgetValueCodec";

test("values come back from their text", () => {
  const values = { title: "Grüße – 😀 €", list: [1, { a: null }], missing: undefined };
  // `missing` is not expected back, since JSON leaves out keys whose value is undefined.
  expect(decodeValues(encodeValues(values))).toEqual({ title: values.title, list: values.list });
  expect(decodeAttributeValue(encodeAttributeValue([1, "ü"]))).toEqual([1, "ü"]);
  expect(decodeAttributeValue("plain text")).toBe("plain text");
});
