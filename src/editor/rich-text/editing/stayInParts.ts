/** The component looks for the beginning and the end of a line outside a part of a widget that has no line yet. */
import type { Editor } from "../component/hugerte";
import { isInEmptyPart } from "../component/nodes";

export function stayInParts(editor: Editor): void {
  editor.on("keydown", (event) => {
    const isForLine = /^(?:Home|End)$/.test(event.key) && !event.ctrlKey && !event.metaKey;
    if (isForLine && isInEmptyPart(editor)) event.preventDefault();
  });
}
