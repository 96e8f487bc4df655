/*
 * Builds real headers for a chosen platform and reads classes, texts and attributes from the
 * resulting elements. `build` writes the platform into the shared `yq` before the constructor
 * runs, because the constructor decides there between hand-built elements and the component. The
 * platform is not put back, so a test relies on its own call of `build`. The first tests deal with
 * phones, the next group with large screens, and the last test with the unread mark in a header
 * that stands in the document.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import { UnreadMgr } from "../../core/state/UnreadMgr";
import { yq, type Platform } from "../../core/yq";
import { Header } from "./Header";
import type { HeaderOptions } from "./HeaderOptions";

function build(platform: Platform, options: HeaderOptions): HTMLElement {
  Object.assign(yq, { platform, mobile: platform !== "web" });
  return new Header(options).getWidget();
}

/**
 * Gives undefined when nothing matches, so a missing element fails the comparison with a string.
 */
const text = (header: HTMLElement, selector: string) => header.querySelector(selector)?.textContent;
const news = { title: { text: "News" } };

beforeEach(() => {
  yq._test = true;
});

test("a page without back button shows its title alone", () => {
  const header = build("ios", { ...news, buttons: [null] });
  expect(header.querySelector("button")).toBeNull();
  expect(text(header, ".title")).toBe("News");
});

describe("on Android the back button carries the title", () => {
  // Without a type the button is completed to a "back" button. Its empty text stays empty, since
  // `??` replaces just null and undefined.
  const options = { title: { text: "News", icon: "N" }, subtitle: "All", buttons: [{ text: "" }] };

  test("with icon and subtitle", () => {
    const header = build("android", options);
    expect(text(header, ".back .title-icon")).toBe("N");
    // The text is that of the whole `span`: the icon "N", the title "News", a space and the
    // subtitle "All".
    expect(text(header, ".back .back-text")).toBe("NNews All");
    expect(header.querySelector(".title")).toBeNull();
  });

  // A search header shows the title in the back button and keeps its own title element as well. An
  // editor header leaves the title out of the button, which then holds just its own empty text.
  test.each([
    ["search-header", "NNews All"],
    ["header-editor", ""],
  ] as const)("beside that of a %s", (type, backText) => {
    const header = build("android", { ...options, type });
    expect(text(header, ".back .back-text")).toBe(backText);
    expect(header.querySelector(".title")).not.toBeNull();
  });
});

test("a title is text, whatever it holds", () => {
  const title = { text: "<img src=x onerror=alert(1)>" };
  // The title takes two ways: on iOS into the `h1`, on Android also into the back button.
  for (const platform of ["ios", "android"] as const) {
    const header = build(platform, { title, buttons: [{}] });
    expect(header.querySelector("img")).toBeNull();
    expect(header.textContent).toContain(title.text);
  }
});

test("buttons stand on the side that their type names and call their action once", () => {
  const action = vi.fn();
  const ready = document.createElement("a");
  // The first button has a type, so it does not become a back button. The ready element names no
  // side and is not the first, so it belongs at the end.
  const buttons = [{ type: "left custom", text: "Cancel", action }, { type: "right custom" }, ready];
  const header = build("ios", { ...news, buttons });
  header.querySelector<HTMLElement>(".header-start .left.custom")?.click();
  expect(action).toHaveBeenCalledTimes(1);
  // Compares by identity: the very element that was passed in has to be there, not a copy.
  expect([...(header.querySelector(".header-end")?.children ?? [])]).toContain(ready);
});

describe("on large screens", () => {
  test("the browser's back button is enough", () => {
    const header = build("web", { ...news, bypassComponentForm: true, buttons: [{ label: "x" }] });
    expect(header.className).toContain("page-header");
    expect(header.querySelector("button")).toBeNull();
  });

  test("the component shows the elements that stand for the buttons", () => {
    // The null takes the back button away even from an overlay. B names no side and goes left, A
    // goes right, and C has no `jsx` and does not appear.
    const buttons = [null, { jsx: <b>A</b>, position: "right" as const }, { jsx: <b>B</b> }, { text: "C" }];
    const header = build("web", { ...news, asOverlay: true, buttons });
    expect(header.className).toBe("page-header-wrapper");
    expect(text(header, ".header-end")).toBe("A");
    expect([...header.querySelectorAll("b")].map((element) => element.textContent)).toEqual(["B", "A"]);
    expect(header.querySelector(".back")).toBeNull();
  });

  test("the component has to know whether the page is an overlay", () => {
    expect(() => build("web", news)).toThrow("The header option `asOverlay` must not be empty!");
  });
});

test.each([
  ["ios", [null, { type: "menu-button right yq-icon" }], ".menu-button"],
  ["android", [{}], ".back"],
] as const)(
  "on %s the button of the navigation tells that something is unread",
  (platform, buttons, button) => {
    const header = build(platform, { ...news, withLogo: true, buttons: [...buttons] });
    // The listener for unread changes looks for the first `.page-header` of the document, so the
    // header has to stand in it, and that of the case before has to go.
    document.body.replaceChildren(header);
    // Gives undefined, not false, when the button is missing, so the first check fails then, too.
    const isMarked = () => header.querySelector(button)?.hasAttribute("data-unread");
    expect(isMarked()).toBe(false);
    UnreadMgr.refreshGlobalUnreadCount({ unreadMarker: { ref: "r", number: 3, present: true, label: "3" } });
    expect(isMarked()).toBe(true);
    // Without an argument the count is cleared, which also lets the next case start unmarked.
    UnreadMgr.refreshGlobalUnreadCount();
    expect(isMarked()).toBe(false);
  },
);
