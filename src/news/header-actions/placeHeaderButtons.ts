/** On which side of the header the buttons of a content screen stand. */
import type { ReactNode } from "react";
import { App } from "../../core/config/App";
import type { PageContextValue } from "../../navigation/page-host/PageContext";

export interface PlacedButtons {
  left?: ReactNode;
  right?: ReactNode;
}

/** On iOS the right side of a page inside the navigation belongs to the navigation. */
export function placeHeaderButtons(
  { isMainPage, isOverlay }: Pick<PageContextValue, "isMainPage" | "isOverlay">,
  buttons: ReactNode,
  kind = "page",
): PlacedButtons {
  if (kind === "post") return { right: buttons };
  if (kind !== "page") return {};
  return isMainPage || isOverlay || !App.isIOS ? { right: buttons } : { left: buttons };
}
