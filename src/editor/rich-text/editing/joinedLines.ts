/** Where somebody joins two lines, browsers wrap the text into a style that means nothing. */
import type { MarkupConversion } from "../component/convertMarkup";
import type { Editor } from "../component/hugerte";

const property = "text-wrap-mode";

export const joinedLines: MarkupConversion = {
  toStored(root) {
    for (const element of root.querySelectorAll<HTMLElement>(`[style*="${property}"]`)) {
      element.style.removeProperty(property);
      if (!element.getAttribute("style")) element.removeAttribute("style");
      if (element.localName === "span" && !element.hasAttributes())
        element.replaceWith(...element.childNodes);
    }
  },
};

/**
 * What is typed over the end of a line joins it with the next. Browsers would keep the looks of both, or lose the rest
 * of the second.
 */
export function joinLines(editor: Editor): void {
  editor.on("beforeinput", ({ inputType }) => {
    const { dom, selection, undoManager } = editor;
    if (inputType !== "insertText" || selection.isCollapsed()) return;
    const { startContainer, endContainer } = selection.getRng();
    const [first, last] = [startContainer, endContainer].map((node) => dom.getParent(node, dom.isBlock));
    const isInTable = [first, last].some((block) => dom.getParent(block ?? null, "table"));
    if (first !== last && !isInTable) undoManager.ignore(() => editor.execCommand("Delete"));
  });
}
