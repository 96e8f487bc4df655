/*
 * Drives real dialogs in a test document through clicks, keys and their public methods, and reads
 * the outcome from `yq._dialogs`, the focus and the address. Each test starts with a fresh page
 * that holds one button, and ends by closing whatever is still open. Timers are faked, as a closed
 * dialog stays in the document for a moment to fade out. Navigation is replaced by small fakes,
 * which tests hand over before the dialog needs them.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { type NavigationManager, provideNavigationMgr } from "../../core/page/navigationMgr";
import { yq } from "../../core/yq";
import { Dialog } from "./Dialog";
import { lockScroll, unlockScroll } from "./scrollLock";

/**
 * The keys are texts such as "d1", which objects list in the order they were added, so the last
 * entry is the newest dialog.
 */
const openDialogs = () => Object.values(yq._dialogs) as Dialog[];
const button = (dialog: Dialog, selector: string) => dialog.widget.querySelector(selector) as HTMLElement;

beforeEach(() => {
  vi.useFakeTimers();
  yq._test = true;
  document.body.innerHTML = '<div id="wrapper"><button>Open</button></div>';
});

afterEach(() => {
  // `hide` also closes dialogs with `preventHide`, which `cancel` would leave open. The list is a
  // copy, so entries may go while the loop runs.
  for (const dialog of openDialogs()) dialog.hide();
  // Runs the pending removals of closed dialogs while the clock is still the fake one.
  vi.runAllTimers();
  vi.useRealTimers();
});

describe("closing", () => {
  test("the dialog opened last is listed last and leaves the one below open", () => {
    const hidden: string[] = [];
    const first = new Dialog({ headline: "First", onHide: () => hidden.push("first") });
    const second = new Dialog({ headline: "Second", onHide: () => hidden.push("second") });
    expect(openDialogs()).toEqual([first, second]);
    openDialogs().at(-1)?.cancel();
    expect(openDialogs()).toEqual([first]);
    first.hide();
    // The second call finds the dialog no longer listed and returns at once, so `onHide` is heard
    // once only.
    first.hide();
    expect(hidden).toEqual(["second", "first"]);
  });

  // The handlers here return undefined. On Cancel, `autoHide: false` together with any handler is
  // enough to keep the dialog open, whatever the handler answers.
  test.each([
    { case: "OK closes", options: {}, press: ".ok-button", isOpen: false },
    { case: "OK leaves it to the handler", options: { autoHide: false }, press: ".ok-button", isOpen: true },
    { case: "Cancel closes", options: {}, press: ".cancel-button", isOpen: false },
    {
      case: "Cancel leaves it to the handler",
      options: { autoHide: false },
      press: ".cancel-button",
      isOpen: true,
    },
  ])("$case", ({ options, press, isOpen }) => {
    const [onOk, onCancel] = [vi.fn(), vi.fn()];
    const dialog = new Dialog({ type: "confirm", ...options }, onOk, onCancel);
    button(dialog, press).click();
    expect(press === ".ok-button" ? onOk : onCancel).toHaveBeenCalledOnce();
    expect(openDialogs()).toHaveLength(isOpen ? 1 : 0);
  });

  test("Escape cancels, but not a dialog that the user must answer", () => {
    const escape = () => new KeyboardEvent("keydown", { key: "Escape", bubbles: true });
    const onCancel = vi.fn();
    const firm = new Dialog({ preventHide: true }, undefined, onCancel);
    // `preventHide` stops the key and the method alike, before the cancel handler is asked.
    firm.widget.dispatchEvent(escape());
    firm.cancel();
    expect(openDialogs()).toEqual([firm]);
    expect(onCancel).not.toHaveBeenCalled();
    new Dialog({ type: "select" }, undefined, onCancel).widget.dispatchEvent(escape());
    expect(openDialogs()).toEqual([firm]);
    expect(onCancel).toHaveBeenCalledOnce();
  });

  test("a click beside closes it, but not the second half of a double click that has opened it", () => {
    const dialog = new Dialog({ content: "Sure?" });
    const clickBeside = (detail: number) => {
      // The dialog closes only if the press also began beside it, so a click alone would not do.
      // `detail` is the browser's count of clicks in a row.
      dialog.widget.dispatchEvent(new MouseEvent("pointerdown", { bubbles: true }));
      dialog.widget.dispatchEvent(new MouseEvent("click", { bubbles: true, detail }));
    };
    clickBeside(2);
    expect(openDialogs()).toEqual([dialog]);
    clickBeside(1);
    expect(openDialogs()).toEqual([]);
  });

  test("Enter in a field confirms, unless it picks a word of an input method", () => {
    const content = document.createElement("input");
    const onOk = vi.fn();
    new Dialog({ type: "confirm", content }, onOk);
    // `dispatchEvent` answers false once a listener has called `preventDefault`, so true means
    // that the dialog left the key alone.
    const press = (isComposing: boolean) => {
      const options = { key: "Enter", bubbles: true, cancelable: true, isComposing };
      return content.dispatchEvent(new KeyboardEvent("keydown", options));
    };
    expect(press(true)).toBe(true);
    expect(onOk).not.toHaveBeenCalled();
    // Nor does the key reach what has the focus then.
    expect(press(false)).toBe(false);
    expect(onOk).toHaveBeenCalledOnce();
  });

  test("what would be lost is not lost by a slip", () => {
    // Does nothing by itself, so the question stays open until the test calls one of the two
    // recorded callbacks: the first discards, the second keeps.
    const confirmChangeDiscard = vi.fn((_onDiscard: () => void, _onKeep: () => void) => Promise.resolve());
    provideNavigationMgr({ useHistory: false, confirmChangeDiscard } as unknown as NavigationManager);
    const content = document.createElement("form");
    const dialog = new Dialog({ content });
    // An empty value still sets the attribute `data-unsaved`, whose mere presence makes the dialog
    // ask first.
    content.dataset.unsaved = "";
    const press = () =>
      content.dispatchEvent(new KeyboardEvent("keydown", { key: "Escape", bubbles: true, cancelable: true }));
    press();
    press();
    // The second Escape falls into the open question and is ignored, otherwise two questions would
    // lie on top of each other.
    expect(confirmChangeDiscard).toHaveBeenCalledOnce();
    confirmChangeDiscard.mock.lastCall?.[1]();
    expect(openDialogs()).toEqual([dialog]);
    // The answer "keep" has ended the first question, so leaving may ask anew.
    dialog.leave();
    confirmChangeDiscard.mock.lastCall?.[0]();
    expect(openDialogs()).toEqual([]);
  });

  // `cancel` heeds only an answer of false. With undefined it would close the dialog in spite of
  // `autoHide: false`, unlike a press on the Cancel button.
  test("a cancel handler that answers false keeps what was typed", () => {
    const dialog = new Dialog({ type: "confirm", autoHide: false }, undefined, () => false);
    dialog.cancel();
    expect(openDialogs()).toEqual([dialog]);
  });
});

