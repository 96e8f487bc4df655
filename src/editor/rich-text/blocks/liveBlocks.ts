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
import { renameElement } from "../component/renameElement";

const liveClasses = [CONNECTED_CLASS, NON_EDITABLE_CLASS, NESTED_EDITABLES_CLASS, ALLOW_ALIGN_CLASS];

/** Between commas. */
export const blockNames = (): string =>
  contentBlockList
    .getBlocks()
    .map(({ name }) => name)
    .join(",");

export function liveBlocks(editor: Editor): void {
  editor.on("PreInit", () => {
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
      const blocks = blocksIn(editor.getBody());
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

/** `copy` is a copy of the edited text, or of what is selected in it. */
export function storeBlocks(editor: Editor, copy: HTMLElement, isSelection: boolean): void {
  reviveBlocks(editor);
  const range = editor.selection.getRng();
  const live = blocksIn(editor.getBody()).filter((block) => !isSelection || range.intersectsNode(block));
  storeInside(copy, live);
}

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

/** The same for a copy of one element of the text. */
export const storeBlocksIn = (copy: HTMLElement, live: HTMLElement): void =>
  storeInside(copy, blocksIn(live));

/** The blocks of a copy stand in the same order as the live ones. */
function storeInside(copy: HTMLElement, live: ContentBlock[]): void {
  const outermost = (blocks: ContentBlock[]) =>
    blocks.filter((block) => !blocks.some((other) => other !== block && other.contains(block)));
  const copies = outermost(blocksIn(copy));
  outermost(live).forEach((block, index) => {
    // In the copy's document blocks stay what they are, while those of the frame would come alive there.
    const stored = toStoredForm(block).map((node) => copy.ownerDocument.importNode(node, true));
    copies[index]?.replaceWith(...stored);
  });
}

function toStoredForm(block: ContentBlock): Node[] {
  if (!block.toStoredForm) {
    // Inline blocks may turn into text.
    const holder = block.ownerDocument.createElement("div");
    holder.append(block.cloneNode(true));
    (holder.firstElementChild as ContentBlock).unmount();
    return [...holder.childNodes];
  }
  const stored = block.toStoredForm();
  // They say that the block is alive.
  stored.classList.remove(block.blockName, ...liveClasses);
  if (stored.classList.length === 0) stored.removeAttribute("class");
  stored.removeAttribute("contenteditable");
  stored.removeAttribute(LOADING_ATTRIBUTE);
  storeInside(stored, blocksIn(block));
  return [stored];
}
