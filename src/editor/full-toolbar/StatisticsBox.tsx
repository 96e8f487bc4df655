/** How many have read a post and what they did with it. */
import { useQuery } from "@tanstack/react-query";
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { Id, Post, PostStats } from "../../core/api/records";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { formatNumber } from "../../core/i18n/numbers";
import { InstallationsClient } from "../../core/installations/InstallationsClient";
import { useNewsStats } from "../../core/posts/postQueries";
import { ErrorBlankSlate } from "../../ui-kit/blank-slate/ErrorBlankSlate";
import { Tooltip } from "../../ui-kit/form-kit/Tooltip";
import { SectionSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { DonutChart } from "./DonutChart";
import { startExport } from "./exportAcknowledgements";
import { ToolbarAction, ToolbarBox } from "./ToolbarBox";

const installations = new InstallationsClient();

/**
 * For the reach, count is a whole per cent such as 24 and is divided by 100 before it is
 * formatted; for the other rows it is a plain number.
 */
interface Kpi {
  name: string;
  count: number;
}

/**
 * The order here is the order of the rows. An undefined potential leaves out both rows about the
 * reach, whereas 0 keeps them and gives a reach of 0 instead of dividing by zero.
 */
function generateKPIs(post: Post, stats: PostStats, potential?: number): Kpi[] {
  const visitors = stats.registeredVisitors || 0;
  // A topic has its row only if it is both allowed and enabled on the post.
  const isOn = (topic: "liking" | "commenting" | "acknowledging" | "sharing") =>
    post[`${topic}Allowed`] && post[`${topic}Enabled`];
  const kpis: (Kpi | false | undefined)[] = [
    { name: "views", count: stats.registeredVisits },
    { name: "viewers", count: visitors },
    potential !== undefined && { name: "reach.potential", count: potential },
    potential !== undefined && { name: "reach", count: toReach(visitors, potential) },
    isOn("liking") && { name: "likes", count: post.likes?.total ?? 0 },
    isOn("commenting") && { name: "comments", count: post.comments?.total ?? 0 },
    isOn("acknowledging") && { name: "acknowledgements", count: post.acknowledgements?.total ?? 0 },
    isOn("sharing") && { name: "shares", count: stats.shares },
  ];
  // Rows that were left out stand in the list as false or undefined and go here.
  return kpis.filter((kpi): kpi is Kpi => Boolean(kpi));
}

/** In per cent. */
const toReach = (visitors: number, potential: number) =>
  potential ? Math.ceil((visitors / potential) * 100) : 0;

export function StatisticsBox({ post }: { post: Post }): ReactNode {
  const t = useTranslate();
  const showsReach = FlagMgr.has(FeatureFlag.REACH_VISUALIZATION);
  // The ring asks through the same hook with the same post id.
  const stats = useNewsStats(post.id);
  const potential = usePotentialReach(post.channelID, showsReach);
  // Once it has failed, the ring asks again: it must not go away for that.
  const waitsForReach = showsReach && !potential.isFetched;
  // Without the feature flag the reach query is disabled and would never count as fetched, so it
  // is waited for only when the flag is on.
  if (stats.isLoading || waitsForReach) return <SectionSpinner />;
  // A failed request for the reach counts as 0, so the other numbers still show. If the statistics
  // themselves are missing, kpis stays undefined and the box offers to load them again.
  const kpis = stats.data && generateKPIs(post, stats.data, showsReach ? (potential.data ?? 0) : undefined);
  return (
    <ToolbarBox title="editor.toolbar.statistics.title">
      {!kpis && <ErrorBlankSlate onReloadClick={() => stats.refetch()} />}
      <dl className="statistics-rows">
        {kpis?.map(({ name, count }) => (
          <div key={name} className={`row-${name}`}>
            <dt>{t(`editor.toolbar.statistics.${name}`)}</dt>
            <dd>
              {name === "reach" && <DonutReach channelId={post.channelID} postId={post.id} />}
              {name === "reach" ? formatNumber(count / 100, { style: "percent" }) : formatNumber(count)}
            </dd>
          </div>
        ))}
      </dl>
      {kpis?.some(({ name }) => name === "acknowledgements") && (
        <ToolbarAction
          textKey="editor.toolbar.acknowledgement.export"
          className="acknowledge-export"
          onClick={() => startExport(post.id)}
        />
      )}
    </ToolbarBox>
  );
}

/**
 * The box and the ring use the same key for a channel and so share one cached answer, which counts
 * as fresh for two minutes. Both must keep to this hook for that to hold.
 */
function usePotentialReach(channelId: Id, enabled = true) {
  return useQuery({
    queryKey: ["installations/accessor", channelId],
    staleTime: 120_000,
    enabled,
    // The signal lets the query library abort a request that is no longer wanted.
    queryFn: ({ signal }) => installations.getAccessorCount(channelId, signal),
  });
}

/** A ring that shows how many of those who can read a post have done so. */
export function DonutReach({ channelId, postId }: { channelId: Id; postId: Id }): ReactNode {
  const t = useTranslate();
  const potential = usePotentialReach(channelId);
  const stats = useNewsStats(postId);
  const text = (key: string, value?: number) => t(`DonutReach.tooltip.${key}`, value);
  // An empty ring stands in until both numbers are there.
  if (potential.isLoading || stats.isLoading)
    return <DonutChart value={0} total={0} label={text("loading")} />;
  // One failed request is enough, as the share needs both numbers. The ring is drawn full, 1 of 1,
  // and marked as failed.
  if (potential.isError || stats.isError)
    return <DonutChart isFailed value={1} total={1} label={text("error")} />;
  const [all, visitors] = [potential.data ?? 0, stats.data?.registeredVisitors ?? 0];
  // Rounded up, so a single reader among many still shows as 1: 4 visitors of 17 are 23.5 and give
  // 24. With nobody who could read the post it is 0.
  const score = text("score", toReach(visitors, all));
  return (
    <Tooltip
      content={
        <>
          <strong>{score}</strong>
          <br />
          {text("potential")} {formatNumber(all)}
          <br />
          {text("actual")} {formatNumber(visitors)}
        </>
      }
    >
      <DonutChart value={all ? visitors : 0} total={all} label={score} />
    </Tooltip>
  );
}
