/**
 * Strips beside elements that the caret cannot enter, where no line of text is: a click makes one there. They exist
 * only while the text is edited.
 */
import { i18n } from "../../../core/i18n/i18n";
import { createElement } from "../../../ui-kit/dom/createElement";
import type { Editor } from "../component/hugerte";
import { isElement } from "../component/nodes";
import { whenTextChanges } from "../component/whenTextChanges";
import "./helper-paragraphs.css";

type Direction = "previousElementSibling" | "nextElementSibling";

const marker = "data-helper-paragraph";
const candidate = `.mceNonEditable:not([${marker}])`;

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

export function applyHelperParagraphs(body: HTMLElement, isBlock: (node: Node) => boolean): void {
  body.querySelectorAll(`[${marker}]`).forEach((helper) => helper.remove());
  for (const element of body.querySelectorAll(candidate)) {
    const holder = element.parentElement?.closest("[contenteditable]");
    if (holder && holder !== body && holder.getAttribute("contenteditable") === "false") continue;
    if (isBogus(element) || !isBlock(element) || element.closest('[data-mce-bogus="all"]')) continue;
    for (const direction of ["previousElementSibling", "nextElementSibling"] as const)
      if (isHelperParagraphRequired(element, direction, isBlock)) insertHelperParagraph(element, direction);
  }
}

function isHelperParagraphRequired(
  element: Element,
  direction: Direction,
  isBlock: (node: Node) => boolean,
): boolean {
  const sibling = element[direction];
  if (hasTextBeside(element, direction)) return false;
  if (!sibling) return true;
  if (sibling.hasAttribute(marker)) return false;
  if (isBogus(sibling)) return isHelperParagraphRequired(sibling, direction, isBlock);
  return sibling.matches(candidate) && isBlock(sibling);
}

/** As in a list entry, whose words have no line of their own. */
function hasTextBeside(element: Element, direction: Direction): boolean {
  const next = direction === "nextElementSibling" ? "nextSibling" : "previousSibling";
  let node = element[next];
  while (node?.nodeType === Node.TEXT_NODE && !node.textContent?.trim()) node = node[next];
  return node?.nodeType === Node.TEXT_NODE;
}

/** The component's own marks stay beside the element. */
function insertHelperParagraph(element: Element, direction: Direction): void {
  const sibling = element[direction];
  if (sibling && isBogus(sibling) && !sibling.hasAttribute(marker)) insertHelperParagraph(sibling, direction);
  else if (direction === "previousElementSibling") element.before(createHelperParagraph());
  else element.after(createHelperParagraph());
}

const isBogus = (element: Element) => isElement(element) && element.dataset.mceBogus !== undefined;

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
