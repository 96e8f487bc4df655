/** Lets a finger load the content of a page again, where the page offers it. */
import { App } from "../../core/config/App";
import type { Page } from "../../core/page/Page";
import { shellParts } from "../shellParts";

export async function attachPullToRefresh(page: Partial<Page>, isShown: () => boolean): Promise<void> {
  const { content } = page;
  if (!App.isTouchDevice || !content || !page.refreshOnPull || page.pullToRefresh) return;
  if (page.disablePullToRefresh || page.requiresNativeView) return;
  // Without its code the page is what it is.
  const PullToRefresh = await shellParts.pullToRefresh().catch(() => undefined);
  if (!PullToRefresh || page.pullToRefresh || !isShown()) return;
  page.pullToRefresh = new PullToRefresh(content, {
    ...page.pullToRefreshOptions,
    callback: (isPulled: boolean) => page.refreshOnPull?.(isPulled),
  });
}

export function disposePullToRefresh(page: Partial<Page>): void {
  page.pullToRefresh?.dispose();
  page.pullToRefresh = null;
}
