/** Starts every class name that the form kit gives its elements, by which pages and tenants address them. */
export const UI_COMMONS_PREFIX = "ui-commons__";

/** Screen widths in px. */
export const BREAKPOINT_SMALL = 600;
export const BREAKPOINT_MEDIUM = 920;
export const BREAKPOINT_LARGE = 1280;

export const UiCommonsColors = {
  COLOR_BORDER: "#e4e4e4",
  COLOR_ACCENT: "#00a4fd",
  COLOR_OFF: "#D4D8DF",
  COLOR_LABEL_CHECKED: "#707070",
  COLOR_LABEL_UNCHECKED: "#707070",
  COLOR_DARK: "#333",
  COLOR_LIGHT_GREY: "#c4c4c4",
} as const;