test("a list hands the chosen item's id to the handler, and new items replace the loading row", () => {
  const onOk = vi.fn();
  const dialog = new Dialog({ type: "select", items: [{ id: "loading", text: "..." }] }, onOk);
  button(dialog, ".ma-list-item").click();
  // A row with the id "loading" is a placeholder and no choice.
  expect(onOk).not.toHaveBeenCalled();
  dialog.renderListItems([
    { id: "a", text: "<b>News</b>" },
    { id: "b", text: "Sport", link: "javascript:alert(1)" },
  ]);
  // Item texts are shown literally, tags included, and a link that would run script yields no
  // anchor.
  expect(dialog.widget.querySelector(".ma-list")?.textContent).toBe("<b>News</b>Sport");
  expect(dialog.widget.querySelector("a")).toBeNull();
  button(dialog, "[data-id=b]").click();
  expect(onOk).toHaveBeenCalledWith(expect.any(Event), "b");
});

test("a headline is text, content is cleaned markup", () => {
  const { widget } = new Dialog({
    headline: "<i>A</i> & B",
    content: "<p>Sure?</p><script>alert(1)</script>",
  });
  expect(widget.querySelector("h3")?.textContent).toBe("<i>A</i> & B");
  expect(widget.querySelector(".dialog-content")?.innerHTML).toBe("<p>Sure?</p>");
});

test("content may arrive later", async () => {
  const { widget } = new Dialog({ content: Promise.resolve("<p>Here</p>") });
  const content = widget.querySelector(".dialog-content") as HTMLElement;
  // Until the promise settles, a spinner holds the place of the content.
  expect(content.querySelector(".spinner")).not.toBeNull();
  await vi.waitFor(() => expect(content.innerHTML).toBe("<p>Here</p>"));
});

