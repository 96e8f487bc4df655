/*
 * Shows the tutorial's pages side by side, with dots and a skip button as soon as there are two.
 * React renders the pages, while a Swiper made in a layout effect moves them. The Swiper holds the
 * current position: the handle's getters read it from there, and its changes come back through an
 * effect event that updates the skip button and tells the parent. A single page gets no Swiper,
 * and the handle then reports it as both first and last.
 */
import {
  type ReactNode,
  type Ref,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import Swiper from "swiper";
import "swiper/css";
import { A11y, Keyboard, Pagination } from "swiper/modules";
import { useTranslate } from "../../core/adapters/i18n";
import { FullscreenPreviewWrapper } from "../../content/preview/FullscreenPreviewWrapper";
import { RichTextContent } from "../../content/rich-text/RichTextContent";
import { prefersReducedMotion } from "../../ui-kit/dom/prefersReducedMotion";
import { plainText, sanitizeStored } from "../../ui-kit/html/sanitize";
import { DrawnPhone } from "./DrawnPhone";
import type { TutorialPart } from "./tutorialParts";
import "./welcome.css";

export interface TutorialHandle {
  readonly isFirst: boolean;
  readonly isLast: boolean;
  next(): void;
  previous(): void;
}

interface TutorialProps {
  parts: TutorialPart[];
  /** Another page begins to show. */
  onMove: () => void;
  onSkip: () => void;
  ref: Ref<TutorialHandle>;
}

export function Tutorial({ parts, onMove, onSkip, ref }: TutorialProps): ReactNode {
  const t = useTranslate();
  const area = useRef<HTMLDivElement>(null);
  // Null until the area has a width, and again after the cleanup, so readers fall back to index 0.
  const slider = useRef<Swiper>(null);
  const [isLast, setLast] = useState(parts.length === 1);
  // An effect event sees the latest props without being a dependency. A parent that passes a new
  // onMove with each render therefore does not cause the slider to be rebuilt.
  const announce = useEffectEvent((index: number) => {
    setLast(index === parts.length - 1);
    onMove();
  });

  useImperativeHandle(
    ref,
    () => ({
      // Getters, so that each read asks the slider anew. With three parts, a realIndex of 2 makes
      // isLast true and isFirst false.
      get isFirst() {
        return (slider.current?.realIndex ?? 0) === 0;
      },
      get isLast() {
        return (slider.current?.realIndex ?? 0) === parts.length - 1;
      },
      next: () => void slider.current?.slideNext(),
      previous: () => void slider.current?.slidePrev(),
    }),
    [parts],
  );

  useLayoutEffect(() => {
    const element = area.current;
    if (!element || parts.length < 2) return undefined;
    // Measured when it is made, so not before it stands in the page.
    const arrival = new ResizeObserver(() => {
      // An area that is not laid out yet has no width. The observer stays on until it gets one,
      // then disconnects, so that later changes of size do not make a second slider.
      if (element.clientWidth === 0) return;
      arrival.disconnect();
      slider.current = createSlider(element, announce);
    });
    arrival.observe(element);
    return () => {
      arrival.disconnect();
      slider.current?.destroy();
      slider.current = null;
    };
  }, [parts]);

  return (
    <div className="tutorial">
      <div ref={area} className="swiper">
        <div className="swiper-wrapper">
          {parts.map((part, index) => (
            <TutorialPage key={index} {...part} isFirst={index === 0} />
          ))}
        </div>
        {parts.length > 1 && <div className="tutorial-dots" />}
      </div>
      {parts.length > 1 && (
        <button type="button" className="light tutorial-skip" disabled={isLast} onClick={onSkip}>
          {t("welcome.skip")}
        </button>
      )}
    </div>
  );
}

/**
 * Expects the slides to be in the element already, since it counts them for the spoken position,
 * such as "2 / 3". Because the slider loops, moving on from the last page would lead to the first;
 * callers that want to stop there must check isLast before next.
 */
function createSlider(element: HTMLElement, onMove: (index: number) => void): Swiper {
  const count = element.querySelectorAll(".swiper-slide").length;
  return new Swiper(element, {
    modules: [A11y, Keyboard, Pagination],
    loop: true,
    // A quick press counts while the page before is still moving.
    loopPreventsSliding: false,
    autoHeight: true,
    grabCursor: true,
    nested: true,
    keyboard: true,
    // Its own words are English.
    a11y: { paginationBulletMessage: `{{index}} / ${count}`, firstSlideMessage: "", lastSlideMessage: "" },
    pagination: { el: element.querySelector<HTMLElement>(".tutorial-dots"), clickable: true },
    speed: prefersReducedMotion() ? 0 : 300,
    on: { realIndexChange: ({ realIndex }) => onMove(realIndex) },
  });
}

/**
 * A page without a picture gets the drawn phone only if it is the first; later ones begin with
 * their text. JSON.stringify puts the picture's address in quotes, so that a bracket in it does
 * not end the CSS url early.
 */
function TutorialPage({ title, content, picture, isFirst }: TutorialPart & { isFirst: boolean }): ReactNode {
  const headline = plainText(title);
  return (
    <div className="tutorial-page swiper-slide">
      {picture ? (
        <figure className="header-image" style={{ backgroundImage: `url(${JSON.stringify(picture)})` }} />
      ) : (
        isFirst && <DrawnPhone />
      )}
      <div className="body">
        {headline && <h2 className="body-headline bold">{headline}</h2>}
        <div className="body-content">
          <FullscreenPreviewWrapper>
            <RichTextContent content={sanitizeStored(content)} />
          </FullscreenPreviewWrapper>
        </div>
      </div>
    </div>
  );
}
