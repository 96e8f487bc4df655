/**
 * Parts of widgets and blocks that hold a few words: readers see nothing else there. Titles are one piece of text, so
 * that they can keep no formats of paragraphs.
 */
import type { Ui } from "hugerte";
import { parseInert } from "../../../ui-kit/html/inertDocument";
import type { Editor } from "../component/hugerte";
import { editabilityHolder, editedPart } from "../component/nodes";
import { toLines } from "../paste/cleanPaste";

export const titles = "[data-title], [data-heading], [data-panel-title]";
const labels = `${titles}, [data-description], [data-panel-description]`;

/** They are made of words. */
const texts = "p, h1, h2, h3, ul, ol, li, blockquote, div:not([class], [data-widget-src])";

export const paragraphCommands =
  /^(?:Justify\w+|Indent|Outdent|Insert(?:Un)?OrderedList|mceBlockQuote|mceToggleFormat|FormatBlock)$/i;
const paragraphControls =
  /^(?:heading\d|align(?:left|center|right|justify)|bullist|numlist|indent|outdent|blockquote)$/;
const letterFormats = /^(?:bold|italic|underline|strikethrough)$/i;

export const isInTitle = (editor: Editor) => editedPart(editor).matches(titles);

/** Where the caret stands among a few words, the widget or block that shows them: the content has to stand behind it. */
export function labelledObject(editor: Editor, content: HTMLElement): HTMLElement | undefined {
  const part = editedPart(editor);
  if (!part.matches(labels) || !part.parentElement) return undefined;
  const isMore = (element: Element) =>
    element.localName === "img" || (editor.dom.isBlock(element) && !element.matches(texts));
  const hasMore = [...content.querySelectorAll("*")].some(isMore);
  return hasMore ? editabilityHolder(editor, part.parentElement) : undefined;
}

export function keepTitlesPlain(editor: Editor): void {
  editor.on("BeforeExecCommand", (event) => {
    const isForLetters = letterFormats.test(String(event.value));
    if (paragraphCommands.test(event.command) && !isForLetters && isInTitle(editor)) event.preventDefault();
  });
  editor.on("BeforeSetContent", (event) => {
    if (!event.selection || event.set || !isInTitle(editor)) return;
    if ([...parseInert(event.content).children].some((element) => editor.dom.isBlock(element)))
      event.content = toLines(event.content);
  });
  // By now all controls are known, and none is drawn.
  editor.on(
    "SkinLoaded",
    () => {
      for (const [name, control] of Object.entries(editor.ui.registry.getAll().buttons))
        if (paragraphControls.test(name))
          leaveOutInTitles(editor, control as Ui.Toolbar.ToolbarToggleButtonSpec);
    },
    true,
  );
}

function leaveOutInTitles(editor: Editor, control: Ui.Toolbar.ToolbarToggleButtonSpec): void {
  const { onSetup } = control;
  control.onSetup = (toggle) => {
    const end = onSetup?.(toggle);
    const update = () => {
      if (isInTitle(editor)) toggle.setEnabled(false);
    };
    editor.on("NodeChange", update);
    return () => {
      editor.off("NodeChange", update);
      end?.(toggle);
    };
  };
}
