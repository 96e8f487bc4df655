/** For unit tests: shows a stored widget as the editor does, and answers what saving writes. */
import { decodeValues } from "../config/WidgetValueCodec";
import { parseInert } from "../../ui-kit/html/inertDocument";
import type { EditableWidget, WidgetConfig, WidgetValues } from "./manager/LegacyWidget";
import { describeWidget } from "./manager/WidgetDescriptor";

type EditableClass = new (config?: WidgetConfig) => EditableWidget;

/**
 * Goes the whole way of an edit: the stored HTML becomes a config, a widget in the editor's form
 * and encoded values, and getCode makes HTML of them again.
 */
export function saveUnchanged(Widget: EditableClass, stored: string): string {
  const { config, opts } = describeWidget(parseInert(stored).firstElementChild as HTMLElement, true);
  const widget = new Widget(config);
  const wrapper = document.createElement("div");
  wrapper.append(widget.getWidget() as HTMLElement);
  const values = decodeValues(widget.getWrapperAttributes?.(opts)?.["data-react-values"] ?? "");
  // A fresh instance without a config writes the result, so it can draw only on the decoded values
  // and the wrapper's HTML, not on what the first one remembers.
  return new Widget().getCode(values as WidgetValues, wrapper.outerHTML);
}
