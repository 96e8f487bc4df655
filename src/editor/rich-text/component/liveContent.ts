/** Widgets and content blocks are alive in the edited text, and leave it as they are stored. */
import { CONTENT_BLOCK_LOADING_PATTERN } from "../../../content/blocks/base/EditorBlockConstants";
import {
  contentWidgetIds,
  designWidgetPatterns,
  layoutWidgetIds,
  videoWidgetIds,
} from "../../../content/widgets/EditorWidgetTypes";
import { widgetSource } from "../../../content/widgets/placeholder";
import { escapeRegExp } from "../../../core/common/escapeRegExp";
import { blockNames, liveBlocks, storeBlocks } from "../blocks/liveBlocks";
import type { RichTextField } from "../RichTextField";
import { LiveWidgets } from "../widgets/LiveWidgets";
import type { Editor } from "./hugerte";

export function liveContent(editor: Editor, field: RichTextField): void {
  liveBlocks(editor);
  const widgets = new LiveWidgets(editor, field);
  editor.on("PreProcess", (event) => {
    const { node, selection = false } = event as typeof event & { selection?: boolean };
    const copy = node as HTMLElement;
    copy.querySelectorAll("[data-mce-selected]").forEach((element) => {
      element.removeAttribute("data-mce-selected");
    });
    storeBlocks(editor, copy, selection);
    widgets.store(copy);
  });

  // Undo must not lead back to a text that is half drawn.
  const unfinished = unfinishedPatterns();
  editor.on("BeforeAddUndo", (event) => {
    const { content, fragments } = event.level;
    const html = fragments?.join("") ?? content;
    if (unfinished.some((pattern) => pattern.test(html))) event.preventDefault();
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
