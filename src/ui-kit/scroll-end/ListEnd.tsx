/** Stands below a list that loads in pages: asks for the next one when the reader comes near. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { LoadMoreButton } from "../button/LoadMoreButton";
import { SectionSpinner } from "../spinner/LoaderSpinner";
import { useLoadMoreAtBottom } from "./useLoadMoreAtBottom";

export interface ListEndProps {
  hasMore: boolean;
  isLoading: boolean;
  /** After a failure the reader decides when to try again. */
  error: unknown;
  loadMore: () => unknown;
}

export function ListEnd({ hasMore, isLoading, error, loadMore }: ListEndProps): ReactNode {
  const t = useTranslate();
  const end = useLoadMoreAtBottom(hasMore && !isLoading && !error, loadMore);
  return (
    <div ref={end}>
      {isLoading && hasMore && <SectionSpinner />}
      {Boolean(error) && !isLoading && <LoadMoreButton label={t("feed.error.reload")} onClick={loadMore} />}
    </div>
  );
}
