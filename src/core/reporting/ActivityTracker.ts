/** What people do in the app, sent to the platform's usage service. Nobody waits for it, nobody hears of failures. */
import { api } from "../api/api";
import { afterPaint } from "../common/afterPaint";
import { authMgr } from "../session/authMgr";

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

  trackActivity(event: UsageEvent, properties: object = {}): void {
    this.#send(event, properties);
  }

  /** `path`: the parts of the new page's path; `from`: the id of the page shown until now. */
  trackPageView(path: (string | undefined)[], from?: string): void {
    afterPaint(() => this.#send("PAGE_VIEW", { path: path.filter((part) => part !== undefined), from }));
  }

  #send(event: string, properties: object): void {
    if (authMgr.hasPreventTracking()) return;
    api.call("event", { event, properties }, { type: "POST", apiPath: "tracking/" });
  }
}

export const ActivityTracker = new UsageTracker();
