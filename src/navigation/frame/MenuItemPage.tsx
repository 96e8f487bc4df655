/**
 * A page that stands for one menu item, or for an installation outside the menu: finds or loads it, takes title and
 * header from the installation, and renders once that is known.
 */
import type { ReactNode } from "react";
import { api } from "../../core/api/api";
import type { Id, Installation, MenuNode } from "../../core/api/records";
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { NavigationData } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import type { HeaderOptions } from "../../ui-kit/header/HeaderOptions";
import { FramedPage } from "./FramedPage";
import { closeButtons, navigationButtons } from "./headerButtons";
import "./menu-item-page.css";

/**
 * The two fields a page needs. Narrowing to them lets `loadMenuData` answer with a bare
 * installation in the same shape as a real menu item.
 */
type MenuItem = Pick<MenuNode, "installationID" | "installation">;

export abstract class MenuItemPage extends FramedPage {
  menuItemID?: Id;
  installation?: Installation;
  installationID?: Id;
  /**
   * The request in flight, kept so that `dispose` can abort it. `#waitFor` sets it and clears it
   * once that request settles.
   */
  apiCall?: PromiseLike<unknown>;

  constructor() {
    super("");
  }

  /** What is shown when the menu item cannot be loaded; without it the page stays empty. */
  protected renderError?(error: unknown): ReactNode;

  override get title(): string {
    const localization = this.installation?.config?.localization;
    return (this.installation && navigationMgr()?.getPageTitles(this, localization).headerTitle) ?? "";
  }

  protected override get headerOptions(): HeaderOptions {
    const buttons = this.isOverlay ? closeButtons(this) : navigationButtons();
    return { buttons, bypassComponentForm: true };
  }

  protected override subjectOf({ menuItemID, installationID, deepLink }: NavigationData): string {
    // Array entries that are undefined are written as null, so `{ menuItemID: "m" }` gives
    // `["m",null,null]`.
    return JSON.stringify([menuItemID, installationID, deepLink]);
  }

  protected override opensAsOverlay(_data: NavigationData): boolean {
    return false;
  }

  /** The page is shown at once, and filled when its menu item is there. */
  override show(data: NavigationData = {}): unknown {
    // Decided only while there is no widget, so showing an open page again keeps its mode.
    if (!this.widget) this.isOverlay = this.opensAsOverlay(data);
    this.data = data;
    this.menuItemID = data.menuItemID as Id | undefined;
    this.installationID = data.installationID as Id | undefined;
    const menuItem = this.menuItemID ? authMgr.getMenuItem(this.menuItemID) : undefined;
    if (menuItem) this.init(menuItem);
    else void this.#load();
    return this.isOverlay ? navigationMgr()?.showOverlay(this) : navigationMgr()?.showPage(this);
  }

  async #load(): Promise<void> {
    // The widget serves as a token for this opening of the page. If the page has since been
    // disposed or opened anew, the comparisons below fail and a late answer or error changes
    // nothing.
    const widget = this.getWidget();
    try {
      const menuItem = await this.loadMenuData();
      if (this.widget !== widget) return;
      this.init(menuItem);
      this.renderTree();
    } catch (error) {
      if (this.widget === widget && this.renderError) this.renderTree(this.renderError(error));
    }
  }

  init({ installationID, installation }: MenuItem): void {
    // Both fields must be set before the header and title are updated, because `title` reads the
    // installation and is empty without it.
    this.installationID = installationID;
    this.installation = installation;
    const pageEl = this.getWidget();
    this.updateHeader();
    const navigation = navigationMgr();
    navigation?.showPageIdentifierToDocRootEl(this);
    navigation?.togglePageSpecificStates(installation, { pageEl });
    navigation?.updateTitle(this);
  }

  async loadMenuData(): Promise<MenuItem> {
    const { installationID } = this;
    // The menu item wins when both ids are given. The installation is loaded directly only when it
    // is the sole id.
    if (this.menuItemID || !installationID) return this.#waitFor(api.getMenuItem(this.menuItemID ?? ""));
    return { installationID, installation: await this.#waitFor(api.getInstallation(installationID)) };
  }

  async #waitFor<T>(call: PromiseLike<T>): Promise<T> {
    this.apiCall = call;
    try {
      return await call;
    } finally {
      // A later request may have taken the field meanwhile, and that one must stay abortable.
      if (this.apiCall === call) this.apiCall = undefined;
    }
  }

  /** The component tree brings what scrolls. */
  protected override createContent(widget: HTMLElement): void {
    // On large screens the tree goes straight into the widget, on phones into an element of its
    // own below the header.
    this.treeContainer = widget;
    if (!App.isMobile) return;
    this.treeContainer = this.content = document.createElement("div");
    this.content.className = "page-below-header";
    widget.append(this.content);
  }

  updateHeader(): void {
    this.refreshHeader();
  }

  /**
   * Without an argument, the tree is rendered only if the installation is known. Before that, the
   * call does nothing.
   */
  override renderTree(tree = this.installation && this.render()): void {
    if (tree) super.renderTree(tree);
  }

  override dispose(): void {
    this.apiCall = api.abortCall(this.apiCall);
    super.dispose();
  }
}
