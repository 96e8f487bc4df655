/** The campaign that a post belongs to. */
import { useInfiniteQuery } from "@tanstack/react-query";
import { type ReactNode, useEffect } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { CampaignsClient } from "../../core/api/CampaignsClient";
import type { Id } from "../../core/api/records";
import { SelectBase } from "../../ui-kit/form-kit/selects/SelectBase";

interface CampaignSelectProps {
  /**
   * Null stands for no campaign, which is the first of the options.
   */
  value: Id | null;
  onChange: (id?: Id | null) => void;
}

const campaigns = new CampaignsClient();

export function CampaignSelect(props: CampaignSelectProps): ReactNode {
  const t = useTranslate();
  const { data, isFetching, hasNextPage, fetchNextPage, isError } = useInfiniteQuery({
    queryKey: ["allCampaigns"],
    initialPageParam: "",
    refetchOnWindowFocus: false,
    queryFn: ({ pageParam, signal }) =>
      campaigns.getCampaigns({ limit: 100, ...(pageParam && { cursor: pageParam }) }, "title", signal),
    // No cursor in a page's answer means that it was the last.
    getNextPageParam: ({ cursor }) => cursor,
  });
  useEffect(() => {
    // Fetches the pages one after another until none is left, so that the select can offer them
    // all. Stopping at an error keeps a failing request from being repeated without end.
    if (!isFetching && hasNextPage && !isError) void fetchNextPage();
  }, [isFetching, hasNextPage, isError, fetchNextPage]);
  // While pages are still coming in, the list holds those that have arrived; before the first one,
  // just the choice of none.
  const options = [
    { value: null as Id | null, label: t("editor.toolbar.campaign.selector.option.none") },
    ...(data?.pages ?? []).flatMap((page) =>
      (page.data ?? []).map(({ id, title }) => ({ value: id as Id | null, label: title })),
    ),
  ];
  return (
    <SelectBase
      isLoading={isFetching}
      options={options}
      aria-label={t("editor.toolbar.campaign.selector.label")}
      {...props}
    />
  );
}
