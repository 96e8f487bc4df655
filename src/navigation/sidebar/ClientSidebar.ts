/**
 * The menu beside the page. Desktops show it as a column; phones keep it under the page, which slides aside by call
 * or by finger.
 */
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { NavigationData, Page } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import { UnreadMgr } from "../../core/state/UnreadMgr";
import { createElement } from "../../ui-kit/dom/createElement";
import { onceLaidOut } from "../../ui-kit/dom/onceLaidOut";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
import { blur } from "../../ui-kit/focus/inputFocus";
import { openMenuLink } from "../menu/openMenuLink";
import { type Sidebar, shellParts } from "../shellParts";
import { isShownAsOverlay } from "../stack/overlayMotion";
import { ChannelLists } from "./ChannelLists";
import { keepFocus } from "./keepFocus";
import { createMenuList, endCategory } from "./menuList";
import { MenuSelection } from "./MenuSelection";
import { createSearchField } from "./searchField";
import "./sidebar.css";
import { addSidebarButton } from "./sidebarButton";
import { SidebarDrawer } from "./SidebarDrawer";
import { SidebarHead } from "./SidebarHead";

/** Long enough to tell that the user has really looked at the page. */
const MARK_AS_READ_DELAY_MS = 3000;
const ROOM_ABOVE_SELECTED = 75;

export class ClientSidebar implements Sidebar {
  readonly id = "sidebar";
  widget: HTMLElement | null = null;
  disposed = false;

  /** Desktops only. */
  #button?: HTMLElement;
  /** Phones only. */
  #head?: SidebarHead;
  #search?: HTMLElement;
  #list?: HTMLElement;
  /** What scrolls on phones: the entries below the head, or the whole sidebar. */
  #scroller?: HTMLElement;
  #drawer?: SidebarDrawer;
  /** Has the focus again when the sidebar is closed by key. */
  #opener: Element | null = null;
  /** Address of the shown page, which may tell more about its entry than the page does. */
  #pageURL?: string;
  /** The page of a post that is still on its way: its channel is not known yet. */
  #coming?: Page;
  readonly #selection = new MenuSelection();
  readonly #channels = new ChannelLists((list) => this.#onChannelsLoaded(list));

  getMenuItem(id: string, root: Element | null = this.widget): HTMLElement | null {
    return root?.querySelector<HTMLElement>(`[data-menu-item-id="${CSS.escape(id)}"]`) ?? null;
  }

  /** Phones call this before every opening. */
  async init(page: Page | null | false): Promise<void> {
    if (this.disposed) return;
    const isFirst = !this.widget;
    this.widget ??= this.#create();
    await this.#refreshList();
    if (!this.widget) return;
    if (isFirst) this.#listen();
    if (App.isMobile) this.#prepareDrawer(page || undefined);
    if (this.widget.isConnected) return;
    (App.isMobile ? document.body : document.getElementById("wrapper"))?.prepend(this.widget);
  }

  #create(): HTMLElement {
    const sidebar = document.createElement("div");
    sidebar.id = "sidebar";
    sidebar.setAttribute("role", "navigation");
    sidebar.setAttribute("aria-live", "polite");
    sidebar.setAttribute("aria-label", i18n.get("sidebar.title"));
    sidebar.addEventListener("click", openMenuLink);
    this.#pageURL = `/${navigationMgr()?.getCurrentURL() ?? ""}`;
    this.#scroller = sidebar;
    if (!App.isMobile) {
      sidebar.append(createElement("h3", "visually-hidden", i18n.get("sidebar.title")));
      this.#button = addSidebarButton(sidebar);
      return sidebar;
    }

