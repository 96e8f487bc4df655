/** Undo leads through the text as it would be stored, whatever widgets and blocks draw in the meantime. */
import { CONTENT_BLOCK_LOADING_PATTERN } from "../../../content/blocks/base/EditorBlockConstants";
import {
  contentWidgetIds,
  designWidgetPatterns,
  layoutWidgetIds,
  videoWidgetIds,
} from "../../../content/widgets/EditorWidgetTypes";
import { widgetSource } from "../../../content/widgets/placeholder";
import { escapeRegExp } from "../../../core/common/escapeRegExp";
import type { RichTextField } from "../RichTextField";
import { blockNames } from "../blocks/liveBlocks";
import type { Editor } from "./hugerte";

export function keepUndoLevels(editor: Editor): void {
  const unfinished = unfinishedPatterns();
  /** What would be stored of each level. */
  const texts = new WeakMap<UndoLevel, string>();
  editor.on("BeforeAddUndo", (event) => {
    const level = event.level as UndoLevel;
    const lastLevel = event.lastLevel as UndoLevel | undefined;
    const html = htmlOf(level);
    const isUnfinished = (text: string) => unfinished.some((pattern) => pattern.test(text));
    // The first state counts in any case, as somebody may write before all is drawn. Undo has it drawn anew.
    if (lastLevel && isUnfinished(html)) event.preventDefault();
    if (event.isDefaultPrevented() || (lastLevel && htmlOf(lastLevel) === html)) return;
    // Where the component breaks its lines is no difference.
    const text = editor.getContent().replaceAll("\n", "");
    texts.set(level, text);
    if (!lastLevel) return;
    const isEdited = (editor.options.get("richTextField") as RichTextField).isDirty();
    const isFirstDrawing = !isEdited && isUnfinished(htmlOf(lastLevel));
    if (!isFirstDrawing && texts.get(lastLevel) !== text) return;
    // A drawing that became a level would end the way back, and the way forward.
    const { type, content, fragments } = level;
    Object.assign(lastLevel, { type, content, fragments });
    texts.set(lastLevel, text);
    event.preventDefault();
  });
  // The component counts on a key, which dictation and the windows for emojis don't press.
  editor.on("input", ({ inputType }) => {
    if (inputType === "insertText" && !editor.undoManager.typing) editor.undoManager.add();
  });
}

interface UndoLevel {
  type: string;
  content: string;
  fragments: string[] | null;
}

const htmlOf = ({ content, fragments }: UndoLevel) => fragments?.join("") ?? content;

function unfinishedPatterns(): RegExp[] {
  const ids = [...contentWidgetIds(), ...layoutWidgetIds(), ...videoWidgetIds()];
  const placeholders = ids.map((id) => escapeRegExp(`data-widget-src="${widgetSource(id)}"`)).join("|");
  const blocks = blockNames().replaceAll(",", "|");
  return [
    new RegExp(placeholders),
    ...designWidgetPatterns(),
    CONTENT_BLOCK_LOADING_PATTERN,
    new RegExp(`<(?:${blocks})(?![^>]*class="[^"]*connected)[\\s>]`),
  ];
}
