/** For the `onClick` of links within the app, which then does not load anew. */
import type { MouseEvent } from "react";
import { navigationMgr } from "../../core/page/navigationMgr";
import { opensNewTab } from "../../ui-kit/links/opensNewTab";

export function openInApp(event: MouseEvent<HTMLElement>): void {
  const path = event.currentTarget.getAttribute("href");
  if (!path || opensNewTab(event)) return;
  event.preventDefault();
  navigationMgr()?.goTo(path);
}
