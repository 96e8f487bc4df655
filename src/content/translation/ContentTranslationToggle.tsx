/** Asks for a machine translation of a post or page, and leads back to its own words. */
import { useTranslate } from "../../core/adapters/i18n";
import { type ReactNode, useEffect, useRef, useState } from "react";
import { HypermediaLinkStore } from "../../core/api/HypermediaLinkStore";
import type { Linked, Localized } from "../../core/api/records";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { Icon } from "../../ui-kit/icons/Icon";
import "./translation-toggle.css";

/** A record whose texts the server can translate. */
export interface TranslatableRecord extends Linked {
  contents?: Localized<{ translated?: boolean }>;
}

export interface ContentTranslationToggleProps<Entity extends TranslatableRecord> {
  data: Entity;
  /** Receives the changed record. Its texts come from the server and are as clean as those of any record. */
  onRefresh: (data: Entity) => unknown;
}

export const hasTranslationAction = (data: Linked): boolean =>
  ["translate", "original"].some((action) => HypermediaLinkStore.hasAction(data, action));

export function ContentTranslationToggle<Entity extends TranslatableRecord>({
  data,
  onRefresh,
}: ContentTranslationToggleProps<Entity>): ReactNode {
  const t = useTranslate();
  const [isPending, setPending] = useState(false);
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);
  if (!hasTranslationAction(data)) return null;
  const isTranslated = HypermediaLinkStore.hasAction(data, "original");
  const onClick = async () => {
    if (isPending) return;
    setPending(true);
    try {
      const action = isTranslated ? "original" : "translate";
      const answer = await HypermediaLinkStore.performActionPromise<Entity>(data, action);
      // Translations last as long as their view: one that comes later would stay.
      if (isOpen.current) onRefresh(markTranslations(data, answer));
    } catch (error) {
      defaultOnError(error);
    } finally {
      setPending(false);
    }
  };
  const label = isTranslated ? "show-original" : "translate";
  return (
    <div className="translation-toggle">
      <button type="button" className="clickable link-style" aria-busy={isPending} onClick={onClick}>
        <Icon name="world" />
        {t(`ContentTranslationToggle.${label}`)}
      </button>
    </div>
  );
}

/** What came with the answer is a translation, and goes when the view of the record closes: then it is offered anew. */
function markTranslations<Entity extends TranslatableRecord>(before: Entity, answer: Entity): Entity {
  const contents = Object.entries(answer.contents ?? {}).map(([locale, content]) => [
    locale,
    before.contents?.[locale] ? content : { ...content, translated: true },
  ]);
  return {
    ...answer,
    contents: Object.fromEntries(contents) as Entity["contents"],
    links: { ...(before.links?.translate && { translate: before.links.translate }), ...answer.links },
  };
}
