/**
 * The measures every screen is drawn with, as references to the custom properties in `base.css`. They work in
 * Emotion styles, in `style` attributes and in hand-built markup alike, and follow the tenant's colours.
 */
export const tokens = {
  /** Distances: 0, 4, 8, 12, 16, 24, 32, 48, 64 px. */
  space: ["0px", "4px", "8px", "12px", "16px", "24px", "32px", "48px", "64px"],

  /** Values for the CSS property `font`: weight, size, line height and family in one. */
  font: {
    /** 28 px: the one title of a wide page. */
    display: "var(--font-display)",
    /** 22 px: page and post titles on phones, dialog headlines. */
    title: "var(--font-title)",
    /** 18 px: sections, card titles. */
    heading: "var(--font-heading)",
    /** 16 px: reading text. */
    body: "var(--font-body)",
    bodyStrong: "var(--font-body-strong)",
    /** 14 px: controls, lists, meta lines. */
    small: "var(--font-small)",
    smallStrong: "var(--font-small-strong)",
    /** 12 px: counters, badges, footnotes. */
    caption: "var(--font-caption)",
  },

  color: {
    text: "var(--color-text)",
    textSecondary: "var(--color-text-secondary)",
    /** The quietest readable grey: hints, placeholders. */
    textTertiary: "var(--color-text-tertiary)",
    /** Cards, bars, dialogs. */
    surface: "var(--color-surface)",
    /** The page behind cards; fields and chips on a surface. */
    surfaceSunken: "var(--color-surface-sunken)",
    surfaceHover: "var(--color-surface-hover)",
    surfacePressed: "var(--color-surface-pressed)",
    hairline: "var(--color-hairline)",
    /** Frames of fields and other controls. */
    border: "var(--color-border)",
    backdrop: "var(--color-backdrop)",
    focus: "var(--color-focus)",

    success: "var(--color-success)",
    successSoft: "var(--color-success-soft)",
    danger: "var(--color-danger)",
    dangerSoft: "var(--color-danger-soft)",
    warning: "var(--color-warning)",
    warningSoft: "var(--color-warning-soft)",

    /** The tenant's own two colours for the bar at the top; a white one needs a line below. */
    bar: "var(--color-bar)",
    onBar: "var(--color-on-bar)",
    /** The tenant's colour as a filled area that stands out from white, with `onPrimary` as its readable text. */
    primary: "var(--color-primary)",
    onPrimary: "var(--color-on-primary)",
    primaryHover: "var(--color-primary-hover)",
    /** The tenant's colour as text, link or icon; readable on every surface and on `accentSoft`. */
    accent: "var(--color-accent)",
    accentSoft: "var(--color-accent-soft)",
  },

  radius: {
    small: "var(--radius-small)",
    medium: "var(--radius-medium)",
    large: "var(--radius-large)",
    round: "var(--radius-round)",
  },

  shadow: {
    /** Cards. */
    low: "var(--shadow-low)",
    /** Menus, notices. */
    medium: "var(--shadow-medium)",
    /** Dialogs. */
    high: "var(--shadow-high)",
  },

  /** Duration and curve, for `transition` and `animation`; near zero for people who asked for less motion. */
  motion: {
    /** Hover, press. */
    fast: "var(--motion-fast)",
    /** Things that appear. */
    medium: "var(--motion-medium)",
  },

  /** Media queries: phones come first, wider layouts add to them. */
  media: {
    wide: "@media (min-width: 600px)",
    desktop: "@media (min-width: 1024px)",
    hover: "@media (hover: hover)",
  },

  zIndex: { header: 100, overlay: 200, backdrop: 310, dialog: 320 },
} as const;
