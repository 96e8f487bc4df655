/** The menu as a plain list: a column beside the page on desktops, a panel over it on phones. */
import { i18n } from "../core/i18n/i18n";
import { navigationMgr } from "../core/page/navigationMgr";
import { authMgr } from "../core/session/authMgr";
import { yq } from "../core/yq";
import { renderItem } from "./menu/menuEntries";
import { openMenuLink } from "./menu/openMenuLink";
import type { Sidebar } from "./shellParts";
import "./plainShell.css";

class PlainSidebar implements Sidebar {
  readonly id = "sidebar";
  widget: HTMLElement | null = null;
  #isOpen = false;

  async init(): Promise<void> {
    if (this.widget) return;
    this.widget = document.createElement("nav");
    this.widget.id = "sidebar";
    this.widget.setAttribute("aria-label", i18n.get("sidebar.title"));
    this.widget.addEventListener("click", (event) => {
      openMenuLink(event);
      if (event.defaultPrevented) this.close();
    });
    if (yq.mobile) document.body.prepend(this.widget, this.#createMenuButton());
    else document.getElementById("wrapper")?.prepend(this.widget);
    this.#draw();
    this.#select(navigationMgr()?.getCurrentURL());
    authMgr.on("menuChanged", () => {
      this.#draw();
      this.#select(navigationMgr()?.getCurrentURL());
    });
    navigationMgr()?.on("onNavigate", ({ page, targetURL }) => {
      if (!page.isOverlay) this.#select(targetURL);
    });
  }

  #createMenuButton(): HTMLElement {
    const button = document.createElement("button");
    button.className = "plain-menu-button yq-icon";
    button.textContent = "m";
    button.setAttribute("aria-label", i18n.get("sidebar.title"));
    button.addEventListener("click", () => this.#toggle(!this.#isOpen));
    return button;
  }

  #draw(): void {
    const entries = authMgr.getMenu().map((node) => renderItem(node));
    if (yq.mobile) entries.push(renderItem({ id: "settings", config: { icon: "a" } }));
    this.widget?.replaceChildren(...entries);
  }

  #select(url = ""): void {
    const path = `/${url.replace(/^\//, "")}`;
    for (const entry of this.widget?.querySelectorAll("a") ?? []) {
      entry.classList.toggle("selected", entry.getAttribute("href") === path);
    }
  }

  show(): void {
    this.open();
  }

  open(): void {
    this.#toggle(true);
  }

  close(): void {
    this.#toggle(false);
  }

  #toggle(open: boolean): void {
    this.#isOpen = open;
    this.widget?.classList.toggle("open", open);
  }

  isClosed(): boolean {
    return !this.#isOpen;
  }

  dispose(): void {
    this.widget?.remove();
    this.widget = null;
  }

  enableDrawer(): void {}
  disableDrawer(): void {}
  setDragElement(): void {}
  updateAriaSettings(): void {}
}

export const plainSidebar = new PlainSidebar();
