/**
 * What can be edited inside a widget is a text of its own. Whatever has no place in the line of the caret makes the
 * component parse anew all that it takes for the same text, and what has been drawn there does not come through that.
 */
import { aroundInsertion } from "../component/aroundInsertion";
import type { Editor } from "../component/hugerte";
import { closed, editedPart, isElement } from "../component/nodes";

export function insertIntoParts(editor: Editor): void {
  aroundInsertion(editor, () => {
    const part = editedPart(editor);
    const bringBack = keepDrawings(editor, part);
    editor.getBody = () => part;
    return () => {
      Reflect.deleteProperty(editor, "getBody");
      bringBack();
      selectAnew(editor, part);
      enterText(editor);
    };
  });
}

/** The copy of a selected element has its place behind the whole text. */
function selectAnew(editor: Editor, part: HTMLElement): void {
  const copy = part.querySelector(":scope > .mce-offscreen-selection");
  if (!copy || part === editor.getBody()) return;
  const selected = editor.selection.getNode();
  copy.remove();
  editor.selection.select(selected);
}

/** Lists take a caret between two elements for one at their start. */
function enterText({ selection }: Editor): void {
  const { collapsed, startContainer, startOffset } = selection.getRng();
  const next = startContainer.childNodes[startOffset];
  if (collapsed && next?.nodeType === Node.TEXT_NODE) selection.setCursorLocation(next, 0);
}

/** The widgets and blocks around the caret wait outside. */
function keepDrawings(editor: Editor, part: HTMLElement): () => void {
  let around: Node | null = editor.selection.getRng().startContainer;
  while (around && around !== part && around.parentNode !== part) around = around.parentNode;
  if (!isElement(around) || around === part) return () => {};
  const places = Array.from(around.querySelectorAll<HTMLElement>(closed))
    .filter(
      (drawn) => editor.dom.isBlock(drawn) && drawn.parentElement?.closest("[contenteditable]") === part,
    )
    .map((drawn, index) => {
      const place = editor.dom.create("div", { class: "mceNonEditable", "data-drawn": index }, "&nbsp;");
      place.contentEditable = "false";
      drawn.before(place);
      drawn.remove();
      return drawn;
    });
  return () =>
    places.forEach((drawn, index) => part.querySelector(`[data-drawn="${index}"]`)?.replaceWith(drawn));
}
