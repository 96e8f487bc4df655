import { containerBridge } from "../../core/adapters/containerBridge";
import { type LinkEvent, openLink } from "./openLink";

/** For the `onClick` of links that lead out of the app. */
export function openOutside(event: LinkEvent): void {
  const useDefault = !containerBridge().isContainer;
  openLink({ title: "", animation: "slide-bottom", useDefault, iosNavbar: false }, event);
}
