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
import { INBOX_CLASS } from "./NotificationConstants";
import { notificationInbox } from "./NotificationInbox";
import { useInboxLoading } from "./useInboxLoading";
import { useInboxRows } from "./useInboxRows";
import { useInboxValue } from "./useInboxValue";
import { useRowFocus } from "./useRowFocus";

/** With so many rows left below, the next ones are loaded. */
const ROWS_AHEAD = 8;

export interface NotificationInboxListProps {
  /** Whether the user sees the list. It may stay mounted while it is hidden. */
  isShown?: boolean;
  /** What scrolls around the list; without it the list scrolls by itself. */
  scrollEl?: HTMLElement;
}

/**
 * The list drives the inbox as well as showing it: effects report whether it is seen, start the
 * first load and ask for further pages. While it counts as seen, the inbox holds new entries back,
 * and the button above the rows brings them in.
 */
export function NotificationInboxList({ isShown = true, scrollEl }: NotificationInboxListProps): ReactNode {
  const t = useTranslate();
  const entries = useInboxValue("entriesUpdated", (inbox) => inbox.entries);
  const hasPendingUpdates = useInboxValue("pendingUpdates", (inbox) => inbox.hasPendingUpdates);
  const loading = useInboxLoading();
  const { focusedIndex, setFocusedId, onKeyDown } = useRowFocus(entries);
  const scroller = useRef<HTMLDivElement>(null);
  // A function, because the ref is still null during the first render and is filled only when the
  // elements exist.
  const getScrollElement = () => scrollEl ?? scroller.current;
  const rows = useInboxRows({ entries, focusedIndex, getScrollElement });
  // Until a range is known both ends are 0, so with 30 entries nothing more is loaded yet.
  const { startIndex = 0, endIndex = 0 } = rows.range ?? {};

  useEffect(() => {
    notificationInbox.isInboxActive = isShown;
    // A failed reload leaves `isInitialized` false, so hiding and showing the list tries again.
    if (isShown && !notificationInbox.isInitialized) void notificationInbox.reload();
    return () => {
      // Runs on unmount and before each change of `isShown`. Turning inactive makes the inbox
      // fetch the entries that were waiting.
      notificationInbox.isInboxActive = false;
    };
  }, [isShown]);

  // After a failure not by itself again: the user scrolls on, or asks for it.
  const loadAhead = useEffectEvent(() => {
    // With 30 entries this holds from `endIndex` 22 on. With fewer than 8 it holds at once, and
    // `loadMore` returns by itself when there is no further page.
    const isEndNear = endIndex >= entries.length - ROWS_AHEAD;
    if (isShown && isEndNear && !loading.loadMore) void notificationInbox.loadMore();
  });
  // A successful page brings a new `entries` array, so this runs again and goes on while the end
  // is still near. A failure changes none of the three values; `loading` must stay out of them, or
  // each failure would start the next request.
  useEffect(() => loadAhead(), [isShown, endIndex, entries]);

  const showNew = () => {
    // New entries are put in at the top, so the list moves there without waiting for the answer.
    rows.scrollToOffset(0);
    void notificationInbox.loadNew();
  };

  // Only the virtual rows are rendered, each shifted to its place inside a box as high as all of
  // them. While there are further pages the row count is -1, which in ARIA means an unknown total.
  // `aria-rowindex` counts from 1.
  return (
    <div className={INBOX_CLASS}>
      {hasPendingUpdates && (
        <button type="button" className="positive inbox-bubble" onClick={showNew}>
          {t("notifications.inbox.notify-new")}
        </button>
      )}
      <div ref={scroller} className="inbox-scroller" tabIndex={-1}>
        {entries.length === 0 && <NothingListed hasFailed={loading.reload === false} />}
        {entries.length > 0 && (
          <div
            role="grid"
            aria-label={t("notifications.title")}
            aria-rowcount={notificationInbox.hasMore ? -1 : entries.length}
            aria-live="off"
            style={{ height: rows.getTotalSize() }}
            onKeyDown={onKeyDown}
          >
            {rows.getVirtualItems().map(({ key, index, start }) => (
              <InboxEntryRow
                key={key}
                ref={rows.measureElement}
                entry={entries[index] as InboxEntry}
                heading={headingAt(entries, index)}
                className={index >= startIndex && index <= endIndex ? "is-visible" : "not-visible"}
                style={{ transform: `translateY(${start}px)` }}
                data-index={index}
                aria-rowindex={index + 1}
                isTabStop={index === focusedIndex}
                onFocus={() => setFocusedId(entries[index]?.id)}
              />
            ))}
          </div>
        )}
        {notificationInbox.hasMore && <MoreEntries isLoading={loading.loadMore} />}
      </div>
      {loading.reload && entries.length > 0 && <LoaderSpinner className="inbox-loader" />}
    </div>
  );
}

/** The day, above its first entry. */
function headingAt(entries: readonly InboxEntry[], index: number): string | undefined {
  // Comparing with the row before is enough because the entries are sorted by creation. Row 0 has
  // none before it, so `formatDate` gets undefined there.
  const [day, former] = [entries[index], entries[index - 1]].map((entry) =>
    formatDate(entry?.createdAt, { relative: true, includeTime: false }).trim(),
  );
  return day === former ? undefined : day;
}

function NothingListed({ hasFailed }: { hasFailed: boolean }): ReactNode {
  const t = useTranslate();
  // `setEntries` sets the flag before it emits this event, for an empty list too, so an inbox
  // without entries leaves the loading rows.
  const isInitialized = useInboxValue("entriesUpdated", (inbox) => inbox.isInitialized);
  if (isInitialized) return <InboxBlankSlate />;
  // Has to come after the check above: `loading.reload` is false after a success too, and means a
  // failure only while there is no first list. Before any load has ended it is not false, which
  // shows the loading rows.
  if (!hasFailed) return <LoadingRows count={5} />;
  return (
    <ErrorBlankSlate
      errorMessage={t("notifications.inbox.loading-error")}
      onReloadClick={() => notificationInbox.reload()}
    />
  );
}

/**
 * `isLoading` is undefined before the first further page and false after a success or a failure.
 * Both give the button, so a failed page can be asked for again by hand.
 */
function MoreEntries({ isLoading }: { isLoading?: boolean }): ReactNode {
  const t = useTranslate();
  if (isLoading) return <LoadingRows count={2} />;
  return (
    <button type="button" className="light" onClick={() => void notificationInbox.loadMore()}>
      {t("notifications.inbox.load-more")}
    </button>
  );
}
