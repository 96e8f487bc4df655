/** For the `onClick` of links that lead out of the app. */
import type { MouseEvent } from "react";
import { containerBridge } from "../../core/adapters/containerBridge";
import { openLink } from "../../ui-kit/links/openLink";

export function openOutside(event: MouseEvent): void {
  const useDefault = !containerBridge().isContainer;
  openLink({ title: "", animation: "slide-bottom", useDefault, iosNavbar: false }, event);
}
