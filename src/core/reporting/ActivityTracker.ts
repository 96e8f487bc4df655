/** What people do in the app, sent to the platform's usage service. Nobody waits for it, nobody hears of failures. */

const EVENTS = {
  OPEN_APP: "OPEN_APP",
  ERROR: "ERROR",
  SHOW_ARTICLE: "SHOW_ARTICLE",
  SHARE_ARTICLE: "SHARE_ARTICLE",
  PRIMARY_VIDEO_PLAYED: "PRIMARY_VIDEO_PLAYED",
  OPEN_SEARCH_RESULT: "OPEN_SEARCH_RESULT",
  SEARCH_SORTING_APPLIED: "SEARCH_SORTING_APPLIED",
  SEARCH_FILTER_APPLIED: "SEARCH_FILTER_APPLIED",
  OPEN_SEARCH_RESULTS_PAGE: "OPEN_SEARCH_RESULTS_PAGE",
  SEARCH_BAR_TYPED: "SEARCH_BAR_TYPED",
  NOTIFICATION_CENTER_VIEWED: "NOTIFICATION_CENTER_VIEWED",
  EDIT_PAGE_CLIENT: "EDIT_PAGE_CLIENT",
  EDIT_ARTICLE_CLIENT: "EDIT_ARTICLE_CLIENT",
  CREATE_ARTICLE_CLIENT: "CREATE_ARTICLE_CLIENT",
  RECOMMEND: "RECOMMEND",
  NOTIFICATIONS_SETTINGS_UPDATED: "NOTIFICATIONS_SETTINGS_UPDATED",
  DELETE_ACCOUNT: "DELETE_ACCOUNT",
  HASHTAG_CLICKED: "HASHTAG_CLICKED",
  CLICK_LAUNCHPAD_APP: "CLICK_LAUNCHPAD_APP",
  OPEN_LAUNCHPAD: "OPEN_LAUNCHPAD",
} as const;

export type UsageEvent = keyof typeof EVENTS;

class UsageTracker {
  readonly EVENTS = EVENTS;

  trackActivity(_event: UsageEvent, _properties: object = {}): void {}

  /** `path`: the parts of the new page's path; `from`: the id of the page shown until now. */
  trackPageView(_path: (string | undefined)[], _from?: string): void {}
}

export const ActivityTracker = new UsageTracker();
