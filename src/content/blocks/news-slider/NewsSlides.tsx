/*
 * Puts each post on a slide and turns the settings of a block into what Slider takes. Layout and
 * effect arrive as free text and are narrowed to known values here. In an editor the whole is
 * inert and does not play by itself.
 */
import type { ReactNode } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import type { Post } from "../../../core/api/records";
import { PostTeaserModel } from "../../posts/models/PostTeaserModel";
import { Slider } from "../../slider/Slider";
import "./news-slider.css";
import { NewsSlide } from "./NewsSlide";
import type { NewsSliderSettings } from "./newsSliderAttributes";

interface NewsSlidesProps {
  posts: Post[];
  settings: NewsSliderSettings;
  /** Nothing moves, and nothing leads away. */
  isInEditor?: boolean;
}

export function NewsSlides({ posts, settings, isInEditor = false }: NewsSlidesProps): ReactNode {
  const t = useTranslate();
  const text = (name: string) => t(`startpage.widget.NewsStage.${name}`);
  const { effect, showArrows, showDots, autoplay } = settings;
  // The layout ends up in a class name, so anything but "overlay", a missing value included,
  // becomes "gradient".
  const layout = settings.layout === "overlay" ? "overlay" : "gradient";
  // Undefined for an empty list; the carousel is then named without the title of a post.
  const [first] = posts;
  return (
    <div className={`news-slider-container news-slider-layout-${layout}`} inert={isInEditor}>
      <Slider
        texts={{
          carousel: first ? `${text("carousel")}: ${new PostTeaserModel(first).title}` : text("carousel"),
          slide: text("slide"),
          of: text("of"),
          previous: text("prev"),
          next: text("next"),
        }}
        slideClass="news-slider-slide"
        arrowClass="news-slider-navbutton"
        effect={effect === "fade" || effect === "coverflow" ? effect : "slide"}
        autoplay={autoplay && !isInEditor}
        {...{ showArrows, showDots }}
      >
        {posts.map((post) => (
          <NewsSlide key={post.id} post={post} settings={settings} />
        ))}
      </Slider>
    </div>
  );
}
