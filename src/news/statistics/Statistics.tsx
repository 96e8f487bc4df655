/** The numbers of a post: a bar for each, and below which share of the readers they stand for. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { Id } from "../../core/api/records";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { usePostNumbers } from "../../core/posts/postQueries";
import { PostModel } from "../../content/posts/models/PostModel";
import { ErrorBlankSlate } from "../../ui-kit/blank-slate/ErrorBlankSlate";
import { useFailureNotice } from "../../ui-kit/errors/useFailureNotice";
import { SectionSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { BarChart } from "./BarChart";
import { collectNumbers } from "./collectNumbers";
import { Reach } from "./Reach";
import { ReactionShare } from "./ReactionShare";
import "./statistics.css";

export function Statistics({ postId }: { postId: Id }): ReactNode {
  const t = useTranslate();
  const { data, isFetching, error, refetch } = usePostNumbers(postId);
  // A failure counts only when no request is running and there is no data to show. Numbers from an
  // earlier load thus stay in place if a later one fails, and a retry after an error shows the
  // spinner again.
  const failure = !isFetching && !data && error;
  useFailureNotice(failure);
  if (failure) return <ErrorBlankSlate errorMessage={t("statistics.error")} onReloadClick={refetch} />;
  if (!data) return <SectionSpinner />;
  const { stats, post } = data;
  // The model is built from the post that came with the numbers, so the switches for likes and
  // confirmations belong to the same answer as the counts.
  const model = new PostModel(post);
  // A missing number becomes 0. `ReactionShare` then shows nothing, and `Reach` shows 0%.
  const visitors = stats.registeredVisitors || 0;
  // The bars need no further request. Each section below loads its own data and shows its own
  // spinner, so a slow or failing one doesn't hold up the rest.
  return (
    <>
      <BarChart numbers={collectNumbers(model, stats)} />
      <div className="statistics-details">
        {model.channelId && FlagMgr.has(FeatureFlag.REACH_VISUALIZATION) && (
          <Reach channelId={model.channelId} visitors={visitors} />
        )}
        {model.canAcknowledge && <ReactionShare type="acknowledges" {...{ postId, visitors }} />}
        {model.likesActive && <ReactionShare type="likes" {...{ postId, visitors }} />}
      </div>
    </>
  );
}
