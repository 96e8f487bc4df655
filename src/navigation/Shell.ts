/**
 * What stands around the pages: header, sidebar or mega menu, user menu, toolbar. A piece that fails is left out,
 * the pages work without it.
 */
import { App } from "../core/config/App";
import { FeatureFlag, FlagMgr } from "../core/config/FlagMgr";
import { isChunkFailure, showChunkFailure } from "../core/failures/chunkFailure";
import { navigationMgr } from "../core/page/navigationMgr";
import type { Page } from "../core/page/Page";
import { getLogger } from "../core/reporting/loggers";
import { authMgr } from "../core/session/authMgr";
import { getHomeLink } from "../core/session/homeLink";
import { startParameters } from "../core/session/startParameters";
import { createElement } from "../ui-kit/dom/createElement";
import { tellOfLatePart } from "../ui-kit/lazy/lateParts";
import { opensNewTab } from "../ui-kit/links/opensNewTab";
import { type ShellMenu, type Sidebar, shellParts } from "./shellParts";
import type { HeaderBar } from "./stack/HeaderBar";
import type { PageStack } from "./stack/PageStack";

const USER_RETRY_DELAY = 250;
const logger = getLogger("NavigationMgr");

export class Shell {
  hasToolbar?: boolean;
  hasMenu?: boolean;
  hasQuickNav?: boolean;
  loadMenuAndSidebarRetries = 0;

  readonly #stack: PageStack;
  readonly #headerBar: HeaderBar;
  #userMenu?: ShellMenu;
  /** Large screens: the place of what stands beside the page's own header. */
  #headerMenu?: HTMLElement;

  constructor(stack: PageStack, headerBar: HeaderBar) {
    this.#stack = stack;
    this.#headerBar = headerBar;
  }

  /** Nothing of the shell stands in an embedded app. */
  _initializeSidebarAndMenu(): void {
    if (startParameters.embedMode) return;
    if (authMgr.hasUser() && !authMgr.getUser() && this.loadMenuAndSidebarRetries <= 2) {
      this.loadMenuAndSidebarRetries += 1;
      setTimeout(() => this._initializeSidebarAndMenu(), USER_RETRY_DELAY);
    }
    if (!authMgr.isClient()) return;
    this.#loadToolbar();
    authMgr.off("menuChanged", this.#loadToolbar).on("menuChanged", this.#loadToolbar);
    if (!App.isMobile && (authMgr.hasUser() || App.isPublic)) this.hasQuickNav = true;
  }

  #loadToolbar = (): void => {
    if (!this.hasToolbar && this.shouldLoadClientToolbar()) this.renderToolbar();
  };

  shouldLoadClientToolbar(): boolean {
    if (!App.isMobile) return false;
    if (authMgr.hasUser()) return FlagMgr.has(FeatureFlag.PREVIEW_CLIENT_TOOLBAR);
    return App.isPublic && FlagMgr.has(FeatureFlag.PREVIEW_CLIENT_TOOLBAR_PUBLIC);
  }

  renderToolbar(): void {
    this.hasToolbar = true;
    shellParts.toolbar().catch(() => undefined); // Fails again, and counts, where it is built.
  }

