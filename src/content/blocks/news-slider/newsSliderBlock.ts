/** The newest posts of a news page or channel, one at a time. */
import { contentBlock } from "../base/definitions";

export const NEWS_SLIDER_BLOCK_TAG = "news-slider-block";

export const newsSliderBlock = contentBlock({
  name: NEWS_SLIDER_BLOCK_TAG,
  attributes: [
    "newspage-id",
    "channel-id",
    "limit",
    "layout",
    "effect",
    "show-dots",
    "show-arrows",
    "show-channel-names",
    "show-kicker",
    "show-teaser",
    "show-social-actions",
    "autoplay",
  ],
  // Whoever changes the others says when it is done.
  observedAttributes: ["updated"],
  load: () => import("./newsSliderDrawing"),
});
