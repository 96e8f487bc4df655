/** How many of those who may read the channel have seen the post. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { Id } from "../../core/api/records";
import { formatNumber } from "../../core/i18n/numbers";
import { useAccessorCount } from "../../core/installations/useAccessorCount";
import { useFailureNotice } from "../../ui-kit/errors/useFailureNotice";
import { SectionSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { Donut } from "./Donut";

export function Reach({ channelId, visitors }: { channelId: Id; visitors: number }): ReactNode {
  const t = useTranslate();
  const { data: readers, error } = useAccessorCount(channelId);
  useFailureNotice(error);
  // The notice above already tells of the failure, so the section is left out and the other
  // statistics stay.
  if (error) return null;
  // Rounded up, so that a few visitors among many readers don't show as 0%: 1 of 300 is 0.33 and
  // becomes 1. With no readers, or none known yet, it is 0. The label divides by 100 again because
  // the percent style expects a fraction.
  const percent = readers ? Math.ceil((visitors / readers) * 100) : 0;
  // Only undefined means that the count is still on its way. A count of 0 is an answer and shows
  // an empty ring.
  return (
    <section data-statistics-type="reach">
      <h4>{t("statistics.reach")}</h4>
      {readers === undefined ? (
        <SectionSpinner />
      ) : (
        <Donut
          value={visitors}
          total={readers}
          label={formatNumber(percent / 100, { style: "percent" })}
          caption={t("statistics.reach.caption", formatNumber(visitors), formatNumber(readers))}
        />
      )}
    </section>
  );
}
