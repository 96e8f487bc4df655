/** The kit's named colours, the safe-area insets and the theme record that every window starts with. */
import type { KitTheme } from "./KitTheme";

/**
 * Names stand for uses, so several share a value: `textTertiary`, `textGreyBase` and
 * `textPlaceholder` are all #626b76. Twelve entries are repeated as custom properties in base.css,
 * and a test compares them, so change both together.
 */
export const ColorPalette = {
  text: "#1c2127",
  textPrimary: "#1c2127",
  textSecondary: "#4d5661",
  textTertiary: "#626b76",
  textGreyBase: "#626b76",
  textLight: "#ffffff",
  textPlaceholder: "#626b76",
  hairline: "#e3e6ea",
  hairlineDark: "#c9ced5",
  borderSolid: "#858e99",
  borderTranslucent: "rgba(28, 33, 39, 0.12)",
  blue: "#1a66d1",
  blueLight: "#e8f0fc",
  green: "#1a7a48",
  greenLight: "#e5f4ec",
  red: "#b3261e",
  redLight: "#c0322a",
  orangeDark: "#8f4f00",
  black: "#000000",
  greyLight: "#f4f5f7",
  backgroundPrimary: "#ffffff",
  backgroundSecondary: "#f4f5f7",
  backgroundTertiary: "#ebedf0",
  backgroundField: "#f4f5f7",
  backgroundLevel1: "#f4f5f7",
  backgroundLevel2: "#ebedf0",
  backgroundLevel3: "#dfe3e8",
  backgroundLevel4: "#c9ced5",
  overlayDark: "rgba(17, 21, 26, 0.5)",
  pressedState: "rgba(28, 33, 39, 0.08)",
  clientForeground: "#ffffff",
} as const;

/**
 * Follows the palette's keys, and `KitTheme` requires a colour for each of them.
 */
export type ColorName = keyof typeof ColorPalette;

/** Room that the device keeps for itself at each edge of the screen. */
export const safeAreaInsets = {
  top: "var(--custom-safe-area-inset-top, 0px)",
  right: "var(--custom-safe-area-inset-right, 0px)",
  bottom: "var(--custom-safe-area-inset-bottom, 0px)",
  left: "var(--custom-safe-area-inset-left, 0px)",
} as const;

/**
 * Fills the window's store while that is empty. The client colours start as blue and white, and a
 * tenant without colours keeps them. `applyClientTheme` sets 310 and 320 again, so a change here
 * alone is lost once it updates the theme.
 */
export const defaultKitTheme: KitTheme = {
  colors: {
    ...ColorPalette,
    backgroundBase: "#ffffff",
    clientPrimary: ColorPalette.blue,
    clientPrimaryA11y: ColorPalette.blue,
    clientSecondary: ColorPalette.textLight,
    clientSecondaryA11y: ColorPalette.textLight,
  },
  zIndex: { backdrop: 310, dialog: 320 },
};
