/**
 * What a text shows, in its order. All words of the walk are Greek, which tells them from those of the interface and of
 * the widgets' own drawings; pictures and rules count as a letter each.
 */
import type { Page } from "@playwright/test";

export interface Shown {
  letters: string;
  /** For each letter the line or part that holds it; -1 where nobody writes. */
  parts: number[];
  /** How many letters stand before the beginning and the end of what is selected; nothing for a selected widget. */
  selection?: [from: number, to: number];
  /** Whether the keyboard writes there. */
  hasFocus: boolean;
  /** The line or part that holds the caret. */
  caretPart: number;
  isInTable: boolean;
  isInList: boolean;
  /** In a heading or label, how many there are up to the end of its widget. */
  endOfWidget?: number;
  /** What cannot be written in although its like could be, or the other way round, and widgets that never came. */
  faults: string[];
}

/** Runs in the page. */
function readLetters(root: HTMLElement): { node: Node; offset: number; letter: string }[] {
  const found: { node: Node; offset: number; letter: string }[] = [];
  const hidden = `[data-mce-bogus="all"], .mce-offscreen-selection, [data-helper-paragraph], [role="toolbar"]`;
  const read = (node: Node) => {
    if (node.nodeType === 3) {
      for (const { 0: letter, index } of (node.textContent ?? "").matchAll(/[\u0370-\u03ff]/g))
        found.push({ node, offset: index, letter });
      return;
    }
    if (node.nodeType !== 1) return;
    const element = node as HTMLElement;
    if (element.matches(hidden)) return;
    if (element.localName === "hr") found.push({ node, offset: 0, letter: "―" });
    else if (element.localName === "img" && element.getAttribute("src")?.includes("/upload"))
      found.push({ node, offset: 0, letter: "▣" });
    else element.childNodes.forEach(read);
  };
  read(root);
  return found;
}

/** Where widgets keep texts that are written in place. */
const openParts = [
  ".ui-commons__section__column",
  ".ui-commons__static_content__content_wrapper",
  "[data-heading]",
  "[data-description]",
  "[data-panel-title]",
  "[data-panel-description]",
  "[data-panel] > [data-title]",
  "[data-panel] > [data-content]",
].join(", ");

/** Those of them that hold a few words: a block that is inserted there comes behind the widget. */
const labels =
  "[data-heading], [data-description], [data-panel-title], [data-panel-description], [data-panel] > [data-title]";

const closedKinds =
  "infobox-block, button-block, file-list-block, .picture-gallery, [data-react-src$=QuickLinks]";

interface WalkWindow extends Window {
  readLetters: typeof readLetters;
  hugerte: typeof import("hugerte").default;
}

/** The functions above, for those that run in the page. */
export const helpers = `window.readLetters = ${readLetters.toString()}`;

/** What the editor shows. */
export const readEditor = (page: Page): Promise<Shown> =>
  page.evaluate(
    ({ openParts, labels, closedKinds }) => {
      const { readLetters, hugerte } = window as unknown as WalkWindow;
      const editor = hugerte.get()[0]!;
      const body = editor.getBody();
      const letters = readLetters(body);
      const faults: string[] = [];
      const holders: Element[] = [];
      const partOf = (node: Node) => {
        const element = (node.nodeType === 1 ? node : node.parentElement) as HTMLElement;
        if (element.closest(closedKinds)) return -1;
        const holder = element.closest("td, th, li, [contenteditable]")!;
        if (!holders.includes(holder)) holders.push(holder);
        return holders.indexOf(holder);
      };
      const name = (element: Element) => element.outerHTML.slice(0, 120);
      for (const { node } of letters) {
        const element = node.parentElement!;
        const isClosed = element.closest(closedKinds) !== null;
        if (element.isContentEditable === isClosed)
          faults.push(`${isClosed ? "open" : "closed"}: "${element.textContent}" in ${name(element)}`);
      }
      for (const part of body.querySelectorAll<HTMLElement>(openParts))
        if (!part.isContentEditable && !part.closest(".mce-offscreen-selection"))
          faults.push(`closed: ${name(part)}`);
      for (const part of body.querySelectorAll("[style*=font-size], [style*=text-wrap-mode]"))
        if (!part.closest(".mceNonEditable, [data-mce-bogus]"))
          faults.push(`styled by the browser: ${name(part)}`);
      for (const place of body.querySelectorAll(`[data-widget-src^="internal"]`))
        faults.push(`never drawn: ${name(place)}`);
      const range = editor.selection.getRng();
      const selected = body.querySelector("[data-mce-selected]:not(table, td, th, img)");
      const from = letters.filter(({ node, offset }) => range.comparePoint(node, offset) < 0).length;
      const to = letters.filter(({ node, offset }) => {
        const isBehindLetter = node.nodeType === 3 && node === range.endContainer;
        return isBehindLetter ? offset < range.endOffset : range.comparePoint(node, offset) <= 0;
      }).length;
      const widget = editor.selection.getNode().closest(labels)?.closest(".mceNonEditable");
      const isInWidget = ({ node }: { node: Node }) => widget?.contains(node) === true;
      return {
        letters: letters.map(({ letter }) => letter).join(""),
        parts: letters.map(({ node }) => partOf(node)),
        hasFocus: document.activeElement === editor.iframeElement,
        isInTable: editor.dom.getParent(range.startContainer, "table") !== null,
        isInList: editor.dom.getParent(range.startContainer, "li") !== null,
        caretPart: partOf(range.startContainer),
        selection:
          selected || partOf(range.startContainer) < 0 ? undefined : [from, range.collapsed ? from : to],
        endOfWidget: widget ? letters.findLastIndex(isInWidget) + 1 : undefined,
        faults: [...new Set(faults)],
      };
    },
    { openParts, labels, closedKinds },
  );

