import { LOADING_ATTRIBUTE } from "../../../content/blocks/base/EditorBlockConstants";
import { editorWidgetSelector } from "../../../content/widgets/EditorWidgetTypes";
import { wait } from "../../../core/common/debounce";
import type { Editor } from "./hugerte";

/** In ms. Whoever wants to write does not wait for a slow widget. */
const patience = 1000;

/** Ends once all widgets and blocks of the text look as they will. */
export async function whenDrawn(editor: Editor): Promise<void> {
  const unfinished = `[${LOADING_ATTRIBUTE}], ${editorWidgetSelector()}`;
  const end = performance.now() + patience;
  while (!editor.removed && editor.getBody().querySelector(unfinished) && performance.now() < end)
    await wait(20);
}
