/** What the search service is asked for. */
import type { SearchRequest, SearchType } from "../../core/api/records";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";

/** A list of hits, whatever the term and however far it is read. */
export type ListRequest = Omit<SearchRequest, "q" | "cursor">;

const SEARCH_LIMIT = 31;

/** Everything that is no person. */
function contentTypes(): SearchType[] {
  const files: SearchType[] = FlagMgr.has(FeatureFlag.FILES_IN_SEARCH_RESULTS) ? ["files"] : [];
  return ["content", "launchpadApp", ...files];
}

/** While somebody types. */
export const previewRequests = (): [users: ListRequest, content: ListRequest] => [
  { types: ["user"], limit: 5 },
  { types: contentTypes(), limit: 5 },
];

/** For the view without tabs. */
export const simpleRequests = (): { users: ListRequest; content: ListRequest } => ({
  users: { types: ["user"], limit: App.isMobile ? 5 : 11 },
  content: { types: ["content", "launchpadApp"], limit: SEARCH_LIMIT },
});

export type TabKey = "topResults" | "installations" | "posts" | "files" | "users" | "apps" | "ms365";

/** For the views with tabs. What the tenant has switched off is missing. */
export function buildSearchRequests(): Partial<Record<TabKey, ListRequest>> {
  const has = (flag: FeatureFlag) => FlagMgr.has(flag);
  const include = (isOn: boolean) => ({ filterSuggestions: isOn, filterDescriptions: isOn });
  const limit = SEARCH_LIMIT;
  return {
    apps: { types: ["launchpadApp"], limit },
    installations: { types: ["installation"], limit, include: include(has(FeatureFlag.HASHTAGS)) },
    posts: { types: ["post"], limit, include: include(has(FeatureFlag.SEARCH_RESULTS_FILTERING)) },
    users: { types: ["user"], limit },
    topResults: { types: contentTypes(), limit },
    ...(has(FeatureFlag.FILES_IN_SEARCH_RESULTS) && { files: { types: ["files"], limit } }),
    ...(has(FeatureFlag.INTEGRATION_SETTINGS_EX) && { ms365: { types: ["ms365"], limit } }),
  };
}
