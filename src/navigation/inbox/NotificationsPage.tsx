/** The notifications on phones: over the page that the user came from, or as a page of its own. */
import type { ReactNode } from "react";
import { App } from "../../core/config/App";
import type { NavigationData } from "../../core/page/Page";
import type { HeaderOptions } from "../../ui-kit/header/HeaderOptions";
import { FramedPage } from "../frame/FramedPage";
import { closeButtons, navigationButtons } from "../frame/headerButtons";
import { NOTIFICATIONS_PAGE_ID } from "./NotificationConstants";
import { notificationInbox } from "./NotificationInbox";
import { NotificationInboxList } from "./NotificationInboxList";

export class NotificationsPage extends FramedPage {
  override overlayOpenMode = "slide-bottom";
  protected override contentClassNames = "no-bottom-padding";

  constructor() {
    super(NOTIFICATIONS_PAGE_ID, "notifications.title");
  }

  /** Large screens have a dropdown instead. */
  override show(data?: NavigationData): unknown {
    // Asked at each call. On large screens nothing of the inherited `show` runs, and the caller
    // gets undefined.
    return App.isMobile ? super.show(data) : undefined;
  }

  protected override get headerOptions(): HeaderOptions {
    // A getter, so the buttons follow the value of `isOverlay` at the time of reading.
    return { buttons: this.isOverlay ? closeButtons(this, true) : navigationButtons(false) };
  }

  protected render(): ReactNode {
    // Without a content element the list scrolls by itself. `isShown` keeps its default, so the
    // inbox counts as active for as long as the list is mounted.
    return <NotificationInboxList scrollEl={this.content ?? undefined} />;
  }

  refreshOnPull(): Promise<void> {
    // Does nothing unless the mounted list has made the inbox active. The promise settles after
    // the refresh and the attempt to mark the entries as seen.
    return notificationInbox.loadNew();
  }
}

export const notificationsPage = new NotificationsPage();
