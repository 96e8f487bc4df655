/** Content blocks draw themselves in the frame of the edited text, and leave it in their stored form. */
import { contentBlockList } from "../../../content/blocks/ContentBlockList";
import { ContentBlockRegistry } from "../../../content/blocks/ContentBlockRegistry";
import type { BlockWindow } from "../../../content/blocks/base/BlockDefinition";
import type { ContentBlock } from "../../../content/blocks/base/ContentBlockElement";
import {
  ALLOW_ALIGN_CLASS,
  CONNECTED_CLASS,
  LOADING_ATTRIBUTE,
  NESTED_EDITABLES_CLASS,
  NON_EDITABLE_CLASS,
} from "../../../content/blocks/base/EditorBlockConstants";
import { applyElementConstructorAdapter } from "../../../content/blocks/prepareFrame";
import type { Editor } from "../component/hugerte";
import { renameElement } from "../../../ui-kit/html/renameElement";

const liveClasses = [CONNECTED_CLASS, NON_EDITABLE_CLASS, NESTED_EDITABLES_CLASS, ALLOW_ALIGN_CLASS];

/** Between commas. */
export const blockNames = (): string =>
  contentBlockList
    .getBlocks()
    .map(({ name }) => name)
    .join(",");

export function liveBlocks(editor: Editor): void {
  // The copy of a selected object, which the component keeps out of sight, is never drawn. Tables have none.
  editor.on("ObjectSelected", ({ targetClone }) => {
    const copy = targetClone as HTMLElement | undefined;
    for (const element of copy ? [copy, ...copy.querySelectorAll("*")] : [])
      element.removeAttribute(LOADING_ATTRIBUTE);
  });
  editor.on("PreInit", () => {
    // The component would turn autoplay="false" into autoplay="autoplay".
    const switches = editor.schema.getBoolAttrs();
    Object.keys(switches).forEach((name) => delete switches[name]);
    const win = editor.getWin() as BlockWindow;
    const registry = new ContentBlockRegistry(win);
    try {
      applyElementConstructorAdapter(win);
      registry.defineBlocks();
    } catch (error) {
      // The text can be edited all the same.
      console.error(error);
    }
    editor.on("remove", () => {
      // A frame that goes away tells its elements nothing. What has closed the field may still be at work.
      const blocks = blocksIn(editor.getBody()).filter((block) => block.matches(":defined"));
      setTimeout(() => {
        blocks.forEach((block) => block.unmount());
        registry.disposeBlocks();
      });
    });
  });
}

function blocksIn(root: ParentNode): ContentBlock[] {
  return Array.from(root.querySelectorAll<ContentBlock>(blockNames()));
}

/** The marks of the stored blocks whose code has come. */
export const drawnBlocks = (editor: Editor): string[] =>
  blocksIn(editor.getBody())
    .filter((block) => block.isInitRendered && !block.hasAttribute(LOADING_ATTRIBUTE))
    .flatMap(({ dataset }) => dataset.stored ?? []);

/** Where browsers join lines they copy elements, and such a copy of a block stays without life. */
function reviveBlocks(editor: Editor): void {
  const dead = editor.getBody().querySelectorAll(":not(:defined)");
  if (dead.length === 0) return;
  const { startContainer, startOffset, endContainer, endOffset } = editor.selection.getRng();
  dead.forEach((block) => renameElement(block, block.localName));
  const range = editor.dom.createRng();
  range.setStart(startContainer, startOffset);
  range.setEnd(endContainer, endOffset);
  editor.selection.setRng(range);
}

/** Turns the blocks of a copy of the edited text, or of a part of it, back into what is stored. */
export function storeBlocks(editor: Editor, copy: HTMLElement): void {
  reviveBlocks(editor);
  storeInside(copy, editor.getDoc());
}

/** From the outside in: a block knows which of the blocks in it are its content. */
function storeInside(copy: ParentNode, frame: Document): void {
  const blocks = blocksIn(copy);
  for (const block of blocks) {
    if (blocks.some((other) => other !== block && other.contains(block))) continue;
    // It has to be one of the frame's to know its stored form, but would come alive in there.
    const stored = toStoredForm(frame.importNode(block, true));
    block.replaceWith(...stored.map((node) => block.ownerDocument.importNode(node, true)));
  }
}

function toStoredForm(block: ContentBlock): Node[] {
  if (!block.toStoredForm) {
    // Inline blocks may turn into text.
    const holder = block.ownerDocument.createElement("div");
    holder.append(block);
    block.unmount();
    return [...holder.childNodes];
  }
  const stored = block.toStoredForm();
  // They say that the block is alive.
  stored.classList.remove(block.blockName, ...liveClasses);
  if (stored.classList.length === 0) stored.removeAttribute("class");
  stored.removeAttribute("contenteditable");
  stored.removeAttribute(LOADING_ATTRIBUTE);
  storeInside(stored, block.ownerDocument);
  return [stored];
}
