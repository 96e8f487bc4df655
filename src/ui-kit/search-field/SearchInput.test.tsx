/*
 * Mounts the field in a real document and checks which handlers run after typing, Enter and
 * clicks. `show` renders into the same root again, so a second call changes the props of the
 * mounted field and keeps its state. Time is faked, so a typing pause passes only when a test
 * advances the clock.
 */
import { act } from "react";
import { type Root, createRoot } from "react-dom/client";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { SearchInput, type SearchInputProps } from "./SearchInput";

let root: Root;
const field = () => document.querySelector("input") as HTMLInputElement;

function show(props: SearchInputProps): void {
  act(() => root.render(<SearchInput {...props} />));
}

/**
 * React compares the field's value with the last one it saw set; the prototype's setter leaves
 * that record old, so the event counts as a change.
 */
function type(text: string): void {
  const value = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, "value");
  act(() => {
    field().focus();
    // As a browser does it, past the setter that React watches.
    value?.set?.call(field(), text);
    field().dispatchEvent(new Event("input", { bubbles: true }));
  });
}

beforeEach(() => {
  vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
  vi.useFakeTimers();
  document.body.innerHTML = "<div></div>";
  root = createRoot(document.body.firstElementChild as Element);
});

afterEach(() => {
  act(() => root.unmount());
  vi.useRealTimers();
});

// "an" is never asked for, as "anna" restarts the 300 ms wait. Without `onEnter` the only button
// is the one that clears.
test("asks once typing pauses, and not after the field was cleared", () => {
  const [onQuery, onClear] = [vi.fn(), vi.fn()];
  show({ onQuery, onClear, enableDebounce: true });
  type("an");
  type("anna");
  vi.advanceTimersByTime(1000);
  expect(onQuery.mock.calls).toEqual([["anna"]]);
  type("anna b");
  act(() => document.querySelector("button")?.click());
  vi.advanceTimersByTime(1000);
  expect(onQuery).toHaveBeenCalledOnce();
  expect(onClear).toHaveBeenCalledOnce();
  expect(field().value).toBe("");
});

test("what Enter does is not followed by what typing would have done", () => {
  const [onQuery, onEnter] = [vi.fn(), vi.fn()];
  show({ onQuery, onEnter, enableDebounce: true });
  type("anna");
  act(() => {
    field().dispatchEvent(new KeyboardEvent("keydown", { key: "Enter", bubbles: true }));
  });
  vi.advanceTimersByTime(1000);
  expect(onEnter).toHaveBeenCalledOnce();
  expect(onQuery).not.toHaveBeenCalled();
});

// "anna b" equals the asked "anna b " once both are trimmed, so the typed space stays. The empty
// text skips that comparison and is taken.
test("keeps what is being typed when the caller answers with a trimmed text, but takes any other", () => {
  show({ externalValue: "anna" });
  expect(field().value).toBe("anna");
  type("anna b ");
  show({ externalValue: "anna b" });
  expect(field().value).toBe("anna b ");
  show({ externalValue: "anna berg" });
  expect(field().value).toBe("anna berg");
  show({ externalValue: "" });
  expect(field().value).toBe("");
});

// The search button needs both `onEnter` and a text, and stands before the clear button, so the
// query finds it first.
test("the button does what Enter does", () => {
  const onEnter = vi.fn(({ target }: { target: EventTarget }) => (target as HTMLInputElement).value);
  show({ onEnter });
  expect(document.querySelector("button")).toBeNull();
  type("anna");
  act(() => document.querySelector("button")?.click());
  expect(onEnter).toHaveReturnedWith("anna");
});
