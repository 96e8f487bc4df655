/**
 * Strips beside tables and objects, where no line of text is: a click makes one there. They exist only
 * while the text is edited.
 */
import { i18n } from "../../../core/i18n/i18n";
import { createElement } from "../../../ui-kit/dom/createElement";
import type { Editor } from "../component/hugerte";
import { isClosed, isElement, isSilent, mark } from "../component/nodes";
import { whenTextChanges } from "../component/whenTextChanges";
import "./helper-paragraphs.css";
import { type Direction, isWrapper, withWrappers } from "./wrappers";

const marker = "data-helper-paragraph";
const candidate = `:is(.mceNonEditable, table):not([${marker}])`;

export function helperParagraphs(editor: Editor): void {
  whenTextChanges(editor, () => applyHelperParagraphs(editor.getBody(), editor.dom.isBlock));
  editor.on("click", (event) => {
    const helper = (event.target as Element).closest(`[${marker}]`);
    if (!helper) return;
    editor.undoManager.transact(() => {
      const line = editor.dom.create("p", {}, "<br>");
      helper.replaceWith(line);
      editor.selection.setCursorLocation(line, 0);
    });
    editor.focus();
  });
}

/** What stands right stays: when all is selected, browsers forget it as soon as the first or last element changes. */
export function applyHelperParagraphs(body: HTMLElement, isBlock: (node: Node) => boolean): void {
  const outdated = new Set(body.querySelectorAll(`[${marker}]`));
  for (const element of body.querySelectorAll<HTMLElement>(candidate)) {
    const holder = element.parentElement?.closest("[contenteditable]");
    if (holder !== body && isClosed(holder)) continue;
    if (!isBlock(element) || element.closest(mark)) continue;
    for (const direction of ["previousSibling", "nextSibling"] as const) {
      const helper = findHelperParagraph(element, direction, isBlock);
      if (helper) outdated.delete(helper);
    }
  }
  outdated.forEach((helper) => helper.remove());
}

/** Nothing where a line of text is, or words as in the entry of a list. */
function findHelperParagraph(
  element: HTMLElement,
  direction: Direction,
  isBlock: (node: Node) => boolean,
): HTMLElement | undefined {
  // The component's own marks stay beside the element.
  let last = withWrappers(element, direction);
  let helper: HTMLElement | undefined;
  let next = last[direction];
  while (next && isSilent(next)) {
    if (isElement(next)) {
      last = next;
      if (next.hasAttribute(marker)) helper ??= next;
    }
    next = next[direction];
  }
  if (next && !needsLine(next, isBlock, direction === "nextSibling" ? "firstChild" : "lastChild"))
    return undefined;
  if (!helper) {
    helper = createHelperParagraph();
    if (direction === "previousSibling") last.before(helper);
    else last.after(helper);
  }
  return helper;
}

/** What ends or begins a text where nobody could write on. */
export function findClosedEnd(
  text: HTMLElement,
  isBlock: (node: Node) => boolean,
  end: "firstChild" | "lastChild" = "lastChild",
): HTMLElement | undefined {
  let node = text[end];
  while (node && isSilent(node)) node = end === "lastChild" ? node.previousSibling : node.nextSibling;
  return node && needsLine(node, isBlock, end) ? node : undefined;
}

/** At this end of the node. */
function needsLine(
  node: Node,
  isBlock: (node: Node) => boolean,
  end: "firstChild" | "lastChild",
): node is HTMLElement {
  if (isWrapper(node)) return findClosedEnd(node, isBlock, end) !== undefined;
  return isElement(node) && node.matches(candidate) && isBlock(node);
}

function createHelperParagraph(): HTMLElement {
  const icon = createElement("span", "quillmere-icon", "+");
  icon.ariaHidden = "true";
  const text = createElement("span", "", i18n.get("editor.field.rich-text.plugin.helper-paragraphs.add"));
  const line = () => createElement("hr", "helper-paragraph-line");
  const label = createElement("div", "helper-paragraph-label", icon, text);
  const helper = createElement("div", "mceNonEditable", line(), label, line());
  helper.setAttribute(marker, "");
  helper.dataset.mceBogus = "all";
  helper.contentEditable = "false";
  return helper;
}
