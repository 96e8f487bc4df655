/** The notifications on phones: over the page that the user came from, or as a page of its own. */
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { CloseOptions, NavigationData } from "../../core/page/Page";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
import { Header } from "../../ui-kit/header/Header";
import type { HeaderOptions } from "../../ui-kit/header/HeaderOptions";
import { IconName } from "../../ui-kit/icons/IconName";
import { AppProviders } from "../../ui-kit/page/AppProviders";
import { TitledPage } from "../TitledPage";
import { NOTIFICATIONS_PAGE_ID } from "./NotificationConstants";
import { notificationInbox } from "./NotificationInbox";
import { NotificationInboxList } from "./NotificationInboxList";

export class NotificationsPage extends TitledPage {
  isOverlay = false;
  content: HTMLElement | null = null;

  constructor() {
    super({ id: NOTIFICATIONS_PAGE_ID, title: "notifications.title" });
  }

  get scroller(): HTMLElement | null {
    return this.content;
  }

  /** Large screens have a dropdown instead. */
  show({ asPage }: NavigationData = {}): unknown {
    if (!App.isMobile) return undefined;
    const navigation = navigationMgr();
    // The page stays where it is when it is asked for once more.
    const isOverlay = asPage !== true && navigation?.page !== this;
    if (isOverlay !== this.isOverlay) this.dispose();
    this.isOverlay = isOverlay;
    return isOverlay ? navigation?.showOverlay(this) : navigation?.showPage(this);
  }

  getWidget(): HTMLElement {
    if (this.widget) return this.widget;
    const header = new Header({
      title: { text: this.title },
      buttons: this.#headerButtons(),
      withLogo: !this.isOverlay,
      asOverlay: this.isOverlay,
    }).getWidget();
    this.content = document.createElement("div");
    this.content.className = "page-content scrolling no-bottom-padding";
    this.widget = document.createElement("div");
    this.widget.className = `page notifications${this.isOverlay ? " slide-bottom" : ""}`;
    this.widget.append(header, this.content);
    renderInto(
      this.content,
      <AppProviders>
        <NotificationInboxList scrollEl={this.content} />
      </AppProviders>,
    );
    AccessibilityHelper.focusHeader(header);
    return this.widget;
  }

  #headerButtons(): HeaderOptions["buttons"] {
    if (this.isOverlay) {
      if (!App.isIOS) return [{ action: this._onClose }];
      const text = i18n.get("close");
      return [null, { type: "close-button left", text, label: text, action: this._onClose }];
    }
    const sidebar = {
      label: i18n.get("sidebar.title"),
      action: (event: Event) => navigationMgr()?.openSidebar(event),
    };
    if (App.isAndroid) return [sidebar];
    return [null, { ...sidebar, type: "menu-button right yq-icon", text: IconName.menu }];
  }

  refreshOnPull(): Promise<void> {
    return notificationInbox.loadNew();
  }

  _onClose = (event?: Event | null, options?: CloseOptions): void => {
    if (!this.isOverlay) return;
    if (App.isIOS && !App.isNative) event?.stopPropagation();
    navigationMgr()?.hideOverlay(this, options);
  };

  dispose(): void {
    unmountSafely(this.content);
    this.widget?.remove();
    this.widget = this.content = null;
  }
}

export const notificationsPage = new NotificationsPage();
