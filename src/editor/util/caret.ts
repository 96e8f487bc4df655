/** Keeps in sight what is written in the rich-text editor, and marks where. */
import { authMgr } from "../../core/session/authMgr";
import { scrollToPosition } from "../../ui-kit/dom/scrolling";
import type { Editor } from "../rich-text/component/hugerte";

/** In px, above and below. */
const roomAroundNode = 100;

/** Of the editor's toolbar, which stays at the top. */
export const computeToolbarHeight = (): number =>
  document.querySelector<HTMLElement>(".tox-editor-header")?.offsetHeight ?? 0;

export function scrollToSelection(editor: Editor, alignTop = false): void {
  scrollToNode(editor.iframeElement, editor.selection.getNode(), alignTop);
}

export function scrollToNode(frame?: HTMLElement | null, node?: Node | null, alignTop = false): void {
  const scroller = authMgr.isAdminPanel() ? window : document.querySelector<HTMLElement>(".editor-dialog");
  const element = beside(node);
  if (!scroller || !frame || !element || element.nodeName === "BODY") return;
  const range = element.ownerDocument?.createRange();
  range?.selectNode(element);
  const { top = 0, bottom = 0 } = range?.getBoundingClientRect() ?? {};
  const start = frame.getBoundingClientRect().top;
  const way = wayToNode(start + top, start + bottom, computeToolbarHeight(), window.innerHeight, alignTop);
  const position = scroller === window ? window.scrollY : (scroller as HTMLElement).scrollTop;
  if (way !== 0) scrollToPosition(scroller, position + way);
}

/** How far to scroll; 0 for what is in sight, and for what fills it anyway. */
export function wayToNode(
  top: number,
  bottom: number,
  toolbarHeight: number,
  height: number,
  alignTop = false,
): number {
  const isAbove = top < toolbarHeight;
  const isBelow = bottom > height;
  if (isAbove === isBelow) return 0;
  const toBottom = bottom - height + roomAroundNode;
  const toTop = top - toolbarHeight - roomAroundNode;
  if (isAbove) return Math.min(0, Math.max(toBottom, toTop));
  return alignTop ? toTop : Math.max(0, Math.min(toBottom, toTop));
}

/** A marker of the caret stands for what it stands beside. */
function beside(node?: Node | null): Node | null | undefined {
  const side = (node as Element | null | undefined)?.getAttribute?.("data-mce-caret");
  if (!side) return node;
  return side === "before" ? node?.nextSibling : node?.previousSibling;
}

/** Its marks never leave the editor. */
export function createBookmark(editor: Editor) {
  const bookmark = editor.selection.getBookmark();
  if ("id" in bookmark) {
    const marks = editor.getDoc().querySelectorAll(`[data-mce-type="bookmark"][id^="${bookmark.id}"]`);
    for (const mark of marks) mark.setAttribute("data-mce-bogus", "all");
  }
  return bookmark;
}

type UndoLevel = { type: "fragmented"; fragments: string[] } | { type: "complete"; content: string };

export function getUndoLevelContent(level?: UndoLevel | null): string {
  if (!level) return "";
  return level.type === "fragmented" ? level.fragments.join("") : level.content;
}
