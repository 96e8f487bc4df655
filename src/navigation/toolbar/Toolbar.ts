/** The bar at the bottom of phones: up to five entries that the tenant has chosen from the menu. */
import { getRuntimeAdapter } from "../../core/adapters/runtime";
import type { MenuNode } from "../../core/api/records";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { Page } from "../../core/page/Page";
import { razo } from "../../core/razo";
import { authMgr } from "../../core/session/authMgr";
import type { ShellMenu } from "../shellParts";
import { isShownAsOverlay } from "../stack/overlayMotion";
import "./toolbar.css";
import { selectToolbarItem, toolbarItem } from "./toolbarItem";

const MAXIMUM_ITEMS = 5;
/** On the document root: pages leave room for the bar. */
const SHOWN_CLASS = "with-toolbar";

export class Toolbar implements ShellMenu {
  readonly id = "toolbar";
  widget?: HTMLElement;
  /** While set, only explicit calls show the bar. */
  renderingDisabled = false;
  _items: MenuNode[] = [];

  constructor() {
    // Registered on construction, so a changed menu can fill the bar even before `init` has run.
    authMgr.on("menuChanged", (menu) => this.refresh(menu));
  }

  init(): void {
    if (!App.isMobile) return;
    if (App.isNative) {
      // The flag is read when the event arrives, not when the listener is added, so
      // `disableRendering` also works after `init`.
      const unlessDisabled = (action: () => void) => () => this.renderingDisabled || action();
      getRuntimeAdapter().addListener(
        "keyboardWillShow",
        unlessDisabled(() => this.hide()),
      );
      getRuntimeAdapter().addListener(
        "keyboardWillHide",
        unlessDisabled(() => this.show()),
      );
    }
    // A real navigation clears the unread marker of the entry it selects. `render` selects too,
    // but keeps the markers, since redrawing the bar means nobody has read anything.
    navigationMgr()?.on("onNavigate", ({ page }) => this.#select(page));
    this.refresh(authMgr.getMenu());
  }

  refresh(menu: MenuNode[] = []): void {
    // `filter` makes a new array, so sorting leaves the caller's menu in its order. Entries with
    // equal positions stay in the order of the menu.
    this._items = menu
      .filter(({ config }) => config?.showInToolbar === true)
      .sort((a, b) => positionOf(a) - positionOf(b))
      .slice(0, MAXIMUM_ITEMS);
    this.render();
  }

  render(): void {
    if (!App.isMobile) return;
    if (this._items.length === 0) {
      this.hide();
      return;
    }
    this.widget ??= createBar();
    if (!this.renderingDisabled) this.show();
    this.widget.replaceChildren(...this._items.map((node) => toolbarItem(node)));
    // The entries have just been built anew and carry no selection yet.
    this.#select(navigationMgr()?.page, true);
  }

  /** Entries of an earlier rendering have left the bar and change no more. */
  #select(page: Page | undefined, keepsMarkers = false): void {
    // An overlay leaves the selection with the page beneath it.
    if (!page?.widget || isShownAsOverlay(page)) return;
    for (const item of this.widget?.children ?? []) selectToolbarItem(item, page, keepsMarkers);
  }

  /**
   * Only adds the class, and only if the conditions hold; taking it off is up to `hide`, which
   * leaves the entries in place.
   */
  show(): void {
    if (this.shouldShow()) document.documentElement.classList.add(SHOWN_CLASS);
  }

  hide(): void {
    document.documentElement.classList.remove(SHOWN_CLASS);
  }

  hasContent(): boolean {
    return authMgr.getMenu().some(({ config }) => config?.showInToolbar === true);
  }

  /**
   * Each flag counts for its own audience: one for signed-in users, the other for the public app.
   * Neither helps while the menu has no toolbar entry.
   */
  shouldShow(): boolean {
    if (!this.hasContent()) return false;
    return (
      (authMgr.hasUser() && FlagMgr.has(FeatureFlag.PREVIEW_CLIENT_TOOLBAR)) ||
      (App.isPublic && FlagMgr.has(FeatureFlag.PREVIEW_CLIENT_TOOLBAR_PUBLIC))
    );
  }

  disableRendering(): void {
    this.renderingDisabled = true;
  }

  enableRendering(): void {
    this.renderingDisabled = false;
  }
}

/**
 * Accepts numbers and text: "2" gives 2. A missing position becomes the text "undefined", hence
 * NaN, hence 0, and so comes before 1.
 */
function positionOf({ config }: MenuNode): number {
  return Number.parseInt(String(config?.toolbarPosition), 10) || 0;
}

function createBar(): HTMLElement {
  const bar = document.createElement("menu");
  bar.id = "toolbar";
  bar.setAttribute("role", "group");
  bar.setAttribute("aria-label", i18n.get("toolbar.title"));
  document.getElementById("wrapper")?.append(bar);
  return bar;
}

export const toolbar = new Toolbar();

razo.setModule("quillmere.ui.nav.toolbar", toolbar);
