/**
 * The user's own menu on phones and tablets: on Android a dropdown behind the header's menu button, on iOS a list
 * that the sidebar shows.
 */
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { razo } from "../../core/razo";
import { authMgr } from "../../core/session/authMgr";
import { createElement } from "../../ui-kit/dom/createElement";
import { unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
import { renderItem } from "../menu/menuEntries";
import { openMenuLink } from "../menu/openMenuLink";
import { type ShellMenu, shellParts } from "../shellParts";
import { personalEntries } from "./personalEntries";
import "./user-menu.css";

const CLOSING_MS = 150;

export class Menu implements ShellMenu {
  readonly id = "menu";
  widget?: HTMLElement;
  #list?: HTMLElement;
  #closing?: ReturnType<typeof setTimeout>;

  /** Nothing before somebody has signed in. */
  getList(): HTMLElement | undefined {
    if (!this.#list && authMgr.getUser()) {
      this.#list = createElement("div", "menu-list");
      this.#list.setAttribute("role", "group");
      this.#list.setAttribute("aria-label", i18n.get("menu.title"));
      this.#list.addEventListener("click", openMenuLink);
      this.#fill(this.#list);
      authMgr.on("menuChanged", () => this.#list && this.#fill(this.#list));
    }
    return this.#list;
  }

  #fill(list: HTMLElement): void {
    unmountSafely(list);
    list.replaceChildren();
    const isIconRow = App.isIOS && App.isCompact && !App.getWhitelabelOption("useSimpleIosSidebar");
    for (const entry of personalEntries()) {
      const hideTitle = isIconRow && entry.id !== "profile";
      renderItem(entry, { parent: list, hideTitle });
    }
    if (App.isIOS) void this.#addBell(list);
  }

  async #addBell(list: HTMLElement): Promise<void> {
    const settings = list.lastElementChild;
    const centre = await shellParts.notificationCentre();
    // The list may have been filled anew meanwhile.
    if (centre && settings === list.lastElementChild) list.append(centre.renderNotificationBell());
  }

  init(): void {
    if (this.widget) return;
    this.widget = document.createElement("menu");
    this.widget.id = this.id;
    const list = App.isPublic ? undefined : this.getList();
    if (list) this.widget.append(list);
    if (App.isAndroid) this.widget.addEventListener("click", () => this.close());
    const parent = App.isAndroid ? document.body : document.getElementById("wrapper");
    parent?.prepend(this.widget);
  }

  open(): void {
    this.init();
    clearTimeout(this.#closing);
    if (this.widget) open(null, this.widget);
  }

  close(): void {
    const { widget } = this;
    if (!widget?.classList.contains("open")) return;
    widget.classList.remove("open");
    if (App.isMobile) widget.setAttribute("aria-hidden", "true");
    this.#closing = setTimeout(() => widget.style.removeProperty("display"), CLOSING_MS);
  }

  /** The back button of Android closes what is on top by this name. */
  _onClose(): void {
    this.close();
  }
}

/** Shows a menu, whose style sheet describes the transition by the class "open". */
export function open(_event: unknown, element: HTMLElement): void {
  element.style.display = "block";
  // Laid out without the class first, so that there is something to move from.
  element.getBoundingClientRect();
  element.classList.add("open");
  if (!AccessibilityHelper.accessibilityModeEnabled) return;
  element.setAttribute("aria-live", "assertive");
  if (App.isMobile) element.setAttribute("aria-hidden", "false");
  const first = App.isMobile ? element.firstElementChild?.firstElementChild : element.firstElementChild;
  AccessibilityHelper.attemptFocus(first);
}

export const menu = new Menu();

razo.setModule("yq.ui.nav.menu", menu);
