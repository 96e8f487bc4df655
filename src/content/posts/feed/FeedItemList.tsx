/** The cards of a feed, which asks for its next page when the reader comes near the end. */
import { useTranslate } from "../../../core/adapters/i18n";
import { type ReactNode, useLayoutEffect, useMemo, useRef, useState } from "react";
import { withoutRepeats } from "../../../core/common/withoutRepeats";
import { LoaderSpinner } from "../../../ui-kit/spinner/LoaderSpinner";
import { heightOf, rememberFeed } from "../card/feedMemory";
import { LoadMoreButton } from "../../../ui-kit/button/LoadMoreButton";
import "./feed.css";
import { type FeedEntry, hasPosts } from "./FeedEntry";
import { FeedItem } from "./FeedItem";
import { useGradualBuild } from "./useGradualBuild";
import { useLoadOnScroll } from "./useLoadOnScroll";

export interface FeedItemListProps {
  data: FeedEntry[];
  /** Of the whole feed, not only of what is loaded. */
  total: number;
  /** What the reader scrolls; none for the window. */
  scrollEl?: HTMLElement | null;
  /** Answers whether yet more remains. Failures are the caller's to tell. */
  loadMore: () => Promise<unknown>;
  hasMore: boolean;
}

export function FeedItemList(props: FeedItemListProps): ReactNode {
  const t = useTranslate();
  const { total, scrollEl, loadMore, hasMore } = props;
  const data = useMemo(() => withoutRepeats(props.data, ({ id }) => id), [props.data]);
  const feed = useRef<HTMLDivElement>(null);
  const { isBeginning, isBuilt, end } = useGradualBuild(data);
  const [isLoading, setLoading] = useState(false);
  const isBusy = useRef(false);

  async function loadNextPage(): Promise<void> {
    if (isBusy.current || !hasMore) return;
    isBusy.current = true;
    setLoading(true);
    try {
      await loadMore();
    } catch {
      // The caller has told it; the button is there to try again.
    } finally {
      isBusy.current = false;
      setLoading(false);
    }
  }

  useLoadOnScroll(scrollEl, loadNextPage);
  useLayoutEffect(() => {
    const element = feed.current;
    return () => {
      if (element) rememberFeed(element);
    };
  }, []);

  return (
    <>
      <div
        ref={feed}
        className="news-feed-list"
        role={data.some(hasPosts) ? "feed" : undefined}
        aria-label=""
      >
        {data.slice(0, end).map((entry, index) => {
          if (!isBuilt(index)) return isBuilt(index - 1) && renderGap(data, index, isBuilt);
          return (
            <FeedItem
              key={entry.id}
              data={entry}
              idx={index}
              isFirst={index === 0}
              isLast={index === total - 1}
              isBeginning={isBeginning}
            />
          );
        })}
      </div>
      {/* Not beside the list: what comes and goes there makes the browser restyle all cards. */}
      <div>
        <Gap entries={data.slice(end)} />
        <div className="news-feed-end">
          {hasMore && !isLoading && (
            <LoadMoreButton label={t("feed.load-more")} testId="feed-load-more" onClick={loadNextPage} />
          )}
          {isLoading && <LoaderSpinner />}
        </div>
      </div>
    </>
  );
}

/** Stands for all the entries that are still missing at a place. */
function renderGap(data: FeedEntry[], start: number, isBuilt: (index: number) => boolean): ReactNode {
  const end = data.findIndex((_entry, index) => index > start && isBuilt(index));
  return <Gap key="gap" entries={data.slice(start, end)} />;
}

function Gap({ entries }: { entries: FeedEntry[] }): ReactNode {
  if (entries.length === 0) return null;
  return <div className="news-feed-gap" style={{ height: heightOf(entries.map(({ id }) => id)) }} />;
}
