/** The element that names the author of something: a person with picture and subtitle, or an outside source. */
import type { Actor } from "./userNames";

export interface ActorOptions {
  /** CSS width. */
  width?: string;
  /** The whole element links to the profile. */
  linkAll?: boolean;
  withImage?: boolean;
  imageSize?: number;
  /** First and last name on separate lines. */
  separate?: boolean;
  allowEmptyName?: boolean;
  invertName?: boolean;
  highlight?: string;
  withSubtitle?: boolean;
}

export function renderActor(_entity: Actor, _options?: ActorOptions): HTMLElement {
  return document.createElement("div");
}
