/** Where a hit lives. A trail that is too long shows its two ends, and can be unfolded into a row that scrolls. */
import { Fragment, type ReactNode, useEffect, useRef, useState } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { SearchResultEntry } from "../../core/api/records";
import { App } from "../../core/config/App";
import { onceLaidOut } from "../../ui-kit/dom/onceLaidOut";
import { plainText, sanitizeURL } from "../../ui-kit/html/sanitize";
import { opensNewTab } from "../../ui-kit/links/opensNewTab";
import "./breadcrumb.css";

/**
 * `onOpen` gets the browser's own event, so it can stop the link from being followed.
 */
export interface ResultBreadcrumbProps {
  breadcrumbs: NonNullable<SearchResultEntry["breadcrumbs"]>;
  onOpen: (link: string, event: Event) => void;
}

/**
 * The trail is first drawn in full, then measured, and collapsed only if it does not fit. The
 * button after the first crumb unfolds it, and another button then jumps between the two ends.
 */
export function ResultBreadcrumb({ breadcrumbs, onOpen }: ResultBreadcrumbProps): ReactNode {
  const t = useTranslate();
  const strip = useRef<HTMLSpanElement>(null);
  // Also serves as a class name. It moves from "" to "collapsed" to "scrollable", and nothing sets
  // it back to "".
  const [state, setState] = useState<"" | "collapsed" | "scrollable">("");
  const [showsEnd, setShowsEnd] = useState(false);
  // Crumbs without a title would leave empty links, so they go before anything is counted.
  const crumbs = breadcrumbs.filter(({ title }) => title);
  // A single crumb has no second end to show, so it is never collapsed.
  const canCollapse = crumbs.length > 1;

  // Widths mean something only after layout, hence the wait. A strip with 480 pixels of content in
  // 300 pixels of room collapses; one that fits stays as it is. It is measured again only when
  // `canCollapse` changes, not when the window does.
  useEffect(() => {
    const element = strip.current;
    if (!element || !canCollapse) return;
    onceLaidOut(element, () => {
      if (element.scrollWidth > element.clientWidth) setState("collapsed");
    });
  }, [canCollapse]);

  // `scrollWidth` is further than the strip can scroll, and the browser stops at the end.
  // `showsEnd` follows the button alone, not scrolling by hand.
  const showOtherEnd = () => {
    strip.current?.scrollTo(showsEnd ? 0 : strip.current.scrollWidth, 0);
    setShowsEnd(!showsEnd);
  };
  return (
    <span className={`search-breadcrumb ${state}`}>
      <span ref={strip} className="breadcrumb-scroll-container">
        {crumbs.map(({ title, link }, index) => (
          <Fragment key={index}>
            <a
              className="breadcrumb-item"
              href={sanitizeURL(link)}
              target="_blank"
              rel="noopener noreferrer"
              onClick={(event) => {
                // A click that asks for a new tab is left to the browser, which follows `href`.
                if (!opensNewTab(event)) onOpen(link, event.nativeEvent);
              }}
            >
              {plainText(title)}
            </a>
            {index === 0 && state === "collapsed" && (
              <button
                type="button"
                disabled={App.isMobile}
                aria-label={t("search.breadcrumb.unfold")}
                onClick={() => setState("scrollable")}
              >
                ...
              </button>
            )}
          </Fragment>
        ))}
      </span>
      {state === "scrollable" && (
        <button type="button" autoFocus aria-label={t("search.breadcrumb.scroll")} onClick={showOtherEnd}>
          {showsEnd ? "⇤" : "⇥"}
        </button>
      )}
    </span>
  );
}
