/** Stands in place of notifications that are on their way. */
import type { ReactNode } from "react";
import { LoaderSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { ENTRY_CLASS } from "./NotificationConstants";

/**
 * A count of 3 gives three rows with one spinner in the first, and 0 gives nothing. The index
 * serves as key because the rows hold no state and keep their order.
 */
export function LoadingRows({ count }: { count: number }): ReactNode {
  return Array.from({ length: count }, (_, index) => (
    <div key={index} className={`${ENTRY_CLASS} loading`} aria-hidden>
      <span className="entry-avatar">{index === 0 && <LoaderSpinner />}</span>
      <span className="entry-content">
        <i />
        <i />
        <i />
      </span>
    </div>
  ));
}
