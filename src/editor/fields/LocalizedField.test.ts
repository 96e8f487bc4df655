/*
 * Exercises the bookkeeping of LocalizedField without a real control: current values against the
 * saved copy, required values, and holds that delay a save.
 */
import { expect, test, vi } from "vitest";
import { type FieldContents, LocalizedField } from "./LocalizedField";

/**
 * Assigning `shown` acts as typing: the base class picks it up through getValue at the next save
 * of the value.
 */
class TextField extends LocalizedField<string> {
  shown?: string | null;
  getValue = () => this.shown ?? "";
  setValue = (text?: string | null) => void (this.shown = text);
}

function open(contents: FieldContents<string>, options = {}) {
  const field = new TextField({ contents, ...options });
  field.switchLanguage("en", true);
  return field;
}

// Empty string and null both count as unset, so going from one to the other is no change.
test("an untouched field reports nothing, also for languages without a text", () => {
  const field = open({ en: "Hello", de: "", fr: null });
  expect(field.getUpdatedContents()).toEqual({});
  expect(field.hasChanged()).toBe(false);
});

test("each language reports what changed since the last save", () => {
  const field = open({ en: "Hello", de: "Hallo", fr: "Salut" });
  field.shown = "Hi";
  // The control is saved before copying, so Spanish receives "Hi" and not the stored "Hello".
  field.addLanguage("es", true, "en");
  field.addLanguage("it");
  field.removeLanguage("de");
  expect(field.getUpdatedContents()).toEqual({ en: "Hi", es: "Hi", de: null });
  field.applyChanges();
  expect(field.hasChanged()).toBe(false);
  // The saved copy has only null for Italian, so removal deletes the entry instead of leaving null
  // as a mark.
  field.removeLanguage("it");
  expect(field.getContents()).not.toHaveProperty("it");
});

test("a language that is removed and added again as a copy is reported with its new text", () => {
  const field = open({ en: "Hello", de: "Hallo" });
  field.removeLanguage("de");
  field.addLanguage("de", true, "en");
  expect(field.getUpdatedContents()).toEqual({ de: "Hello" });
});

test("switching keeps what was written and shows the other text", () => {
  const field = open({ en: "Hello", de: "Hallo" });
  field.shown = "Hi";
  field.switchLanguage("de");
  expect(field.shown).toBe("Hallo");
  expect(field.getContents()).toEqual({ en: "Hi", de: "Hallo" });
});

// No language at all fails, a null language is passed over, and a text of mere white space counts
// as missing.
test.each([
  [{}, false],
  [{ de: "Hallo" }, true],
  [{ en: "Hello", de: null }, true],
  [{ en: " \n", de: "Hallo" }, false],
])("the required field %j is filled: %s", (contents, isFilled) => {
  const field = new TextField({ contents, required: true });
  expect(field.checkRequired(true)).toBe(isFilled);
});

test("an operation ends its own hold only, and only once", () => {
  const parentForm = { onBlockStateChange: vi.fn() };
  const field = open({}, { parentForm });
  const [end, endOther] = [field.block(), field.block()];
  end();
  end();
  expect(field.isBlocked()).toBe(true);
  endOther();
  expect(field.isBlocked()).toBe(false);
  // Two starts and two endings make four calls; the repeated end() finds its hold gone and tells
  // nobody.
  expect(parentForm.onBlockStateChange).toHaveBeenCalledTimes(4);
});
