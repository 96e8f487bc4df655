/** One notification: what happened, when, and whether the user has read it. */
import { type HTMLAttributes, type ReactNode, type Ref, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { InboxEntry } from "../../core/api/records";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { sanitizeURL } from "../../ui-kit/html/sanitize";
import { IconAvatar } from "../../ui-kit/people/IconAvatar";
import { UserAvatarById } from "../../ui-kit/people/UserAvatarById";
import { ENTRY_CLASS } from "./NotificationConstants";
import { notificationInbox } from "./NotificationInbox";
import { openEntry } from "./openEntry";
import { RelativeTime } from "./RelativeTime";

/**
 * Handlers, styles and data attributes that the list passes beyond the named props end up on the
 * row's outer element, and so does the ref.
 */
export interface InboxEntryRowProps extends HTMLAttributes<HTMLDivElement> {
  entry: InboxEntry;
  /** Stands above the first entry of a day. */
  heading?: string;
  /** Tab reaches one row of the list only; the arrow keys lead to the others. */
  isTabStop: boolean;
  ref?: Ref<HTMLDivElement>;
}

export function InboxEntryRow(props: InboxEntryRowProps): ReactNode {
  // The class is taken out of the rest because the row joins it with its own. Left in there, it
  // would be lost, as the className after the spread replaces it.
  const { entry, heading, isTabStop, className = "", ...row } = props;
  // With -1 the link and the button can still be focused by script, while Tab passes them by. Both
  // controls of a row share the value, so the row that is the tab stop has two stops.
  const tabIndex = isTabStop ? 0 : -1;
  return (
    <div {...row} role="row" className={`${ENTRY_CLASS} ${entry.readAt ? "" : "unread"} ${className}`}>
      {heading && <div role="rowheader">{heading}</div>}
      <div role="gridcell">
        <a
          className="notification-center-entry"
          href={sanitizeURL(entry.link)}
          tabIndex={tabIndex}
          onClick={(event) => openEntry(event, entry)}
        >
          <EntryContent {...entry} />
        </a>
      </div>
      <ReadToggle {...entry} tabIndex={tabIndex} />
    </div>
  );
}

/**
 * A user's avatar goes before the icon when an entry has both. An empty text counts as a missing
 * one and gets the default caption.
 */
function EntryContent({ userId, icon, text, caption, createdAt, source }: InboxEntry): ReactNode {
  const t = useTranslate();
  return (
    <>
      {userId ? <UserAvatarById userId={userId} /> : <IconAvatar char={icon} />}
      <span className="entry-content">
        <span className="entry-title">{text || t("notifications.entry.default-caption")}</span>
        {caption && <span className="entry-text">{caption}</span>}
        <span className="entry-date">
          <RelativeTime timestamp={createdAt} />
          {source && ` - ${i18n.get(`notifications.source.${source}`, null, source)}`}
        </span>
      </span>
    </>
  );
}

function ReadToggle({ id, readAt, tabIndex }: InboxEntry & { tabIndex: number }): ReactNode {
  const t = useTranslate();
  const [isBusy, setIsBusy] = useState(false);
  // Names what a press will do, not the present state: an entry with a readAt offers
  // "mark-as-unread". The hint texts are found by adding to this key.
  const action = readAt ? "notifications.entry.mark-as-unread" : "notifications.entry.mark-as-read";
  // The inbox reports a failed request to the user and resolves all the same, so the busy mark is
  // taken away after a failure, too.
  const toggle = async () => {
    setIsBusy(true);
    await (readAt ? notificationInbox.markEntryAsUnread(id) : notificationInbox.markEntryAsRead(id));
    setIsBusy(false);
  };
  return (
    <div role="gridcell" aria-busy={isBusy}>
      <button
        type="button"
        className="tooltip-trigger"
        tabIndex={tabIndex}
        aria-label={t(`${action}.hint.mobile`)}
        onClick={() => void toggle()}
      />
      <span className="tooltip" aria-hidden>
        {t(`${action}.hint.${App.isMobile ? "mobile" : "desktop"}`)}
      </span>
    </div>
  );
}
