/** How a post's picture or video stands on the screen. */
export const MediaStyling = {
  /** Beside the text of a card. */
  SMALL: "small",
  /** Across the whole card. */
  LARGE: "large",
  /** At the top of the post's own page. */
  DETAIL: "detail",
  MINIMAL: "minimal",
  /** In the size of its place, without a frame. */
  NAKED: "naked",
} as const;
export type MediaStyling = (typeof MediaStyling)[keyof typeof MediaStyling];
