/**
 * Shows photos full screen above everything else: they grow out of where they stand on the page, can be swiped and
 * zoomed, and are closed by Escape, a swipe down or a step back. At most one viewer is open in a window.
 */
import PhotoSwipe, { type PhotoSwipeOptions } from "photoswipe";
import "photoswipe/style.css";
import { containerBridge, type GalleryItem } from "../../../core/adapters/containerBridge";
import { App } from "../../../core/config/App";
import { i18n } from "../../../core/i18n/i18n";
import { navigationMgr } from "../../../core/page/navigationMgr";
import { photoViewer } from "../../../core/page/photoViewer";
import { AccessibilityHelper, type FocusTrap } from "../../focus/AccessibilityHelper";
import { addControls } from "./addControls";
import { fitPhotos } from "./fitPhotos";
import { enterPhotoHistory, leavePhotoHistory } from "./photoHistory";
import "./photo-viewer.css";
import { toSlide } from "./toSlide";

export interface PhotoViewerOptions extends PhotoSwipeOptions {
  share?: boolean;
  fullscreen?: boolean;
}

/** Where there is room, controls and caption stand beside the photo. */
const edge = () => (App.isMobile ? 0 : 56);

const defaultOptions = (): PhotoViewerOptions => ({
  index: 0,
  loop: false,
  closeOnVerticalDrag: App.isTouchDevice,
  share: false,
  fullscreen: !App.isAndroid,
  bgOpacity: 1,
  padding: { top: edge(), bottom: edge(), left: 0, right: 0 },
  // The app's own focus handling does both.
  trapFocus: false,
  returnFocus: false,
});

export class PhotoViewer {
  imageItems: GalleryItem[];
  options: PhotoViewerOptions;
  /** The viewer's root, once it is open. */
  viewerElement?: HTMLElement;
  lastActive?: Element | null;
  focusTrap?: FocusTrap;

  /** Opens at once. Without photos, or while another viewer is open, nothing happens. */
  constructor(items: GalleryItem[], options: PhotoViewerOptions = {}) {
    this.imageItems = items;
    this.options = { ...defaultOptions(), ...options };
    if (items.length > 0 && !photoViewer.current) this.show();
  }

  show(): void {
    const gallery = new PhotoSwipe({
      ...this.options,
      dataSource: this.imageItems.map(toSlide),
      closeTitle: i18n.get("PhotoViewer.controls.close"),
      zoomTitle: i18n.get("PhotoViewer.controls.zoom"),
      arrowPrevTitle: i18n.get("PhotoViewer.controls.previous"),
      arrowNextTitle: i18n.get("PhotoViewer.controls.next"),
      errorMsg: i18n.get("PhotoViewer.error"),
    });
    addControls(gallery, this.options);
    fitPhotos(gallery);
    photoViewer.current = { close: () => close(gallery) };
    const pageBelow = navigationMgr()?.getPage();
    const leave = () => {
      // Pages that load below the visible one change nothing.
      if (navigationMgr()?.getPage() !== pageBelow) close(gallery);
    };
    navigationMgr()?.on("onNavigate", leave);
    gallery.on("destroy", () => {
      navigationMgr()?.off("onNavigate", leave);
      this.destroy();
    });
    gallery.init();
    this.viewerElement = gallery.element;
    void this.#giveRoom(gallery);
    this.#takeFocus(gallery);
    enterPhotoHistory();
  }

  /** Runs once the gallery has closed. */
  destroy(): void {
    if (AccessibilityHelper.accessibilityModeEnabled) {
      navigationMgr()?._ariaShowTopMostOverlay();
      AccessibilityHelper.untrapFocus(this.focusTrap);
    }
    photoViewer.current = undefined;
    this.imageItems = [];
    this.options = defaultOptions();
    void takeRoomBack();
    leavePhotoHistory();
    AccessibilityHelper.attemptFocus(this.lastActive);
  }

  /** Phones show photos without the status bar and turn with them. */
  async #giveRoom(gallery: PhotoSwipe): Promise<void> {
    const bridge = containerBridge();
    if (App.isNative && App.isCompact) await bridge.allowAnyOrientation();
    if (gallery.isDestroying) return;
    await bridge.setStatusBarVisible(false);
    if (App.isAndroid && App.isCompact) setTimeout(() => gallery.updateSize(), 100);
  }

  #takeFocus({ element, scrollWrap }: PhotoSwipe): void {
    if (!AccessibilityHelper.accessibilityModeEnabled || !element || !scrollWrap) return;
    this.lastActive = document.activeElement;
    navigationMgr()?._ariaHideAllOverlays();
    this.focusTrap = AccessibilityHelper.trapFocus(scrollWrap);
    // Takes the focus that leaves the controls at their end, which would else leave the page unnoticed.
    const guard = document.createElement("span");
    guard.tabIndex = 0;
    element.append(guard);
    scrollWrap.tabIndex = -1;
    scrollWrap.focus({ preventScroll: true });
  }
}

/** A gallery that is still opening closes as soon as it can. */
function close(gallery: PhotoSwipe): void {
  if (gallery.opener.isOpening) gallery.on("openingAnimationEnd", () => gallery.close());
  else gallery.close();
}

async function takeRoomBack(): Promise<void> {
  const bridge = containerBridge();
  if (App.isNative && App.isCompact) await bridge.forcePortrait();
  await bridge.setStatusBarVisible(true);
}