    // Safari shows pressed states only where somebody listens to touches.
    document.body.addEventListener("touchstart", () => undefined, { passive: true });
    this.#head = new SidebarHead();
    this.#search = createSearchField();
    sidebar.addEventListener("keydown", (event) => this.#leaveByEscape(event));
    sidebar.className = "no-header scrolling";
    sidebar.append(this.#head.widget);
    if (App.isCompact && !App.isPublic && !App.getWhitelabelOption("useSimpleIosSidebar")) {
      sidebar.classList.remove("scrolling");
      this.#scroller = createElement("div", "plugin-list-container scrolling");
      sidebar.append(this.#scroller);
    }
    return sidebar;
  }

  #listen(): void {
    authMgr.on("menuChanged", () => void this.#refreshList());
    navigationMgr()?.on("onNavigate", ({ page, targetURL }) => {
      if (isShownAsOverlay(page)) return;
      this.#pageURL = targetURL;
      this.#coming = page.id === "news" && !page.post ? page : undefined;
      if (!this.#coming) this.#select(page);
    });
    navigationMgr()?.on("onPageDescribed", (page) => {
      if (page !== this.#coming) return;
      if (page.post) this.#coming = undefined;
      // One that could not be loaded may still come when the reader tries again.
      if (page.post || page.widget?.classList.contains("notFound")) this.#select(page);
    });
  }

  /** Draws all entries anew and puts them in the place of the former ones at once. */
  async #refreshList(): Promise<void> {
    const personalEntries = await this.#placeUserMenu();
    if (!this.widget) return;
    const list = createMenuList({
      channels: this.#channels,
      onPeek: (newsPage) => this.#selection.showChannels(newsPage),
    });
    if (this.#search) list.prepend(this.#search);
    // Else screen readers would read out all entries whenever one has changed.
    list.setAttribute("aria-live", "off");
    if (personalEntries.length > 0) endCategory(list);
    list.append(...personalEntries);

    const former = this.#list;
    const scrollTop = former?.scrollTop ?? 0;
    if (former) keepFocus(this.widget, () => former.replaceWith(list));
    else {
      list.classList.add("first-list");
      this.#scroller?.append(list);
    }
    list.scrollTop = scrollTop;
    this.#list = list;
    this.#select();
  }

  /** On iOS: icons in the head of phones, and further entries, which are answered, elsewhere. */
  async #placeUserMenu(): Promise<Node[]> {
    const isSimple = !App.isCompact || Boolean(App.getWhitelabelOption("useSimpleIosSidebar"));
    if (App.isAndroid || isSimple) await this.#head?.showBell();
    if (!App.isIOS || !authMgr.hasUser()) return [];
    const menu = (await shellParts.userMenu())?.getList?.();
    if (menu && !isSimple) this.#head?.showMenu(menu);
    if (!menu || !isSimple) return [];
    const entries = [...menu.children].filter((entry) => !entry.matches(".notification-bell"));
    return entries.map((entry) => entry.cloneNode(true));
  }

  #onChannelsLoaded(list: HTMLElement): void {
    if (!this.#list?.contains(list)) return;
    if (this.#selection.isLost) this.#select(undefined, list);
  }

  #select(page = navigationMgr()?.page, root: Element | null = this.widget): void {
    if (!root || !page?.widget || isShownAsOverlay(page)) return;
    const entry = this.#selection.update(root, page, this.#pageURL);
    if (!entry) return;
    this.#scrollToSelected();
    // A post says nothing about the others of its channel, a folder nothing about what is unread in its pages. Feeds tell
    // themselves what they have shown.
    if (page.post || ["feed", "archive", "menuPage"].includes(page.id)) return;
    const { installationId = "", menuItemId = "" } = entry.dataset;
    const findMarker = () =>
      (authMgr.getInstallation(installationId) ?? authMgr.getMenuItem(menuItemId))?.unreadMarker?.ref;
    const ref = findMarker();
    if (!ref) return;
    setTimeout(() => findMarker() === ref && UnreadMgr.markRead(ref), MARK_AS_READ_DELAY_MS);
  }

  /** A channel is scrolled to with its news page. */
  #scrollToSelected(): void {
    const { entry } = this.#selection;
    const scroller = App.isMobile ? this.#scroller : this.#list;
    const target = entry?.closest(".channel-list")?.previousElementSibling ?? entry;
    if (!target || !scroller || this.widget?.hidden) return;
    onceLaidOut(target, () => {
      const { top, bottom } = target.getBoundingClientRect();
      const view = scroller.getBoundingClientRect();
      if (top < view.top || bottom > view.bottom) scroller.scrollTop += top - view.top - ROOM_ABOVE_SELECTED;
    });
  }

  #prepareDrawer(page?: Page): void {
    this.#drawer ??= new SidebarDrawer({
      page: page?.widget ?? document.getElementById("wrapper") ?? document.body,
      onReveal: () => this.setVisibility(true),
      onSettled: (isOpen) => this.#onDrawerSettled(isOpen),
      onPageTapped: () => this.#returnToPage(),
    });
    if (page?.widget) this.#drawer.setPage(page.widget);
    if (page?.requiresNativeView) {
      this.open();
      this.disableDrawer();
    } else if (this.isClosed()) {
      this.updateAriaSettings();
      this.setVisibility(false);
    }
  }

  #onDrawerSettled(isOpen: boolean): void {
    this.widget?.classList.toggle("open", isOpen);
    this.setVisibility(isOpen);
    this.updateAriaSettings();
    // The keyboard goes with what has left the screen. Whoever already writes in what has come keeps it.
    if (document.activeElement?.closest("[hidden], [inert]")) blur();
  }

  /** The page of a native view stays beside the sidebar, and comes back when it is shown again. */
  #returnToPage(): void {
    const page = navigationMgr()?.page as (Page & { data?: NavigationData }) | undefined;
    if (!page?.requiresNativeView) this.close();
    else if (App.isNative && page.data) page.show(page.data);
  }

  show(): void {
    this.open();
  }

  open(): void {
    if (!this.#drawer || !this.isClosed()) return;
    this.#opener = document.activeElement;
    this.setVisibility(true);
    this.#drawer.open();
    this.updateAriaSettings();
    if (authMgr.hasUser()) void shellParts.notificationCentre().then((centre) => centre?.startLiveUpdate());
  }

  close(): void {
    if (this.isClosed()) return;
    this.updateAriaSettings(true);
    this.#drawer?.close();
  }

  #leaveByEscape({ key, defaultPrevented }: KeyboardEvent): void {
    if (key !== "Escape" || defaultPrevented) return;
    this.close();
    AccessibilityHelper.attemptFocus(this.#opener);
  }

  /** The back button of Android closes what is on top by this name. */
  _onClose(): void {
    this.close();
  }

  isClosed(): boolean {
    return !this.#drawer?.isOpen;
  }

  enableDrawer(): void {
    this.#drawer?.enable();
  }

  disableDrawer(): void {
    this.#drawer?.disable();
  }

  setDragElement(element: HTMLElement): void {
    this.#drawer?.setPage(element);
  }

  setVisibility(visible: boolean): void {
    this.widget?.toggleAttribute("hidden", !visible);
    if (!visible) return;
    this.#scrollToSelected();
    this.#placeAboutEntry();
  }

  /** Visitors find it at the lower end where the entries leave room. */
  #placeAboutEntry(): void {
    if (!this.#scroller || authMgr.hasUser()) return;
    const { scrollHeight, clientHeight } = this.#scroller;
    this.getMenuItem("about")?.classList.toggle("sticky-info", scrollHeight <= clientHeight + 10);
  }

  /** Screen readers find either the sidebar or the page with its toolbar. */
  updateAriaSettings(forceHidden = false): void {
    const { widget } = this;
    const manager = navigationMgr();
    if (!App.isMobile || !widget || !manager) return;
    const isHidden = forceHidden || this.isClosed() || manager.getAllOverlays().length > 0;
    setHidden(widget, isHidden);
    widget.setAttribute("aria-live", isHidden ? "off" : "polite");
    for (const element of document.querySelectorAll("#wrapper > :is(.page, #toolbar)")) {
      setHidden(element, !isHidden);
      element.toggleAttribute("inert", !isHidden);
    }
    // The search field comes first in some menus, but would open the keyboard.
    if (!isHidden && !widget.contains(document.activeElement)) {
      AccessibilityHelper.attemptFocus(widget.querySelector("a[href]"));
    }
  }

  /** The sidebar does not come back after this. */
  dispose(): void {
    this.#drawer?.dispose();
    this.#button?.remove();
    this.widget?.remove();
    this.#drawer = undefined;
    this.#list = undefined;
    this.widget = null;
    this.disposed = true;
  }
}

function setHidden(element: Element, isHidden: boolean): void {
  if (isHidden) element.setAttribute("aria-hidden", "true");
  else element.removeAttribute("aria-hidden");
}

export const clientSidebar = new ClientSidebar();
export default clientSidebar;