describe("the focus", () => {
  const opener = () => document.querySelector("#wrapper button") as HTMLElement;

  test("waits in the dialog for what is still loading", () => {
    const dialog = new Dialog({ type: "select", items: [{ id: "loading", text: "..." }] });
    // The first child is ".dialog-inner". Only while the focus is still there do arriving items
    // take it, so a user who has moved on is not pulled back.
    expect(document.activeElement).toBe(dialog.widget.firstElementChild);
    dialog.renderListItems([{ id: "a", text: "News" }]);
    expect(document.activeElement?.textContent).toBe("News");
  });

  test("is in the dialog even where no control gets it, for Escape to be heard", () => {
    opener().focus();
    const { widget } = new Dialog({ preventFocus: true });
    expect(document.activeElement).toBe(widget.firstElementChild);
  });

  test("may be lost with the control that was pressed: Escape is heard by the newest dialog", () => {
    const below = new Dialog({});
    const content = document.createElement("button");
    new Dialog({ content });
    content.focus();
    content.remove();
    // Removing the focused button leaves the focus on the body, so the key never passes through
    // the dialog. Both dialogs listen on the document, but only the newest one acts.
    document.body.dispatchEvent(new KeyboardEvent("keydown", { key: "Escape", bubbles: true }));
    expect(openDialogs()).toEqual([below]);
  });

  test("goes on to what follows, when the dialog has removed what it was opened from", () => {
    // The link must be there before the dialog opens, because the list of elements that may
    // inherit the focus is made on construction.
    opener().insertAdjacentHTML("afterend", "<a href='/next'>Next</a>");
    opener().focus();
    const dialog = new Dialog({});
    opener().remove();
    dialog.hide();
    expect(document.activeElement?.textContent).toBe("Next");
  });
});

describe("in the browser history", () => {
  const path = () => window.location.pathname;
  // The paths that were left, newest last, as a browser would remember them.
  const steps: string[] = [];
  // A history that acts at once. The browser's own step back is asynchronous, so here `goTo` notes
  // the current path and replaces it, and `historyBack` puts the last noted one back.
  const navigation = {
    useHistory: true,
    goTo: (url: string) => {
      steps.push(path());
      window.history.replaceState(null, "", url);
    },
    historyBack: vi.fn(() => {
      window.history.replaceState(null, "", steps.pop());
      return false;
    }),
  };

  beforeEach(() => {
    window.history.replaceState(null, "", "/content/news/1?a=b");
    // Empties the one array that all tests of this group share.
    steps.length = 0;
    provideNavigationMgr(navigation as unknown as NavigationManager);
  });

  // Dialogs of later tests must not go on writing into this group's history.
  afterEach(() => provideNavigationMgr({ useHistory: false } as unknown as NavigationManager));

  test("each dialog has its segment, and takes it away when it closes", () => {
    const first = new Dialog({ type: "confirm" });
    const second = new Dialog({ type: "select" });
    // Segments pile up, so the second dialog's path contains that of the first, and closing from
    // the top takes them off one by one.
    expect(path()).toBe("/content/news/1/confirm-dialog/select-dialog");
    expect(window.location.search).toBe("?a=b");
    expect(second.getDialogPath()).toBe(path());
    second.hide();
    first.hide();
    expect(path()).toBe("/content/news/1");
  });

  test("closing takes no further step after the user went back, or on to another page", () => {
    const dialog = new Dialog({ type: "alert" });
    // The mock is shared and still holds the calls of the test before.
    navigation.historyBack.mockClear();
    // Stands for a page change that took the dialog's segment out of the address. A step back now
    // would leave the new page.
    window.history.replaceState(null, "", "/profile/2");
    dialog.cancel();
    expect(navigation.historyBack).not.toHaveBeenCalled();
    expect(path()).toBe("/profile/2");
  });
});

test("the page comes back to its place once the last layer is gone", () => {
  const root = document.documentElement;
  vi.spyOn(window, "scrollY", "get").mockReturnValue(500);
  lockScroll();
  // A fixed body reports 0, so the place to return to must come from the first lock and not from
  // later ones.
  vi.spyOn(window, "scrollY", "get").mockReturnValue(0);
  lockScroll();
  unlockScroll();
  // Two locks and one unlock leave one layer open, so the page must stay fixed.
  expect(document.body.style.position).toBe("fixed");
  unlockScroll();
  // The next layer opens before the page has scrolled back.
  lockScroll();
  // Gives the scrolling back time to happen while the page is locked again. The place, 500, must
  // outlast that.
  vi.advanceTimersByTime(100);
  unlockScroll();
  expect(document.body.style.position).toBe("");
  vi.advanceTimersByTime(20);
  expect(root.scrollTop).toBe(500);
  expect(document.getElementById("wrapper")?.style.top).toBe("");
});
