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
    if (unfinished.some((pattern) => pattern.test(html))) event.preventDefault();
    if (event.isDefaultPrevented() || (lastLevel && htmlOf(lastLevel) === html)) return;
    // Where the component breaks its lines is no difference.
    const text = editor.getContent().replaceAll("\n", "");
    texts.set(level, text);
    if (!lastLevel || texts.get(lastLevel) !== text) return;
    // A drawing that became a level would end the way back, and the way forward.
    const { type, content, fragments } = level;
    Object.assign(lastLevel, { type, content, fragments });
    event.preventDefault();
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
