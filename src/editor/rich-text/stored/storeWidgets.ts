/** Turns the widgets in a copy of the edited text back into their placeholders. */
import { restoreKeptWidgets } from "../../../content/widgets/manager/keptWidgets";
import { readWidgetValues } from "../../../content/widgets/placeholder";
import { parseInert } from "../../../ui-kit/html/inertDocument";
import { removeMarks } from "../component/nodes";
import { editableWidget } from "../widgets/editableWidget";

/**
 * By the marks of stored placeholders: what the widget writes as long as nobody has edited it, and the placeholder that
 * it then stands for.
 */
export type UntouchedWidgets = Map<string, { code: string; placeholder: string }>;

/** With the stored placeholders of a text that nobody has edited, their widgets are remembered as untouched. */
export function storeWidgets(
  root: HTMLElement,
  untouched: UntouchedWidgets,
  stored?: Map<string, string>,
): void {
  // Marks of the editor beside an inner widget are no part of what the outer one writes.
  removeMarks(root);
  // From the inside out: a widget reads its parts from its own markup.
  for (const wrapper of [...root.querySelectorAll<HTMLElement>("[data-react-src]")].toReversed()) {
    const values = readWidgetValues(wrapper);
    const widget = editableWidget(wrapper.dataset.reactSrc ?? "");
    // No widget has drawn it: it is part of the text.
    if (!values || !widget) continue;
    const code = widget.getCode(values, wrapper.outerHTML);
    const mark = values.attributes?.["data-stored"] ?? "";
    const placeholder = stored?.get(mark);
    if (placeholder && !untouched.has(mark)) untouched.set(mark, { code, placeholder });
    wrapper.replaceWith(...keepStored(code, untouched.get(mark)));
  }
  restoreKeptWidgets(root);
}

/** Widgets write their settings in a way of their own. As long as these are the same, the stored ones stay. */
function keepStored(code: string, untouched?: { code: string; placeholder: string }): ChildNode[] {
  const written = parseInert(code);
  const [element] = written.children;
  const before = parseInert(untouched?.code ?? "").firstElementChild;
  const placeholder = parseInert(untouched?.placeholder ?? "").firstElementChild;
  if (!element || !before || !placeholder) return [...written.childNodes];
  if (element.isEqualNode(before)) return [placeholder];
  if (!element.cloneNode().isEqualNode(before.cloneNode())) return [element];
  placeholder.replaceChildren(...element.childNodes);
  return [placeholder];
}
