import { razo } from "../../../core/razo";
import { extractWidgetType } from "../placeholder";
import type { WidgetClass } from "./LegacyWidget";

/** Enters a widget's class under its id. Usage reports count widgets by class name, which a build would shorten. */
export function registerWidget(id: string, widget: WidgetClass): void {
  Object.defineProperty(widget, "name", { value: extractWidgetType(id) });
  razo.setModule(id, widget);
}
