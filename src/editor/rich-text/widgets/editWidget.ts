/** Changes a widget that stands in the text. */
import { readWidgetValues } from "../../../content/widgets/placeholder";
import { DomUtil } from "../../../ui-kit/dom/DomUtil";
import { parseInert } from "../../../ui-kit/html/inertDocument";
import { storeBlocks } from "../stored/liveBlocks";
import type { Editor } from "../component/hugerte";
import { editableWidget } from "./editableWidget";
import { storeWidgets } from "../stored/storeWidgets";

/** `id` names one drawing of the widget. */
export function findWidget(editor: Editor, id = ""): HTMLElement | undefined {
  const wrappers = editor.getBody().querySelectorAll<HTMLElement>("[data-react-widget-id]");
  return [...wrappers].find((wrapper) => wrapper.dataset.reactWidgetId === id);
}

export async function editWidget(editor: Editor, wrapper: HTMLElement): Promise<void> {
  const widget = editableWidget(wrapper.dataset.reactSrc ?? "");
  const values = readWidgetValues(wrapper) ?? {};
  const widgetWrapperHTML = writeWrapper(editor, wrapper);
  const id = wrapper.dataset.reactWidgetId;
  await widget?.renderDialog(
    (placeholder) => {
      if (!DomUtil.isHTMLEqual(placeholder, widget.getCode(values, widgetWrapperHTML)))
        replaceWidget(editor, wrapper, placeholder);
    },
    () => {
      const shown = findWidget(editor, id);
      if (shown) editor.selection.select(shown);
    },
    values,
    { widgetWrapperHTML, isEdit: true },
  );
}

export function toggleCard(editor: Editor, wrapper: HTMLElement): void {
  const values = readWidgetValues(wrapper) ?? {};
  const widget = editableWidget(wrapper.dataset.reactSrc ?? "");
  const placeholder = widget?.getCode({ ...values, onCard: !values.onCard }, writeWrapper(editor, wrapper));
  if (placeholder) replaceWidget(editor, wrapper, placeholder);
}

function replaceWidget(editor: Editor, wrapper: HTMLElement, placeholder: string): void {
  const { selection, undoManager } = editor;
  const findPlaces = () => Array.from(editor.getBody().querySelectorAll("[data-widget-src]"));
  const others = findPlaces();
  undoManager.transact(() => {
    selection.select(wrapper);
    selection.setContent(placeholder);
    // It stays selected when it has been drawn.
    const place = findPlaces().find((added) => !others.includes(added));
    if (place) selection.select(place);
  });
}

/** The widget as it stands, with the blocks and widgets inside it in their stored forms. */
function writeWrapper(editor: Editor, wrapper: HTMLElement): string {
  const copy = parseInert(wrapper.outerHTML).firstElementChild as HTMLElement;
  storeBlocks(editor, copy);
  storeWidgets(copy, new Map());
  // What is stored otherwise than it is edited comes back to its stored form, too.
  return editor.dispatch("GetContent", {
    format: "html",
    get: true,
    getInner: false,
    content: copy.outerHTML,
  }).content;
}
