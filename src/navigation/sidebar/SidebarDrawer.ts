/** Reveals the phone's sidebar: the page above it slides aside, by call or by finger. */
import { App } from "../../core/config/App";
import { SwipeDrawer } from "../drawer/SwipeDrawer";
import { ignoreStrayTaps } from "../stack/ignoreStrayTaps";

/** Lies over the page while the sidebar is open, so that a tap there goes back to the page. */
const OVERLAY_LAYER = "2000";

interface SidebarDrawerOptions {
  /** A finger on this element opens the sidebar. */
  page: HTMLElement;
  onReveal: () => void;
  onSettled: (isOpen: boolean) => void;
  onPageTapped: () => void;
}

export class SidebarDrawer {
  readonly #wrapper = document.getElementById("wrapper") ?? document.body;
  readonly #overlay = document.createElement("div");
  readonly #drawer: SwipeDrawer;
  #page: HTMLElement;

  constructor({ page, onReveal, onSettled, onPageTapped }: SidebarDrawerOptions) {
    this.#page = page;
    this.#overlay.className = "drawer-overlay";
    this.#overlay.addEventListener("click", onPageTapped);
    this.#wrapper.prepend(this.#overlay);
    this.#drawer = new SwipeDrawer({
      element: this.#wrapper,
      handle: page,
      // Out of the way to the right on Android, to the left elsewhere.
      openAt: () => (App.isAndroid ? drawerWidth() : -drawerWidth()),
      closedAt: () => 0,
    });
    this.#drawer.on("dragstart", onReveal);
    this.#drawer.on("settled", (isOpen) => {
      this.#overlay.style.zIndex = isOpen ? OVERLAY_LAYER : "";
      this.#drawer.setHandle(isOpen ? this.#overlay : this.#page);
      onSettled(isOpen);
    });
    this.enable();
  }

  get isOpen(): boolean {
    return this.#drawer.isOpen;
  }

  open(): void {
    ignoreStrayTaps();
    void this.#drawer.open();
  }

  close(): void {
    ignoreStrayTaps();
    void this.#drawer.close();
  }

  setPage(page: HTMLElement): void {
    this.#page = page;
    if (!this.isOpen) this.#drawer.setHandle(page);
  }

  enable(): void {
    if (App.isTouchDevice) this.#drawer.enable();
  }

  disable(): void {
    this.#drawer.disable();
  }

  dispose(): void {
    this.#drawer.dispose();
    this.#overlay.remove();
    this.#wrapper.style.transform = "";
  }
}

/** The sidebar's styles know the same widths. */
function drawerWidth(): number {
  const width = Math.floor(0.85 * document.documentElement.clientWidth) || 272;
  return Math.min(width, App.isCompact ? 320 : 300);
}
