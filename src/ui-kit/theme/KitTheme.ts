/** The theme record that component code is styled from: palette, tenant information, stacking layers. */
import type { ColorName } from "./ColorPalette";
import type { ThemeInfo } from "./themeInfo";

export type ClientColorName =
  | "clientPrimary"
  | "clientPrimaryA11y"
  | "clientSecondary"
  | "clientSecondaryA11y";

export interface KitTheme extends ThemeInfo {
  colors: Record<ColorName | ClientColorName | "backgroundBase", string>;
  zIndex: { backdrop: number; dialog: number; [layer: string]: number };
  /** The client adapter; classic headers read `isAndroid` from it. */
  client?: { isAndroid?: boolean };
}
