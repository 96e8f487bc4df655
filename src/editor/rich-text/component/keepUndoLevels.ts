/** Undo leads through the text as people changed it, whatever widgets and blocks draw in the meantime. */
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

const harmless = ["Undo", "Redo", "mceFocus"];

export function keepUndoLevels(editor: Editor): void {
  /** Nobody has changed anything since the last level. */
  let isUpToDate = true;
  editor.on("ClearUndos AddUndo Undo Redo", () => {
    isUpToDate = true;
  });
  editor.on("input SetContent drop", () => {
    isUpToDate = false;
  });
  editor.on("ExecCommand", ({ command }) => {
    isUpToDate &&= harmless.includes(command);
  });

  /** Blocks that come back may change at once: a hashtag that is none any more becomes text. */
  let isRestoring = false;
  editor.on("BeforeSetContent", ({ format }) => {
    if (format !== "raw") return;
    isRestoring = true;
    setTimeout(() => {
      isRestoring = false;
    });
  });

  const unfinished = unfinishedPatterns();
  editor.on("BeforeAddUndo", (event) => {
    const { level, lastLevel } = event;
    const { type, content, fragments } = level;
    const html = fragments?.join("") ?? content;
    if (unfinished.some((pattern) => pattern.test(html))) event.preventDefault();
    else if (lastLevel && (isRestoring || (isUpToDate && "isDrawing" in level))) {
      // A level of its own would end the way back, and the way forward.
      Object.assign(lastLevel, { type, content, fragments });
      event.preventDefault();
    }
  });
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
