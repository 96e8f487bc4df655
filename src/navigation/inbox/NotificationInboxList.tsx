/** The user's notifications by day, in the dropdown of large screens and on the page of phones. */
import { type ReactNode, useEffect, useEffectEvent, useRef } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { InboxEntry } from "../../core/api/records";
import { ErrorBlankSlate } from "../../ui-kit/blank-slate/ErrorBlankSlate";
import { formatDate } from "../../ui-kit/date/formatDate";
import { LoaderSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { InboxBlankSlate } from "./InboxBlankSlate";
import { InboxEntryRow } from "./InboxEntryRow";
import "./inbox-list.css";
import { LoadingRows } from "./LoadingRows";
import { ENTRY_CLASS, INBOX_CLASS } from "./NotificationConstants";
import { notificationInbox } from "./NotificationInbox";
import { useInboxLoading } from "./useInboxLoading";
import { useInboxRows } from "./useInboxRows";
import { useInboxValue } from "./useInboxValue";
import { useRowFocus } from "./useRowFocus";

/** So many rows before the end, the next ones are loaded. */
const ROWS_LEFT = 8;

export interface NotificationInboxListProps {
  /** Whether the user sees the list. It may stay mounted while it is hidden. */
  isShown?: boolean;
  /** What scrolls around the list; without it the list scrolls by itself. */
  scrollEl?: HTMLElement;
}

export function NotificationInboxList({ isShown = true, scrollEl }: NotificationInboxListProps): ReactNode {
  const t = useTranslate();
  const entries = useInboxValue("entriesUpdated", (inbox) => inbox.entries);
  const isInitialized = useInboxValue("entriesUpdated", (inbox) => inbox.isInitialized);
  const hasPendingUpdates = useInboxValue("pendingUpdates", (inbox) => inbox.hasPendingUpdates);
  const loading = useInboxLoading();
  const scroller = useRef<HTMLDivElement>(null);
  const { focusedIndex, setFocusedId, onKeyDown } = useRowFocus(entries);
  const rows = useInboxRows({
    entries,
    focusedIndex,
    getScrollElement: () => scrollEl ?? scroller.current,
  });
  const { startIndex = 0, endIndex = 0 } = rows.range ?? {};

  useEffect(() => {
    notificationInbox.isInboxActive = isShown;
    if (isShown && !notificationInbox.isInitialized) void notificationInbox.reload();
    return () => {
      notificationInbox.isInboxActive = false;
    };
  }, [isShown]);

  // Not again after a failure: the user scrolls on, or asks for it.
  const loadAhead = useEffectEvent(() => {
    if (isShown && !loading.loadMore && endIndex >= entries.length - ROWS_LEFT)
      void notificationInbox.loadMore();
  });
  useEffect(() => loadAhead(), [isShown, endIndex, entries]);

  const showNew = () => {
    rows.scrollToOffset(0);
    void notificationInbox.loadNew();
  };

  return (
    <div className={INBOX_CLASS}>
      {hasPendingUpdates && (
        <button type="button" className="positive inbox-bubble" onClick={showNew}>
          {t("notifications.inbox.notify-new")}
        </button>
      )}
      <div ref={scroller} className="inbox-scroller">
        {entries.length > 0 ? (
          <div
            role="grid"
            aria-label={t("notifications.title")}
            aria-rowcount={notificationInbox.hasMore ? -1 : entries.length}
            aria-live="off"
            style={{ height: rows.getTotalSize() }}
            onKeyDown={onKeyDown}
          >
            {rows.getVirtualItems().map(({ key, index, start }) => {
              const entry = entries[index];
              if (!entry) return null;
              const day = dayOf(entry);
              const isInView = index >= startIndex && index <= endIndex;
              return (
                <div
                  key={key}
                  ref={rows.measureElement}
                  data-index={index}
                  role="row"
                  aria-rowindex={index + 1}
                  className={`${ENTRY_CLASS} ${entry.readAt ? "" : "unread"} ${isInView ? "is-visible" : "not-visible"}`}
                  style={{ transform: `translateY(${start}px)` }}
                  onFocus={() => setFocusedId(entry.id)}
                >
                  {day !== dayOf(entries[index - 1]) && <div role="rowheader">{day}</div>}
                  <InboxEntryRow entry={entry} isTabStop={index === focusedIndex} />
                </div>
              );
            })}
          </div>
        ) : isInitialized ? (
          <InboxBlankSlate />
        ) : loading.reload === false ? (
          <ErrorBlankSlate
            errorMessage={t("notifications.inbox.loading-error")}
            onReloadClick={() => notificationInbox.reload()}
          />
        ) : (
          <LoadingRows count={5} />
        )}
        {notificationInbox.hasMore &&
          (loading.loadMore ? (
            <LoadingRows count={2} />
          ) : (
            <button type="button" className="light" onClick={() => void notificationInbox.loadMore()}>
              {t("notifications.inbox.load-more")}
            </button>
          ))}
      </div>
      {loading.reload && entries.length > 0 && <LoaderSpinner className="inbox-loader" />}
    </div>
  );
}

const dayOf = (entry?: InboxEntry) =>
  entry && formatDate(entry.createdAt, { relative: true, includeTime: false }).trim();