  /** Called once, after the first page. */
  async initMenuAndSidebar(): Promise<void> {
    if (startParameters.embedMode) return;
    const isSignedIn = authMgr.hasUser();
    // Phones find their way by the toolbar: it waits for nothing else.
    if (this.hasToolbar) void this.#build(async () => (await shellParts.toolbar())?.init?.());
    const header = this.#build(() => this.initAppHeader());
    if (isSignedIn || App.isPublic || !App.isMobile) {
      await this.#build(async () => {
        await this.initializeNavigation(this.#stack.page);
        this.#stack.hasSidebar = true;
      });
    }
    await header;
    if (isSignedIn) await this.#build(shellParts.startNotifications);
    if (this.hasQuickNav) await this.#build(() => this.#addQuickNavigation());
    if (!App.isMobile) this.#headerBar.pageHeaderContainer.addEventListener("click", this.#goHome);
  }

  async #build(piece: () => Promise<unknown>): Promise<void> {
    try {
      await piece();
    } catch (error) {
      logger.warn(`A piece of the shell could not be built: ${String(error)}`);
      if (isChunkFailure(error)) showChunkFailure(error, { isOfShell: true });
    }
  }

  #goHome = (event: MouseEvent): void => {
    const link = (event.target as Element).closest(".home-link");
    if (!link || event.defaultPrevented || opensNewTab(event)) return;
    event.preventDefault();
    navigationMgr()?.goTo(getHomeLink());
  };

  async #addQuickNavigation(): Promise<void> {
    const render = await shellParts.quickNavigation();
    if (!render) return;
    const element = createElement("div", "keyboard-quick-nav");
    this.#headerBar.pageHeaderContainer.before(element);
    await render(element);
  }

  async initAppHeader(): Promise<void> {
    if (App.isMobile) {
      document.documentElement.classList.add("legacy-header");
      if (App.isAndroid && authMgr.hasUser()) {
        this.#userMenu = await shellParts.userMenu();
        this.#userMenu?.init?.();
        this.hasMenu = true;
      }
    } else if (authMgr.hasUser() || App.isPublic) {
      await this.#initDesktopHeader();
    }
  }

  async #initDesktopHeader(): Promise<void> {
    this.#headerMenu ??= this.#addDesktopHeader();
    const render = await tellOfLatePart(shellParts.desktopHeader());
    await render(this.#headerMenu, { loggedIn: authMgr.hasUser() });
  }

  #addDesktopHeader(): HTMLElement {
    const header = createElement("div", "app-header");
    header.id = "header";
    header.setAttribute("role", "banner");
    const pageHeader = this.#headerBar.findPageHeader();
    if (pageHeader) header.append(pageHeader);
    const menu = document.createElement("menu");
    menu.id = "menu";
    // Its parts are no list items.
    menu.setAttribute("role", "none");
    menu.className = "with-search with-launchpad";
    header.append(menu);
    this.#stack.pageContainer.before(header);
    this.#headerBar.pageHeaderContainer = header;
    return menu;
  }

  isMegaMenuEnabled(): boolean {
    return authMgr.hasUser() && App.isWeb && FlagMgr.has(FeatureFlag.INTRANET_MEGA_MENU);
  }

  async initializeNavigation(page?: Page): Promise<void> {
    if (this.isMegaMenuEnabled()) await this.initializeHorizontalNavigation();
    else await this.initializeSidebarNavigation(page);
  }

  async initializeHorizontalNavigation(): Promise<void> {
    document.documentElement.classList.add("with-mega-menu", "without-sidebar");
    const render = await tellOfLatePart(shellParts.megaMenu());
    await render?.(this.#stack.pageContainer, { initialActiveMenuItemId: this.#stack.page?.menuItemID });
  }

  async initializeSidebarNavigation(page?: Page): Promise<Sidebar> {
    const sidebar = await tellOfLatePart(shellParts.sidebar());
    this.#stack.clientSidebar = sidebar;
    await sidebar.init(App.isMobile && page ? page : false);
    return sidebar;
  }

  async openSidebar(event?: Event): Promise<void> {
    if (!App.isMobile) return;
    if (App.isIOS && !App.isNative) event?.stopPropagation();
    const sidebar = await this.initializeSidebarNavigation(this.#stack.page);
    this.#stack.hasSidebar = true;
    sidebar.open();
  }

  canOpenSidebar(): boolean {
    return Boolean(App.isMobile && this.#stack.hasSidebar && this.#stack.clientSidebar?.isClosed());
  }

  removeSidebar(): void {
    if (this.#stack.hasSidebar) this.#stack.clientSidebar?.dispose();
  }

  openMenu(): void {
    if (this.hasMenu) this.#userMenu?.open?.();
  }

  closeMenu(): void {
    if (this.hasMenu) this.#userMenu?.close?.();
  }
}
