/** One notification: what happened, when, and whether the user has read it. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { InboxEntry } from "../../core/api/records";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { sanitizeURL } from "../../ui-kit/html/sanitize";
import { IconAvatar } from "../../ui-kit/people/IconAvatar";
import { UserAvatarById } from "../../ui-kit/people/UserAvatarById";
import { notificationInbox } from "./NotificationInbox";
import { openEntry } from "./openEntry";
import { RelativeTime } from "./RelativeTime";

const AVATAR_SIZE = 36;

export interface InboxEntryRowProps {
  entry: InboxEntry;
  /** Tab reaches one row of the list only; the arrow keys lead to the others. */
  isTabStop: boolean;
}

export function InboxEntryRow({ entry, isTabStop }: InboxEntryRowProps): ReactNode {
  const t = useTranslate();
  const { text, caption, link, source, userId, icon, createdAt } = entry;
  const tabIndex = isTabStop ? 0 : -1;
  return (
    <>
      <div role="gridcell">
        <a
          className="notification-center-entry"
          href={sanitizeURL(link)}
          tabIndex={tabIndex}
          onClick={(event) => openEntry(event, entry)}
        >
          {userId ? <UserAvatarById userId={userId} size={AVATAR_SIZE} /> : <IconAvatar char={icon} />}
          <span className="entry-content">
            <span className="entry-title">{text || t("notifications.entry.default-caption")}</span>
            {caption && <span className="entry-text">{caption}</span>}
            <span className="entry-date">
              <RelativeTime timestamp={createdAt} />
              {source && ` - ${i18n.get(`notifications.source.${source}`, null, source)}`}
            </span>
          </span>
        </a>
      </div>
      <ReadToggle entry={entry} tabIndex={tabIndex} />
    </>
  );
}

function ReadToggle({ entry: { id, readAt }, tabIndex }: { entry: InboxEntry; tabIndex: number }): ReactNode {
  const t = useTranslate();
  const [isBusy, setIsBusy] = useState(false);
  const action = readAt ? "notifications.entry.mark-as-unread" : "notifications.entry.mark-as-read";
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
