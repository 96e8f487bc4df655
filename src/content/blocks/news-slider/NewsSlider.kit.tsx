/*
 * Shows the sample posts in two sliders, the second as an overlay with teasers.
 */
import { AppProviders } from "../../../ui-kit/page/AppProviders";
import { createSamplePosts } from "../../posts/samplePosts";
import { NewsSlides } from "./NewsSlides";
import { readNewsSlider } from "./newsSliderAttributes";

export const title = "Content: news slider";

export default function NewsSliders() {
  const posts = createSamplePosts();
  // An element without attributes yields the defaults of all settings; autoplay is then turned
  // off, so the slides do not move on by themselves.
  const settings = { ...readNewsSlider(document.createElement("div")), autoplay: false, showKicker: true };
  return (
    <AppProviders>
      <div className="rich-text" style={{ display: "grid", gap: 24, maxWidth: 640 }}>
        <NewsSlides posts={posts} settings={settings} />
        <NewsSlides posts={posts} settings={{ ...settings, layout: "overlay", showTeaser: true }} />
      </div>
    </AppProviders>
  );
}
