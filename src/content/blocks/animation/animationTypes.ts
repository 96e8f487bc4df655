/** What can be celebrated with. */
export const ANIMATION_TYPES = ["balloons", "confetti", "fireworks", "snow"] as const;
/**
 * Derived from the list, so a new entry there also demands one in the animations record.
 */
export type AnimationType = (typeof ANIMATION_TYPES)[number];

export const DEFAULT_ANIMATION_TYPE: AnimationType = "confetti";

/**
 * The match is exact: "Snow" or null gives confetti.
 */
export const normalizeType = (value: string | null | undefined): AnimationType =>
  ANIMATION_TYPES.find((type) => type === value) ?? DEFAULT_ANIMATION_TYPE;

export const animationLabelKey = (type: AnimationType) => `widgets.config.animation.type.${type}` as const;
