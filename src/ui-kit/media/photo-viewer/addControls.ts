/** What the viewer shows beside the photos: caption, full screen, sharing, and the names that screen readers tell. */
import type PhotoSwipe from "photoswipe";
import type { UIElementData } from "photoswipe";
import { App } from "../../../core/config/App";
import { i18n } from "../../../core/i18n/i18n";
import { navigationMgr } from "../../../core/page/navigationMgr";
import { sanitize } from "../../html/sanitize";
import { setHtml } from "../../html/writeHtml";
import { openLink, parseInternalLink } from "../../links/openLink";

export interface ViewerControls {
  share?: boolean;
  fullscreen?: boolean;
}

/**
 * Has to run before `gallery.init()`, during which the gallery asks for its controls;
 * `PhotoViewer.show` keeps this order.
 */
export function addControls(gallery: PhotoSwipe, { share, fullscreen }: ViewerControls): void {
  gallery.on("uiRegister", () => {
    // Buttons that weren't asked for, or that the browser cannot serve, leave a falsy entry, which
    // the loop skips.
    const controls = [
      caption,
      fullscreen && document.fullscreenEnabled && fullscreenButton(),
      share && "share" in navigator && shareButton(),
    ];
    for (const control of controls) if (control) gallery.ui?.registerElement(control);
    gallery.element?.setAttribute("aria-label", i18n.get("PhotoViewer.title"));
    gallery.element?.setAttribute("aria-modal", "true");
  });
  // The filter also sees the gallery's own elements, which is how the zoom button is reached. It
  // has to answer the element, as the gallery goes on with the result.
  gallery.addFilter("uiElement", (element, { name = "" }) => {
    if (App.isMobile && ["zoom", "fullscreen", "share"].includes(name)) hideFromScreenReaders(element);
    return element;
  });
}

/** Fingers do the same on the photo itself. */
function hideFromScreenReaders(button: HTMLElement): void {
  // Both are needed: the attribute alone would leave a button that takes the focus but isn't
  // announced.
  button.setAttribute("aria-hidden", "true");
  button.tabIndex = -1;
}

const caption: UIElementData = {
  name: "caption",
  appendTo: "wrapper",
  onInit: (element, gallery) => {
    element.setAttribute("aria-live", "polite");
    // Listens on the caption itself, since its links are replaced with each photo.
    element.addEventListener("click", followLink);
    gallery.on("change", () => {
      // Titles may hold markup, so they are sanitized before they are written. The links get their
      // target afterwards, as they exist only then.
      setHtml(element, sanitize(gallery.currSlide?.data.title));
      for (const link of element.querySelectorAll("a"))
        Object.assign(link, { target: "_blank", rel: "noopener" });
      // A title without visible text, such as an empty one, hides the caption.
      element.hidden = !element.textContent?.trim();
    });
  },
};

/** Pages of the app take the place of the viewer; anything else opens beside it. */
function followLink(event: MouseEvent): void {
  // The click may hit an element inside the link, such as bold text, so the link is looked for
  // upwards.
  const link = event.target instanceof Element && event.target.closest("a");
  if (!link) return;
  const route = parseInternalLink(link);
  if (!route) {
    openLink({ useDefault: true }, event);
    return;
  }
  // Keeps the link from opening the new tab that its `target` asks for. The navigation then closes
  // the viewer once another page is current.
  event.preventDefault();
  navigationMgr()?.goTo(route);
}

const fullscreenButton = (): UIElementData => ({
  name: "fullscreen",
  order: 9,
  isButton: true,
  title: i18n.get("PhotoViewer.controls.fullscreen"),
  html: icon("M8 8h6v3h-3v3H8V8Zm10 0h6v6h-3v-3h-3V8ZM8 18h3v3h3v3H8v-6Zm13 0h3v6h-6v-3h3v-3Z", "fullscreen"),
  // Enlarges the gallery's root and not just the photo, so caption and controls stay visible.
  onClick: (_event, _button, { element }) => {
    if (document.fullscreenElement) void document.exitFullscreen();
    else void element?.requestFullscreen();
  },
});

/**
 * Built when the gallery asks for its controls, so the title is in the language of that moment.
 * Order 8 puts it before the full screen button with 9.
 */
const shareButton = (): UIElementData => ({
  name: "share",
  order: 8,
  isButton: true,
  title: i18n.get("PhotoViewer.controls.share"),
  html: icon("M16 5l6 6-2 2-2.5-2.5V20h-3v-9.5L12 13l-2-2 6-6ZM8 16h3v7h10v-7h3v10H8V16Z", "share"),
  onClick: (_event, _button, { currSlide }) => {
    // Whoever changes their mind rejects it.
    navigator.share({ url: currSlide?.data.src }).catch(() => undefined);
  },
});

/** With the dark edge that keeps the gallery's icons visible on light photos. */
const icon = (path: string, name: string) => ({
  isCustomSVG: true,
  inner: `<path d="${path}" id="pswp__icn-${name}"/>`,
  outlineID: `pswp__icn-${name}`,
});
