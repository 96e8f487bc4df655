/** Loads a widget's code by "./" and its id, with or without the name ending of a code file. */
import { type WidgetDefinition, widgetDefinitions } from "./widgetDefinitions";

export async function widgetDirectory(entry: string): Promise<{ default: unknown }> {
  const id = entry.replace(/^\.\//, "").replace(/\.js$/, "");
  const widgets: Record<string, WidgetDefinition> = widgetDefinitions;
  const { load } = (Object.hasOwn(widgets, id) && widgets[id]) || {};
  if (!load) throw new Error(`There is no widget "${entry}".`);
  return load();
}
