/** Leads from one's own profile to the points game, where the company plays it. */
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { ListRow } from "../../ui-kit/layout/ListRow";
import { openInApp } from "../../navigation/links/openInApp";

/**
 * One row that leads to the achievements, or nothing at all where the feature flag is off. It
 * takes no props: whether the profile is one's own is decided by `Profile`, which renders it for
 * nobody else.
 */
export function AchievementsTeaser(): ReactNode {
  const t = useTranslate();
  // Asked after the hook, because hooks have to run in the same order at every render.
  if (!FlagMgr.has(FeatureFlag.PREVIEW_ACHIEVEMENTS)) return null;
  return (
    <section className="section-card achievement-section">
      <ul className="list-rows">
        <ListRow
          start={
            <span className="achievement-link-image" aria-hidden>
              🏆
            </span>
          }
          title={t("achievements.profile.title")}
          text={t("achievements.profile.link")}
          href="/achievements"
          onClick={openInApp}
          withArrow
        />
      </ul>
    </section>
  );
}
