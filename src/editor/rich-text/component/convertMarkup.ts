/** Stored markup has forms that cannot be edited as they are. Conversions work on documents that are never shown. */
import { changeHtml } from "../../../ui-kit/html/inertDocument";
import type { Editor } from "./hugerte";

export interface MarkupConversion {
  /** Also for what is inserted and pasted, which is no whole text. */
  toEditor?(root: HTMLElement, isWholeText: boolean): void;
  /** Also for what is copied. */
  toStored?(root: HTMLElement): void;
}

export function convertMarkup(editor: Editor, conversions: MarkupConversion[]): void {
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
  editor.on("GetContent", (event) => {
    if (event.format !== "html" || !event.content) return;
    event.content = changeHtml(event.content, (root) =>
      conversions.toReversed().forEach((conversion) => conversion.toStored?.(root)),
    );
  });
}
