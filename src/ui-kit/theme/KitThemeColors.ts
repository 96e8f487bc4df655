/** Colours that styled elements take from the kit theme they are rendered in. */
import { ColorPalette } from "./ColorPalette";
import type { KitTheme } from "./KitTheme";

interface Styled {
  theme: Partial<KitTheme>;
}

export const KitThemeColors = {
  hairlineColor: ({ theme }: Styled) => theme.colors?.hairline ?? ColorPalette.hairline,
  accentColor: ({ theme }: Styled) =>
    (theme.bgColor && (theme.bgColorDarkened2 || theme.bgColor)) || ColorPalette.blue,
  themeBackground: ({ theme }: Styled) => theme.bgColor || ColorPalette.blue,
  themeForeground: ({ theme }: Styled) => theme.textColor || ColorPalette.textLight,
};
