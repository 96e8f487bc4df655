/** Widgets that editors see as they are stored: a copy of the placeholder, with the widget's menu. */
import type { ReactNode } from "react";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { createElement } from "../../ui-kit/dom/createElement";
import { renderInto } from "../../ui-kit/dom/renderToFragment";
import { parseInert } from "../../ui-kit/html/inertDocument";
import type { SafeHtml } from "../../ui-kit/html/sanitize";
import { Html } from "../../ui-kit/html/writeHtml";
import type { DialogOptions, WidgetConfig } from "./manager/LegacyWidget";
import { renderWidgetOverlayMenu } from "./overlay-menu/renderWidgetOverlayMenu";
import { extractWidgetType } from "./placeholder";

/** Widgets of the first design stay as they are, unless the tenant migrates them. */
export const isEditable = ({ design }: WidgetConfig): boolean =>
  design === "2" || FlagMgr.has(FeatureFlag.ENABLE_WIDGET_MIGRATION);

/** What is stored when a dialog is confirmed. */
export const designOf = (stored: { design?: string } | undefined, { isEdit }: DialogOptions) =>
  isEdit && FlagMgr.has(FeatureFlag.ENABLE_WIDGET_MIGRATION) ? stored?.design : "2";

/** The stored placeholder, in a form that no widget manager takes for one. */
export function copyPlaceholder(widgetId: string, config: WidgetConfig): SafeHtml {
  const place = parseInert(config.outerHTML);
  const copy = place.firstElementChild;
  copy?.setAttribute("data-widget-src", "");
  copy?.setAttribute("data-widget-type", extractWidgetType(widgetId));
  if (!isEditable(config)) copy?.setAttribute("contenteditable", "false");
  return place.innerHTML as SafeHtml;
}

export function wrapLegacyWidget(
  widgetId: string,
  widgetInstanceId: string,
  wrapperClassName: string,
  config: WidgetConfig,
): HTMLElement {
  const widget = createElement("div", wrapperClassName);
  const menu: ReactNode = isEditable(config) && renderWidgetOverlayMenu(widgetInstanceId, config);
  renderInto(
    widget,
    <>
      <Html html={copyPlaceholder(widgetId, config)} style={{ display: "contents" }} />
      {menu}
    </>,
  );
  return widget;
}
