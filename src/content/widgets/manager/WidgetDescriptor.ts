/** Reads a widget's placeholder in stored content. */
import { sanitize } from "../../../ui-kit/html/sanitize";
import type { WidgetConfig, WidgetOptions } from "./LegacyWidget";

export interface WidgetDescriptor {
  el: HTMLElement;
  /** The widget's id. */
  location: string;
  config: WidgetConfig;
  opts: WidgetOptions;
}

const settingPrefix = "data-widget-conf-";

/**
 * "data-widget-conf-root-id" becomes "root-id". Other attributes give undefined, which
 * describeWidget turns into an empty list so that flatMap leaves them out.
 */
export function _filterWidgetConfAttr({ name, value }: Pick<Attr, "name" | "value">) {
  return name.startsWith(settingPrefix) ? { name: name.slice(settingPrefix.length), value } : undefined;
}

export function describeWidget(el: HTMLElement, isEditor: boolean): WidgetDescriptor {
  const attribute = (name: string) => el.getAttribute(`data-widget-${name}`) ?? undefined;
  const attributes = Array.from(el.attributes);
  const settings = attributes.flatMap((entry) => _filterWidgetConfAttr(entry) ?? []);
  // config and opts share this one object, so a condition that is filled in later through one is
  // seen through the other.
  const visibility = { environment: {}, groups: { onlyif: attribute("visible-onlyif-groups") } };
  const title = sanitize(attribute("title"), "flat");
  const onCard = attribute("on-card") === "true";
  // The settings come first so that the facts below win: an attribute named
  // data-widget-conf-visibility can't replace the visibility that was worked out here.
  const config: WidgetConfig = {
    ...Object.fromEntries(settings.map(({ name, value }) => [name, value])),
    isEditor,
    innerHTML: el.innerHTML,
    outerHTML: el.outerHTML,
    attributes: Object.fromEntries(attributes.map(({ name, value }) => [name, value])),
    visibility,
    hasTitle: title !== "",
    onCard,
  };
  return {
    el,
    location: (attribute("src") ?? "").replace(/^internal:\/\//, ""),
    config,
    opts: { config, version: attribute("version"), visibility, title, onCard },
  };
}
