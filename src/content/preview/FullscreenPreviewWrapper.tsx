/** An area whose images open full screen, where people swipe from one to the next. */
import { useTranslate } from "../../core/adapters/i18n";
import { type KeyboardEvent, type MouseEvent, type ReactNode, type SyntheticEvent, useRef } from "react";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
import { PreviewGallery } from "./PreviewGallery";
import { transformImageToPreview } from "./transformImageToPreview";

const image = "img:not(.user-pic, .no-fullscreen-preview)";
const opening = `${image}, .picture-gallery figure, .picture-gallery-widget figure`;
/** A carousel that runs in a loop holds copies of its first and last slides. */
const listed = `${image}, .picture-gallery figure, .picture-gallery-widget .swiper-slide:not(.swiper-slide-duplicate) figure`;

export function FullscreenPreviewWrapper({ children }: { children?: ReactNode }): ReactNode {
  const t = useTranslate();
  const area = useRef<HTMLDivElement>(null);
  const open = (event: MouseEvent | KeyboardEvent) => {
    // The second press of a double click on a card in a feed meets the picture of the post that it has opened.
    if (event.detail > 1) return;
    if (!AccessibilityHelper.isTriggerEvent(event) || !(event.target instanceof Element)) return;
    const chosen = imageAt(event.target);
    if (!area.current || !chosen || chosen.matches(".attachment") || !opens(chosen, area.current)) return;
    // Else the key would press the picture once more. A click may be on a link around it as well.
    if (AccessibilityHelper.isKeyboardEvent(event)) event.preventDefault();
    void collect(area.current).show(transformImageToPreview(chosen).src);
  };
  /** Those of stored text arrive later. */
  const makeButton = ({ target }: SyntheticEvent) => {
    if (!(target instanceof HTMLImageElement) || !target.matches(image)) return;
    if (
      !area.current ||
      !opens(target, area.current) ||
      target.closest("a, button, [role=button], .attachment")
    )
      return;
    target.tabIndex = 0;
    target.setAttribute("role", "button");
    target.setAttribute("aria-haspopup", "dialog");
    if (!target.alt) target.setAttribute("aria-label", target.title || t("media.image"));
  };
  if (!children) return null;
  return (
    <div
      ref={area}
      className="fullscreen-preview-wrapper"
      onClick={open}
      onKeyDown={open}
      onLoadCapture={makeButton}
    >
      {children}
    </div>
  );
}

function imageAt(target: Element): Element | null {
  // Behind a picture that does not fill its frame lies a blurred copy, which stands for the picture.
  const behind = target.matches(".blurry") ? target.parentElement?.querySelector("img") : null;
  return target.closest(opening) ?? behind ?? null;
}

/** Images that lead somewhere keep doing so; those of an area within the area belong to that one. */
function opens(element: Element, area: Element): boolean {
  return (
    !element.closest(".news-feed-post-image") &&
    !element.parentElement?.matches("a") &&
    element.closest(".fullscreen-preview-wrapper") === area
  );
}

function collect(area: Element): PreviewGallery {
  const gallery = new PreviewGallery();
  for (const element of area.querySelectorAll(listed)) {
    const preview = opens(element, area) && transformImageToPreview(element);
    if (preview && preview.src && preview.w && preview.h) gallery.updateImage(preview);
  }
  return gallery;
}
