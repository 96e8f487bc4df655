/** Loads the posts and shows them. Readers see nothing of a slider without posts; editors learn what is wrong. */
import { type ReactNode, useEffect, useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import type { Post } from "../../../core/api/records";
import { ChannelContentType } from "../../../core/posts/newsEnums";
import { storePosts } from "../../../core/posts/postRecords";
import { isPost } from "../../posts/feed/FeedEntry";
import { loadFeed } from "../../posts/feed/loadFeed";
import { NewsSlides } from "./NewsSlides";
import "./news-slider.css";
import type { NewsSliderSettings } from "./newsSliderAttributes";

interface NewsSliderContentProps extends NewsSliderSettings {
  /** For readers. */
  block?: Element;
}

/**
 * Each value is also the end of a translation key, as in "startpage.widget.NewsStage.load-error".
 */
type Problem = "config-error" | "load-error" | "posts-error";

/**
 * Whether `block` is given decides who is looking: with it a problem leaves an empty span, without
 * it the reason is written out and the slides are inert.
 */
export function NewsSliderContent({ block, ...settings }: NewsSliderContentProps): ReactNode {
  const t = useTranslate();
  const text = (name: string) => t(`startpage.widget.NewsStage.${name}`);
  const found = useSlides(settings, block?.getAttribute("updated"));
  if (!found) return <div className="news-slider-place" />;
  // A string is a Problem, an array the posts.
  if (typeof found === "string") {
    return block ? (
      <span className="news-slider-nothing" />
    ) : (
      <p className="news-slider-problem">{text(found)}</p>
    );
  }
  return <NewsSlides posts={found} settings={settings} isInEditor={!block} />;
}

/** Nothing yet, the posts, or why there are none. A new value of `updated` loads them again. */
function useSlides(settings: NewsSliderSettings, updated?: string | null): Post[] | Problem | undefined {
  // Taken out one by one for the effect below: `settings` is a new object on each render, and
  // depending on it would load without end.
  const { newspageId, channelId, limit } = settings;
  const [found, setFound] = useState<Post[] | Problem>();
  useEffect(() => {
    let isCurrent = true;
    const load = async () => {
      // Without a source there is nothing to ask for, so no request is sent.
      if (!newspageId && !channelId) return "config-error";
      const { page } = await loadFeed({ newspageId, channelId, feedType: "posts", limit, offset: 0 });
      const posts = (page.data ?? []).filter(isPost);
      // Stored before the slides are drawn, since each NewsSlide gets its record through
      // useStoredPost.
      storePosts(posts);
      // Sorted out after loading, so there can be fewer slides than the limit: five posts with two
      // updates among them leave three.
      const shown = posts.filter(({ contentType }) => contentType !== ChannelContentType.Updates);
      return shown.length > 0 ? shown : "posts-error";
    };
    // The catch stands first and turns a failure into a value, which then takes the same way as a
    // result.
    void load()
      .catch((): Problem => "load-error")
      .then((result) => isCurrent && setFound(result));
    // An answer that arrives after the source has changed or the slider is gone is dropped.
    return () => {
      isCurrent = false;
    };
  }, [newspageId, channelId, limit, updated]);
  return found;
}
