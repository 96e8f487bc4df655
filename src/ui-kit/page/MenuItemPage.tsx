/**
 * Base of pages that stand for one menu item: finds or loads the item, takes title and header from its installation,
 * and renders the page's component tree once the installation is known.
 */
import type { ReactNode } from "react";
import { api } from "../../core/api/api";
import type { Id, Installation, MenuNode } from "../../core/api/records";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { NavigationData, Page } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import { renderInto, unmountSafely } from "../dom/renderToFragment";
import { Header } from "../header/Header";
import type { HeaderOptions } from "../header/HeaderOptions";
import { IconName } from "../icons/IconName";
import { AppProviders } from "./AppProviders";
import "./menu-item-page.css";

type MenuItem = Pick<MenuNode, "installationID" | "installation">;

export abstract class MenuItemPage implements Page {
  id = "";
  menuItemID?: Id;
  installation?: Installation;
  installationID?: Id;
  title?: string;
  widget: HTMLElement | null = null;
  /** Phones: the part below the header. */
  content: HTMLElement | null = null;
  header: HTMLElement | null = null;
  /** Holds the component tree. */
  treeContainer: HTMLElement | null = null;
  apiCall?: PromiseLike<MenuNode>;

  /** Further classes of the page element. */
  get classNames(): string {
    return "";
  }

  abstract render(): ReactNode;
  /** What is shown when the menu item cannot be loaded; without it the page stays empty. */
  renderError?(error: unknown): ReactNode;

  /** The page is shown at once, and filled when its menu item is there. */
  show(data?: NavigationData): unknown {
    this.menuItemID = data?.menuItemID as Id | undefined;
    const menuItem = this.menuItemID ? authMgr.getMenuItem(this.menuItemID) : undefined;
    if (menuItem) this.init(menuItem);
    else void this.#load();
    return navigationMgr()?.showPage(this);
  }

  async #load(): Promise<void> {
    const widget = this.getWidget();
    try {
      const menuItem = await this.loadMenuData();
      if (this.widget !== widget) return;
      this.init(menuItem);
      this.renderTree();
    } catch (error) {
      if (this.widget === widget && this.renderError) this.#fill(this.renderError(error));
    }
  }

  init({ installationID, installation }: MenuItem): void {
    this.installationID = installationID;
    this.installation = installation;
    this.updateHeader();
    const navigation = navigationMgr();
    navigation?.showPageIdentifierToDocRootEl(this);
    navigation?.togglePageSpecificStates(installation, { pageEl: this.getWidget() });
    navigation?.updateTitle(this);
  }

  async loadMenuData(): Promise<MenuNode> {
    const call = api.getMenuItem(this.menuItemID ?? "");
    this.apiCall = call;
    try {
      return await call;
    } finally {
      if (this.apiCall === call) this.apiCall = undefined;
    }
  }

  getWidget(): HTMLElement {
    if (this.widget) return this.widget;
    const widget = document.createElement("div");
    widget.className = ["page", this.id, this.classNames].filter(Boolean).join(" ");
    this.widget = widget;
    this.treeContainer = widget;
    if (App.isMobile) {
      this.content = document.createElement("div");
      this.content.className = "page-below-header";
      widget.append(this.content);
      this.treeContainer = this.content;
    }
    this.updateHeader();
    this.renderTree();
    return widget;
  }

  updateHeader(): void {
    const localization = this.installation?.config?.localization;
    this.title = this.installation && navigationMgr()?.getPageTitles(this, localization).headerTitle;
    this.header?.remove();
    this.header = new Header({
      title: { text: this.title ?? "" },
      buttons: App.isMobile ? navigationButtons() : [],
      withLogo: true,
      bypassComponentForm: true,
    }).getWidget();
    if (App.isMobile) this.widget?.prepend(this.header);
    else navigationMgr()?.updatePageHeader(this);
  }

  renderTree(): void {
    if (this.installation) this.#fill(this.render());
  }

  #fill(tree: ReactNode): void {
    if (this.treeContainer) renderInto(this.treeContainer, <AppProviders>{tree}</AppProviders>);
  }

  dispose(): void {
    this.apiCall = api.abortCall(this.apiCall);
    unmountSafely(this.treeContainer);
    this.widget?.remove();
    this.widget = this.content = this.header = this.treeContainer = null;
  }
}

/** Android opens the navigation at the left and the user's menu at the right, iOS the navigation at the right. */
function navigationButtons(): HeaderOptions["buttons"] {
  const openSidebar = (event: Event) => navigationMgr()?.openSidebar(event);
  const navigation = { label: i18n.get("sidebar.title"), action: openSidebar };
  const type = "menu-button right yq-icon";
  if (!App.isAndroid) return [null, { ...navigation, type, text: IconName.menu }];
  const openMenu = () => navigationMgr()?.openMenu();
  return [
    navigation,
    { type, text: IconName.verticalEllipsis, label: i18n.get("menu.title"), action: openMenu },
  ];
}
