import type { ReactNode } from "react";
import { App } from "../../../core/config/App";
import { BlockVisibility } from "../../blocks/base/BlockVisibility";
import type { Condition, WidgetConfig } from "../manager/LegacyWidget";
import { WidgetOverlayMenu, type WidgetOverlayMenuProps } from "./WidgetOverlayMenu";

/** The menu that a widget has in the editor; nothing on phones and for readers. */
export function renderWidgetOverlayMenu(
  widgetId: string,
  config: WidgetConfig,
  orientation?: WidgetOverlayMenuProps["orientation"],
): ReactNode {
  if (!config.isEditor || App.isMobile) return null;
  return (
    <WidgetOverlayMenu
      targetWidgetId={widgetId}
      hasTitle={config.hasTitle}
      onCard={config.onCard}
      deviceVisibility={config["device-visibility"]}
      groups={countGroupVisibility(config.visibility.groups)}
      orientation={orientation}
    />
  );
}

/** How many groups see the widget, or with a minus sign how many don't. */
export const countGroupVisibility = ({ onlyif, unless }: Condition = {}): number =>
  BlockVisibility.parseIDs(onlyif).length || -BlockVisibility.parseIDs(unless).length || 0;
