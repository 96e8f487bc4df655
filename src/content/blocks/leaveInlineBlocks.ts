import { contentBlockList } from "./ContentBlockList";

/** Where everybody writes, no block may open a page of its own: only those within the text come alive. */
export function leaveInlineBlocks(root: ParentNode): void {
  const others = contentBlockList.getBlocks().filter(({ blockLevel }) => blockLevel !== "inline");
  for (const block of root.querySelectorAll(others.map(({ name }) => name).join(","))) {
    block.replaceWith(...block.childNodes);
  }
}
