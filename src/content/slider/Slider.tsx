/** Shows one of several things at a time. People swipe, or use arrows and dots; it can also go on by itself. */
import { type ReactNode, startTransition, useEffect, useState } from "react";
import type { Swiper as SwiperInstance } from "swiper";
import { Autoplay, EffectCoverflow, EffectFade } from "swiper/modules";
import { Swiper, SwiperSlide } from "swiper/react";
import "swiper/css";
import "swiper/css/effect-fade";
import { prefersReducedMotion } from "../../ui-kit/dom/prefersReducedMotion";
import { announce } from "../../ui-kit/focus/announce";
import { Icon } from "../../ui-kit/icons/Icon";
import "./slider.css";

export interface SliderTexts {
  /** What is shown, for those who cannot see it. A page may have several. */
  carousel: string;
  /** "Slide" in "Slide 2 of 5". */
  slide: string;
  of: string;
  previous: string;
  next: string;
}

export interface SliderProps {
  texts: SliderTexts;
  /** Class of each slide and, with "-prev" and "-next", of the arrows. */
  slideClass?: string;
  arrowClass?: string;
  effect?: "slide" | "fade" | "coverflow";
  showArrows?: boolean;
  showDots?: boolean;
  autoplay?: boolean;
  /** Slides that cost little are there at once, with the room that the highest one needs. */
  isLight?: boolean;
  /** The slides. They are not drawn again when another one is shown. */
  children: ReactNode[];
}

const readingTime = 6000;

export function Slider(props: SliderProps): ReactNode {
  const { texts, slideClass = "", arrowClass = "slider-arrow", effect = "slide", children: slides } = props;
  const { showArrows = true, showDots = true, autoplay = false, isLight = false } = props;
  const [swiper, setSwiper] = useState<SwiperInstance>();
  const [active, setActive] = useState(0);
  // One after the other, so that the browser gets its turn in between.
  const [built, setBuilt] = useState(isLight ? slides.length : 1);
  useEffect(() => {
    if (built < slides.length) startTransition(() => setBuilt(built + 1));
  }, [built, slides.length]);
  const isAlone = slides.length < 2;
  const isStill = prefersReducedMotion();
  const positionOf = (index: number) => `${texts.slide} ${index + 1} ${texts.of} ${slides.length}`;
  const move = (step: number) => {
    const next = (active + step + slides.length) % slides.length;
    swiper?.autoplay?.stop();
    swiper?.slideTo(next, isStill ? 0 : undefined);
    announce(positionOf(next));
  };
  return (
    <section className="slider" aria-label={texts.carousel} onFocus={() => swiper?.autoplay?.stop()}>
      <Swiper
        modules={[Autoplay, EffectCoverflow, EffectFade]}
        effect={effect}
        fadeEffect={{ crossFade: true }}
        coverflowEffect={{ slideShadows: false, rotate: 30 }}
        slidesPerView={effect === "coverflow" ? 1.2 : 1}
        centeredSlides={effect === "coverflow"}
        spaceBetween={effect === "slide" ? 16 : 0}
        grabCursor={!isAlone}
        enabled={!isAlone}
        autoplay={autoplay && !isStill && !isAlone && { delay: readingTime, pauseOnMouseEnter: true }}
        onSwiper={setSwiper}
        onSlideChange={({ activeIndex }) => setActive(activeIndex)}
      >
        {slides.map((slide, index) => (
          <SwiperSlide
            key={index}
            className={slideClass}
            role="group"
            aria-label={positionOf(index)}
            inert={index !== active}
          >
            {index < built && slide}
          </SwiperSlide>
        ))}
      </Swiper>
      {showArrows && !isAlone && (
        <>
          <button
            type="button"
            className={`slider-arrow ${arrowClass}-prev`}
            aria-label={texts.previous}
            onClick={() => move(-1)}
          >
            <Icon name="back" />
          </button>
          <button
            type="button"
            className={`slider-arrow ${arrowClass}-next`}
            aria-label={texts.next}
            onClick={() => move(1)}
          >
            <Icon name="next" />
          </button>
        </>
      )}
      {showDots && !isAlone && (
        <div className="slider-dots">
          {slides.map((_slide, index) => (
            <button
              key={index}
              type="button"
              aria-label={positionOf(index)}
              aria-current={index === active}
              onClick={() => move(index - active)}
            />
          ))}
        </div>
      )}
    </section>
  );
}
