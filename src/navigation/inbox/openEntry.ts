/** What a click on a notification does: it counts as read, and shows what it tells of. */
import type { MouseEvent } from "react";
import type { InboxEntry } from "../../core/api/records";
import { App } from "../../core/config/App";
import { openLink, parseInternalLink } from "../../ui-kit/links/openLink";
import { opensNewTab } from "../../ui-kit/links/opensNewTab";
import { notificationInbox } from "./NotificationInbox";

export function openEntry(event: MouseEvent<HTMLAnchorElement>, { id }: InboxEntry): void {
  void notificationInbox.markEntryAsRead(id);
  if (opensNewTab(event)) return;
  const link = event.currentTarget;
  const route = parseInternalLink(link);
  if (route) {
    event.preventDefault();
    void showInApp(route, link);
  } else openLink({ useDefault: !App.isNative }, event);
}

/** Visits of posts are reported with the place from which they were opened. */
async function showInApp(route: string, link: Element): Promise<void> {
  const { goToWithReferrer } = await import("../referrer/goToWithReferrer");
  goToWithReferrer(route, { target: link });
}
