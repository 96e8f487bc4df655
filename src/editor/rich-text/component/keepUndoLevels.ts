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
import { parseInert } from "../../../ui-kit/html/inertDocument";
import type { RichTextField } from "../RichTextField";
import { blockNames } from "../stored/liveBlocks";
import type { Editor } from "./hugerte";
import { isElement } from "./nodes";
import { findChange } from "./undoInPlace";

export function keepUndoLevels(editor: Editor): void {
  const unfinished = unfinishedPatterns();
  const isUnfinished = (html: string) => unfinished.some((pattern) => pattern.test(html));
  editor.on("BeforeAddUndo", (event) => {
    const level = event.level as UndoLevel;
    const lastLevel = event.lastLevel as UndoLevel | undefined;
    // Frames make the component keep the parts of a text, which would come back without their marks.
    Object.assign(level, {
      type: "complete",
      content: level.fragments?.join("") ?? level.content,
      fragments: null,
    });
    // The first state counts in any case, as somebody may write before all is drawn. Undo has it drawn anew.
    if (!lastLevel) return;
    if (isUnfinished(level.content)) event.preventDefault();
    if (event.isDefaultPrevented() || lastLevel.content === level.content) return;
    const isEdited = (editor.options.get("richTextField") as RichTextField).isDirty();
    const isFirstDrawing = !isEdited && isUnfinished(lastLevel.content);
    if (!isFirstDrawing && !isStoredAlike(editor, lastLevel.content, level.content)) return;
    // A drawing that became a level would end the way back, and the way forward.
    lastLevel.content = level.content;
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

/** Only what differs is read, with the lines beside it, as a whole text takes its time. */
function isStoredAlike(editor: Editor, before: string, after: string): boolean {
  const [old, now] = [piecesOf(before), piecesOf(after)];
  const { start, ends } = findChange(old, now);
  const from = Math.max(0, start - 1);
  return (
    storedForm(editor, old.slice(from, ends[0] + 1)) === storedForm(editor, now.slice(from, ends[1] + 1))
  );
}

const piecesOf = (html: string): Node[] =>
  [...parseInert(html).childNodes].filter((node) => isElement(node) || node.textContent?.trim());

function storedForm(editor: Editor, nodes: Node[]): string {
  const part = parseInert("");
  part.append(...nodes);
  const args = { format: "html", get: true, getInner: true } as const;
  const content = editor.serializer.serialize(part, args);
  // Where the component breaks its lines is no difference.
  return editor.dispatch("GetContent", { ...args, content }).content.replaceAll("\n", "");
}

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
