/** The people who belong to a page of the menu, page by page. */
import { type InfiniteData, keepPreviousData, useInfiniteQuery } from "@tanstack/react-query";
import type { Id, ResultPage, UserRecord } from "../api/records";
import { withoutRepeats } from "../common/withoutRepeats";
import { InstallationsClient } from "../installations/InstallationsClient";
import { flattenPages } from "../state/recordQueries";
import { showListedUsers } from "./userRecords";

export interface MembersAsked {
  installationID?: Id;
  /** What was typed to find somebody. */
  query?: string;
  /** A condition on profile fields, in the server's words. */
  filter?: string;
  /** false: without those who have not signed in yet. */
  pending?: boolean;
}

export interface Members {
  users: UserRecord[];
  /** Of all pages. */
  total: number;
  /** What is shown belongs to another question until the answer is there. */
  isLoading: boolean;
  isLoadingMore: boolean;
  hasMore: boolean;
  /** The first page, or a further one, could not be loaded. */
  error: unknown;
  /** Also for another try. */
  loadMore: () => void;
}

const installations = new InstallationsClient();
const pageSize = 10;

/** Without an installation nothing is loaded. */
export function useMembers({ installationID = "", ...asked }: MembersAsked): Members {
  const members = useInfiniteQuery({
    queryKey: ["members", installationID, asked],
    enabled: installationID !== "",
    staleTime: 600_000,
    placeholderData: keepPreviousData,
    initialPageParam: 0,
    queryFn: async ({ pageParam: offset, signal }) => {
      const query = { limit: pageSize, offset, enabled: true, ...asked };
      const page = await installations.getNetworkUsers(installationID, query, signal);
      showListedUsers(page.data ?? []);
      return page;
    },
    getNextPageParam: ({ total, data }, pages) => {
      const loaded = flattenPages(pages)?.length ?? 0;
      return data?.length && loaded < (total ?? 0) ? loaded : undefined;
    },
    select: joinPages,
  });
  const { data, error, isPlaceholderData } = members;
  return {
    users: data?.users ?? nobody,
    total: data?.total ?? 0,
    isLoading: members.isLoading || isPlaceholderData,
    isLoadingMore: members.isFetchingNextPage,
    hasMore: members.hasNextPage && !isPlaceholderData,
    error,
    loadMore: () =>
      void (data && !isPlaceholderData ? members.fetchNextPage({ cancelRefetch: false }) : members.refetch()),
  };
}

const nobody: UserRecord[] = [];

function joinPages({ pages }: InfiniteData<ResultPage<UserRecord>>): Pick<Members, "users" | "total"> {
  const users = flattenPages(pages) ?? [];
  return { users: withoutRepeats(users, ({ id }) => id), total: pages.at(-1)?.total ?? 0 };
}
