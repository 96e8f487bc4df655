/** Writes the placeholders under which widgets stand in stored content, and their form in the editor. */
import { removeNoneValues } from "../../core/common/objects";
import { parseInert } from "../../ui-kit/html/inertDocument";
import { sanitize } from "../../ui-kit/html/sanitize";
import { decodeValues, encodeValues } from "../config/WidgetValueCodec";
import type { WidgetValues } from "./manager/LegacyWidget";

export const widgetSource = (id: string): string => `internal://${id}`;

/** "quillmere.content.widgets.NewsFeed" is a "NewsFeed". */
export const extractWidgetType = (id: string): string => id.slice(id.lastIndexOf(".") + 1);

type Attributes = Record<string, string | number | boolean | null | undefined>;

/** The attributes that every placeholder has. */
export function buildWidgetAttributes(
  id: string,
  { widgetTitle, onCard, groupVisibility, deviceVisibility }: WidgetValues = {},
): Attributes {
  return {
    "data-widget-src": widgetSource(id),
    "data-widget-type": extractWidgetType(id),
    "data-widget-title": sanitize(widgetTitle ?? "", "flat"),
    "data-widget-on-card": onCard,
    "data-widget-visible-onlyif-groups": groupVisibility,
    "data-widget-conf-device-visibility": deviceVisibility,
  };
}

/** An element's markup. Null or undefined leaves an attribute out, the empty text leaves it empty. */
export function writeElement(attributes: Attributes, innerHTML = ""): string {
  const element = parseInert(innerHTML);
  for (const [name, value] of Object.entries(removeNoneValues(attributes))) {
    element.setAttribute(name, String(value));
  }
  return element.outerHTML;
}

/** The markup of a placeholder. What the old one had stays, unless the widget now has another value for it, or none. */
export const writePlaceholder = (
  id: string,
  values: WidgetValues,
  settings: Attributes,
  innerHTML?: string,
): string =>
  writeElement({ ...values.attributes, ...buildWidgetAttributes(id, values), ...settings }, innerHTML);

export const encodeWidgetValues: (values: WidgetValues) => string = encodeValues;

/** The values of a widget that stands in the editor. */
export function readWidgetValues(wrapper: Element): WidgetValues | null {
  const values = decodeValues(wrapper.getAttribute("data-react-values") ?? "");
  return typeof values === "object" ? values : null;
}
