/*
 * Checks the focus helpers on a small page: which events and elements count, how stacked layers
 * hand the focus on, and what the global key listeners do. The helper keeps its layers and
 * listeners at module level, while `beforeEach` renews just the body's content and the flags. So a
 * test that traps the focus has to leave no layer behind, and the Tab cases need the keyup
 * listener that the Enter test before them installs.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { yq } from "../../core/yq";
import { AccessibilityHelper } from "./AccessibilityHelper";

/**
 * It has to bubble, as the global listeners sit on `document` and `body`. `code` stays empty, so
 * Tab is recognised by `key`.
 */
const key = (name: string, type = "keydown") =>
  new KeyboardEvent(type, { key: name, bubbles: true, cancelable: true });
const find = (id: string) => document.getElementById(id) as HTMLElement;

beforeEach(() => {
  // The focus cases set `mobile` to true, which makes `attemptFocus` refuse.
  Object.assign(yq, { _test: true, mobile: false });
  // The link sits in a paragraph, so the search for a first element has to descend. In the second
  // layer only `c` can take the focus: the role of `d` does not make it focusable.
  document.body.innerHTML = `
    <button id="outside">x</button>
    <div id="first"><p><a href="/x" id="a">x</a></p><button id="b">x</button></div>
    <div id="second"><input id="c"><div role="option" id="d">x</div></div>`;
});

test("clicks, Enter and Space activate a control, other keys don't", () => {
  const events = [new MouseEvent("click"), key("Enter"), key(" "), key("Escape"), null];
  expect(events.map(AccessibilityHelper.isTriggerEvent)).toEqual([true, true, true, false, false]);
});

test("the focus stays in the newest layer and goes round in it", () => {
  const trap = AccessibilityHelper.trapFocus(find("first"));
  find("b").focus();
  find("outside").focus();
  expect(document.activeElement?.id).toBe("a");
  // `a` is now both the first element and the last one focused, which counts as going backwards,
  // so the focus goes on to `b`.
  find("outside").focus();
  expect(document.activeElement?.id).toBe("b");

  const newer = AccessibilityHelper.trapFocus(find("second"));
  find("a").focus();
  expect(document.activeElement?.id).toBe("c");
  AccessibilityHelper.untrapFocus(newer);
  expect(document.activeElement?.id).toBe("b");
  AccessibilityHelper.untrapFocus(trap);
  find("outside").focus();
  expect(document.activeElement?.id).toBe("outside");
});

test("a text in a frame, whose focus no event tells of, has it again after a layer above", () => {
  const trap = AccessibilityHelper.trapFocus(find("first"));
  find("a").focus();
  // Stopped at the window, the focus event of `b` never reaches the handler on `document`:
  // `lastFocused` stays `a` until the next `trapFocus` reads `document.activeElement`.
  window.addEventListener("focus", (event) => event.stopPropagation(), { capture: true, once: true });
  find("b").focus();
  AccessibilityHelper.untrapFocus(AccessibilityHelper.trapFocus(find("second")));
  expect(document.activeElement?.id).toBe("b");
  AccessibilityHelper.untrapFocus(trap);
});

test("what a notice offers can be reached from the layer below it", () => {
  document.body.insertAdjacentHTML(
    "beforeend",
    '<section class="growls"><button id="notice">x</button></section>',
  );
  const trap = AccessibilityHelper.trapFocus(find("first"));
  find("b").focus();
  // Coming from inside the layer, the focus is led to the notice, and `lastFocused` stays `b`. The
  // next time it comes from the notice, so the layer takes it back at `a`.
  find("outside").focus();
  expect(document.activeElement?.id).toBe("notice");
  find("outside").focus();
  expect(document.activeElement?.id).toBe("a");
  AccessibilityHelper.untrapFocus(trap);
});

test("a layer that left the page is forgotten, an older one can end first", () => {
  const gone = AccessibilityHelper.trapFocus(find("first"));
  const older = AccessibilityHelper.trapFocus(find("second"));
  const newest = AccessibilityHelper.trapFocus(document.body.appendChild(document.createElement("div")));
  gone.el.remove();
  find("outside").focus();
  // This also drops `gone`, whose element has left the body. `newest` stays on top, so the focus
  // does not move.
  AccessibilityHelper.untrapFocus(older);
  expect(document.activeElement?.id).toBe("outside");
  AccessibilityHelper.untrapFocus(newest);
  expect(document.activeElement?.id).toBe("outside");
});

test("Enter on what acts as a button is one click", () => {
  AccessibilityHelper.setupGlobalListeners();
  AccessibilityHelper.setupGlobalListeners();
  const onClick = vi.fn();
  document.body.addEventListener("click", onClick);
  find("d").dispatchEvent(key("Enter"));
  // `clickByKey` leaves real buttons out, and a dispatched key press causes no native click.
  find("outside").dispatchEvent(key("Enter"));
  find("d").dispatchEvent(key("a"));
  document.body.removeEventListener("click", onClick);
  expect(onClick).toHaveBeenCalledOnce();
});

test.each([
  ["a filled field", `<input value="text">`, false],
  ["a filled text area", `<textarea>text</textarea>`, false],
  ["an empty field", `<input>`, true],
  ["a checkbox", `<input type="checkbox" value="text">`, true],
  ["a radio button", `<input type="radio" value="text">`, true],
  ["a field that only shows something", `<input value="text" readonly>`, true],
  ["a select", `<select><option>text</option></select>`, true],
])("Tab into %s shows the focus rings or not", (_name, html, expected) => {
  document.body.innerHTML = html;
  // The class has to be there first, or its removal would not show.
  document.body.className = "using-mouse";
  document.body.firstElementChild?.dispatchEvent(key("Tab", "keyup"));
  expect(document.body.className).toBe(expected ? "" : "using-mouse");
});

test.each([
  [`<a href="/x">x</a>`, true],
  [`<a href="/x" rel="ignore">x</a>`, false],
  [`<a>x</a>`, false],
  [`<button disabled>x</button>`, false],
  [`<input type="file">`, false],
  [`<input>`, true],
  [`<div tabindex="0">x</div>`, true],
  [`<div>x</div>`, false],
])("%s can take the focus: %s", (html, expected) => {
  document.body.innerHTML = html;
  expect(AccessibilityHelper.attemptFocus(document.body.firstElementChild)).toBe(expected);
  yq.mobile = true;
  expect(AccessibilityHelper.attemptFocus(document.body.firstElementChild)).toBe(false);
});

test("a control that was given the focus can still be reached by Tab", () => {
  // A button has `tabIndex` 0 without the attribute, so `attemptFocus` must not write -1 to it.
  AccessibilityHelper.attemptFocus(find("b"));
  expect(find("b").tabIndex).toBe(0);
});

test("clicks end where none are wanted", () => {
  find("first").classList.add("prevent-clicks");
  const onClick = vi.fn((event: Event) => AccessibilityHelper.cancelEventIfPrevented(event));
  for (const id of ["a", "c"]) {
    find(id).addEventListener("click", onClick, { once: true });
    find(id).dispatchEvent(new MouseEvent("click", { cancelable: true }));
  }
  expect(onClick.mock.results.map(({ value }) => value as boolean)).toEqual([true, false]);
});