/** Where a letter of the editor stands on the screen; the point lies in its first half. */
export async function findLetter(page: Page, index: number): Promise<{ x: number; y: number }> {
  const { x, y } = await page.evaluate((index) => {
    const { readLetters, hugerte } = window as unknown as WalkWindow;
    const editor = hugerte.get()[0]!;
    const { node, offset } = readLetters(editor.getBody())[index]!;
    const range = editor.getDoc().createRange();
    if (node.nodeType === 1) range.selectNode(node);
    else {
      range.setStart(node, offset);
      range.setEnd(node, offset + 1);
    }
    // The element that holds it may be higher than the screen.
    const mark = editor.getDoc().createElement("i");
    mark.style.cssText = `position: absolute; top: ${range.getBoundingClientRect().top}px`;
    editor.getDoc().documentElement.append(mark);
    mark.scrollIntoView({ block: "center" });
    mark.remove();
    const { left, top, width, height } = range.getBoundingClientRect();
    const frame = editor.iframeElement!.getBoundingClientRect();
    return { x: frame.left + left + width / 4, y: frame.top + top + height / 2 };
  }, index);
  return { x, y };
}

/**
 * Where a widget can be taken hold of, beside its texts and buttons, and which letters it has, unless another one has
 * them, too. With the name of one of its own buttons also where that is.
 */
export const findWidget = (page: Page, pick: number | string, buttonName = "") =>
  page.evaluate(
    ({ pick, buttonName }) => {
      const { readLetters, hugerte } = window as unknown as WalkWindow;
      const editor = hugerte.get()[0]!;
      const body = editor.getBody();
      const widgets = [
        ...body.querySelectorAll<HTMLElement>("[data-react-src], .connected.mceNonEditable"),
      ].filter((element) => !element.closest(".mce-offscreen-selection"));
      const named = (name: string) => widgets.findLast((one) => lettersOf(one).includes(name));
      const lettersOf = (one: HTMLElement) =>
        readLetters(one)
          .map(({ letter }) => letter)
          .join("");
      const widget = typeof pick === "string" ? named(pick) : widgets[Math.floor(pick * widgets.length)];
      if (!widget) return undefined;
      const name = named(lettersOf(widget)) === widget ? lettersOf(widget) : undefined;
      const buttons = [...widget.querySelectorAll(`button[aria-label="${buttonName}"]`)];
      const own = buttons.find((button) => widgets.findLast((other) => other.contains(button)) === widget);
      (own ?? widget).scrollIntoView({ block: "center" });
      const { left, top, width, height } = widget.getBoundingClientRect();
      const frame = editor.iframeElement!.getBoundingClientRect();
      const isInside = ({ node }: { node: Node }) => widget.contains(node);
      const letters = readLetters(body);
      const from = Math.max(0, letters.findIndex(isInside));
      const to = letters.findLastIndex(isInside) + 1;
      const place = own?.getBoundingClientRect();
      const button = place && {
        x: frame.left + place.left + place.width / 2,
        y: frame.top + place.top + place.height / 2,
      };
      for (let y = 3; y < height; y += 3)
        for (const x of [3, width / 2, width - 3]) {
          const there = editor.getDoc().elementFromPoint(left + x, top + y);
          const isRim = there?.closest("[contenteditable]") === widget && !there.closest("button, a");
          const point = { x: frame.left + left + x, y: frame.top + top + y };
          // High widgets reach beyond the screen.
          const isSeen = document.elementFromPoint(point.x, point.y) === editor.iframeElement;
          if (isRim && isSeen) return { ...point, name, from, to, button };
        }
      return undefined;
    },
    { pick, buttonName },
  );

/** What readers see of the stored text, with all panels open. */
export const readReader = (page: Page): Promise<string> =>
  page.evaluate(() => {
    const text = document.querySelector<HTMLElement>("section.rich-text");
    if (!text) return "";
    text
      .querySelectorAll<HTMLElement>(`.accordion-panel-header [aria-expanded="false"]`)
      .forEach((button) => {
        button.click();
      });
    return (window as unknown as WalkWindow)
      .readLetters(text)
      .filter(({ node }) => (node.nodeType === 1 ? (node as Element) : node.parentElement!).checkVisibility())
      .map(({ letter }) => letter)
      .join("");
  });
