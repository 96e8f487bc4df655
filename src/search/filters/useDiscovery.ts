/** What the search service can filter by. It is asked once; after a failure, again by the next page. */
import { useQuery } from "@tanstack/react-query";
import type { SearchDiscovery } from "../../core/api/records";
import { searchClient } from "../lists/useSearchList";

export function useDiscovery(): SearchDiscovery | undefined {
  const { data } = useQuery({
    queryKey: ["search-discovery"],
    queryFn: ({ signal }) => searchClient.discover(signal),
    staleTime: Infinity,
    gcTime: Infinity,
  });
  return data;
}
