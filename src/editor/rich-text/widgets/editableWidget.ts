/** The widget classes, of which the editor keeps an instance each: for its dialog and for what is stored. */
import type { EditableWidget, WidgetConfig } from "../../../content/widgets/manager/LegacyWidget";
// Comes with the editor, so that the dialogs of widgets open at once.
import "../../../content/widgets/openWidgetDialog";
import { widgetDefinitions } from "../../../content/widgets/widgetDefinitions";
import { widgetDirectory } from "../../../content/widgets/widgetDirectory";

type EditableClass = new (config?: WidgetConfig) => EditableWidget;

const widgets = new Map<string, EditableWidget>();

/** A stored text can name anything as its widget. */
const isKnown = (id: string) => Object.hasOwn(widgetDefinitions, id);

/** Present once the widget's code has been loaded, as it is for every widget in a text. */
export function editableWidget(id: string): EditableWidget | undefined {
  if (!isKnown(id)) return undefined;
  let place: unknown = globalThis;
  for (const name of id.split(".")) place = (place as Record<string, unknown> | undefined)?.[name];
  if (!widgets.has(id) && typeof place === "function") widgets.set(id, new (place as EditableClass)());
  return widgets.get(id);
}

/** Nothing for a widget that this app does not have. */
export async function loadEditableWidget(id: string): Promise<EditableWidget | undefined> {
  if (!isKnown(id)) return undefined;
  await widgetDirectory(`./${id}`);
  return editableWidget(id);
}
