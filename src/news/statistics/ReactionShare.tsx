/** Which share of the visitors likes a post, or has confirmed to have read it, and who they are. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { Id } from "../../core/api/records";
import { useFirstReactions } from "../../core/people/reactionQueries";
import { SectionSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { Donut } from "./Donut";
import { ReactingPeople } from "./ReactingPeople";

export interface ReactionShareProps {
  type: "acknowledges" | "likes";
  postId: Id;
  /** Of the post. */
  visitors: number;
}

export function ReactionShare({ type, postId, visitors }: ReactionShareProps): ReactNode {
  const t = useTranslate();
  const { data: page, isError } = useFirstReactions(type, postId);
  // Without visitors there is nothing to take a share of, and the percentage below would divide by
  // 0. A failed request leaves the section out as well, with no notice from here.
  if (isError || visitors === 0) return null;
  // The 0 only bridges the time until the page arrives, when the spinner is shown instead of the
  // numbers.
  const total = page?.total ?? 0;
  // The caption rounds to the nearest whole: 4 of 9 visitors is 44.4 and reads 44. It may pass
  // 100, as 10 reactions to 8 visitors give 125, while `Donut` stops its ring at the full circle.
  return (
    <section data-statistics-type={type}>
      <h4>{t(`statistics.${type}`)}</h4>
      {page ? (
        <div className="statistics-share">
          <Donut
            value={total}
            total={visitors}
            icon={type === "likes" ? "happiness" : "checkmark"}
            caption={t(`statistics.${type}.caption`, `${Math.round((total / visitors) * 100)}`)}
          />
          <ReactingPeople type={type} postId={postId} total={total} page={page} />
        </div>
      ) : (
        <SectionSpinner />
      )}
    </section>
  );
}
