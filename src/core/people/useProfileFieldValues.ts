/** The values that a profile field has among the users, page by page. */
import { type InfiniteData, keepPreviousData, useInfiniteQuery } from "@tanstack/react-query";
import type { ProfileFieldValues } from "../api/records";
import { UsersClient } from "./UsersClient";

const users = new UsersClient();
const pageSize = 60;

export interface ValuesAsked {
  /** What was typed to find a value. */
  query?: string;
  /** Counts only the users who fulfil it. */
  filter?: string;
}

export function useProfileFieldValues(slug: string, asked: ValuesAsked) {
  return useInfiniteQuery({
    queryKey: ["profile-field-values", slug, asked],
    placeholderData: keepPreviousData,
    initialPageParam: undefined as string | undefined,
    queryFn: ({ pageParam: after, signal }) =>
      users.getProfileFieldValues(slug, { limit: pageSize, after, ...asked }, signal),
    getNextPageParam: (last) => last.after_key,
    select: joinPages,
  });
}

const joinPages = ({ pages }: InfiniteData<Partial<ProfileFieldValues>>): string[] => [
  ...new Set(pages.flatMap(({ results = [] }) => results)),
];
