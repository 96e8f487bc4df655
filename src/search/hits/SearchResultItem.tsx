/** One hit in a list of rows. */
import type { ReactNode } from "react";
import type { SearchResultEntry } from "../../core/api/records";
import { formatDate } from "../../ui-kit/date/formatDate";
import { decodeHTML, sanitizeURL } from "../../ui-kit/html/sanitize";
import { ListRow } from "../../ui-kit/layout/ListRow";
import { stripTags } from "../../ui-kit/text/stripTags";
import { type HitProps, openHit } from "./openHit";
import { leavesApp, openSearchLink } from "./openResult";
import { ResultBreadcrumb } from "./ResultBreadcrumb";
import { getResultSpec } from "./resultSpecs";
import "./search-result.css";

export interface SearchResultItemProps extends HitProps {
  showLastModifiedDate?: boolean;
}

/**
 * All but `showLastModifiedDate` stays together as `hit`, which `openHit` needs whole for opening
 * and reporting. The row shows the breadcrumb if there is one, and the snippet of content only
 * otherwise.
 */
export function SearchResultItem({ showLastModifiedDate, ...hit }: SearchResultItemProps): ReactNode {
  const { result, closeFlyout } = hit;
  const { ThumbnailComponent } = getResultSpec(result.type);
  // A crumb goes past `openHit`, so no OPEN_SEARCH_RESULT is sent from here, and the flyout has to
  // be closed here as well. Whether an outside address leaves the app is decided by the hit, since
  // crumbs have no such setting of their own.
  const openCrumb = (link: string, event: Event) => {
    closeFlyout?.();
    openSearchLink(link, event, leavesApp(result));
  };
  return (
    <ListRow
      className="search-result-item"
      start={
        <span className={`search-thumbnail ${getThumbnailShape(result)}`} data-type={result.type} aria-hidden>
          <ThumbnailComponent result={result} />
        </span>
      }
      title={
        <a
          href={sanitizeURL(result.link)}
          target="_blank"
          rel="noopener noreferrer"
          onClick={(event) => openHit(hit, event)}
        >
          {textOf(result.title)}
        </a>
      }
      text={
        result.breadcrumbs?.length ? (
          <ResultBreadcrumb breadcrumbs={result.breadcrumbs} onOpen={openCrumb} />
        ) : (
          result.content && <span className="search-result-snippet">{textOf(result.content)}</span>
        )
      }
      end={showLastModifiedDate && result.updatedAt && <LastModified date={result.updatedAt} />}
    />
  );
}

/**
 * Tags go first, entities are decoded after. The other way round, a title written as "Use
 * &lt;b&gt;" would lose its "<b>" as if it were markup. The result is plain text and must be
 * rendered as such, not as HTML.
 */
const textOf = (html?: string | null) => decodeHTML(stripTags(html, { cleanWhitespace: true }));

/**
 * Goes by whether the hit has an image, not by its type.
 */
const getThumbnailShape = ({ image }: SearchResultEntry): string =>
  image ? "thumbnail-rectangle" : "thumbnail-round";

/**
 * Readers see the day without a time, while `dateTime` keeps the full value as it came.
 */
function LastModified({ date }: { date: string }): ReactNode {
  const text = formatDate(date, { includeTime: false, shortMonth: true, showYear: true });
  return <time dateTime={date}>{text}</time>;
}
