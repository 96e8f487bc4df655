/**
 * What stored markup becomes for the editor component, and back: forms that it can show, change and keep. Around this,
 * `StoredMarkup` sees to it that what nobody changes comes back to the letter.
 */
import { changeHtml } from "../../../ui-kit/html/inertDocument";
import type { Editor } from "../component/hugerte";
import { addresses } from "./addresses";
import { attachmentMarkup } from "./attachmentMarkup";
import { carryAttributes, unloadAttributes } from "./carriedAttributes";
import { foreignMarkup } from "./foreignMarkup";
import { LiveWidgets } from "./LiveWidgets";
import { liveBlocks, storeBlocks } from "./liveBlocks";
import { olderMarkup } from "./olderMarkup";
import { ownMarks } from "./ownMarks";
import { unfinishedMarkup } from "./unfinishedMarkup";

/** Works on documents that are never shown. */
export interface MarkupConversion {
  /** Also for what is inserted and pasted, which is no whole text. */
  toEditor?(root: HTMLElement, isWholeText: boolean): void;
  /** Also for what is copied. */
  toStored?(root: HTMLElement, isCopied?: boolean): void;
}

export function convertMarkup(editor: Editor): void {
  /** In this order on the way in, and in the other one back. */
  const conversions: MarkupConversion[] = [
    // Before all that set marks themselves.
    ownMarks,
    // Before all that look for the app's own elements.
    olderMarkup,
    attachmentMarkup,
    unfinishedMarkup,
    foreignMarkup((name) => !!editor.schema.getElementRule(name)),
    addresses(editor),
    // Last, as it hides attributes from the others.
    { toEditor: carryAttributes },
  ];
  const bring = (event: {
    content: string;
    format?: string;
    paste?: boolean;
    set?: boolean;
    selection?: boolean;
  }) => {
    // What is pasted has been converted by the time it is inserted.
    if (event.format === "raw" || event.paste || !event.content) return;
    const isWholeText = event.set === true && !event.selection;
    event.content = changeHtml(event.content, (root) =>
      conversions.forEach((conversion) => conversion.toEditor?.(root, isWholeText)),
    );
  };
  editor.on("BeforeSetContent", bring);
  // Else the component would drop what it does not know before the other event. Whoever cleans a paste comes first.
  editor.on("PreInit", () => void editor.on("PastePreProcess", bring));
  unloadAttributes(editor);

  // In the text, blocks and widgets come to life. The component writes a copy of it, in which they take their stored form.
  liveBlocks(editor);
  const widgets = new LiveWidgets(editor);
  editor.on("PreProcess", ({ node }) => {
    const copy = node as HTMLElement;
    dropTraces(copy);
    storeBlocks(editor, copy);
    widgets.store(copy);
    carryAttributes(copy);
  });
  editor.on("GetContent", (event) => {
    if (event.format !== "html" || !event.content) return;
    event.content = changeHtml(event.content, (root) =>
      conversions.toReversed().forEach((conversion) => conversion.toStored?.(root, event.selection)),
    );
  });
}

/** Of a selection, and of a format that is chosen for letters which nobody has typed yet. */
function dropTraces(copy: HTMLElement): void {
  for (const element of copy.querySelectorAll("[data-mce-selected]"))
    element.removeAttribute("data-mce-selected");
  for (const caret of copy.querySelectorAll('[data-mce-type="format-caret"]'))
    if (!caret.textContent?.replaceAll("\ufeff", "")) caret.remove();
}
