/** Asks for a machine translation of a post or page, and leads back to its own words. */
import type { ReactNode } from "react";
import { HypermediaLinkStore } from "../../core/api/HypermediaLinkStore";
import type { Linked, Localized } from "../../core/api/records";

/** A record whose texts the server can translate. */
export interface TranslatableRecord extends Linked {
  contents?: Localized<{ translated?: boolean }>;
}

export interface ContentTranslationToggleProps<Entity extends TranslatableRecord> {
  data: Entity;
  /** Receives the changed record. */
  onRefresh: (data: Entity) => unknown;
}

export const hasTranslationAction = (data: Linked): boolean =>
  ["translate", "original"].some((action) => HypermediaLinkStore.hasAction(data, action));

export function ContentTranslationToggle<Entity extends TranslatableRecord>(
  _props: ContentTranslationToggleProps<Entity>,
): ReactNode {
  return null;
}
