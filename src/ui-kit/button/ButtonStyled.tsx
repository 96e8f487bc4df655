/** The kit's button: icon, text or both, in the tenant's colour or one of the fixed flavours. */
import { css, type Theme, useTheme } from "@emotion/react";
import type { ButtonHTMLAttributes, ReactNode, Ref } from "react";
import { Icon } from "../icons/Icon";
import { ColorPalette } from "../theme/ColorPalette";
import { darkenUntilReadable } from "../theme/colors";
import { readablePair, tenantColors } from "../theme/tenantColors";
import { tokens } from "../theme/tokens";

/**
 * Each value is a key of `fixedColors`. Only DEFAULT yields undefined there, and that gap is what
 * sends `colors` to the tenant's colours.
 */
export enum ButtonFlavor {
  POSITIVE = "positive",
  NEGATIVE = "negative",
  NEUTRAL = "neutral",
  DEFAULT = "default",
}

export interface ButtonStyledProps extends ButtonHTMLAttributes<HTMLButtonElement> {
  /** Visible text; without it the button is a square with an icon. */
  text?: string;
  /** Accessible name. */
  label?: string;
  /** A character of the icon font. */
  char?: string;
  flavor?: ButtonFlavor;
  /** The quiet form: coloured text on grey. */
  flavorLight?: boolean;
  ref?: Ref<HTMLButtonElement>;
}

/**
 * `type` and `aria-label` stand before the spread, so a caller can still pass `type="submit"`. A
 * `css` given to this component arrives in `rest` as a class name, and Emotion merges it after the
 * styles here, so the caller's rules win.
 */
export function ButtonStyled({
  text,
  label,
  char,
  flavor = ButtonFlavor.DEFAULT,
  flavorLight = false,
  children,
  ...rest
}: ButtonStyledProps): ReactNode {
  const theme = useTheme();
  return (
    <button
      type="button"
      aria-label={label}
      css={[colors(theme, flavor, flavorLight), shape(!text)]}
      {...rest}
    >
      {char && <Icon char={char} />}
      {text && <span className="button-text">{text}</span>}
      {children}
    </button>
  );
}

/**
 * Without text the button is 40 by 40 px. On touch screens the invisible `::after` widens the
 * target: it is laid out from inside the border, so 40 - 2 + 2 * 3 gives 44 px.
 */
const shape = (isSquare: boolean) => css`
  display: inline-flex;
  align-items: center;
  justify-content: center;
  width: ${isSquare ? "40px" : "auto"};
  max-width: 100%;
  height: 40px;
  margin: 0;
  padding: 0;
  border: 1px solid rgb(0 0 0 / 10%);
  border-radius: 3px;
  font-size: 14px;
  white-space: nowrap;
  transition:
    background-color ${tokens.motion.fast},
    opacity ${tokens.motion.fast};

  .yq-icon {
    font-size: 22px;
  }

  .button-text {
    overflow: hidden;
    margin: 0 6px;
    text-overflow: ellipsis;
  }

  /* Fingers need 44 px. */
  @media (pointer: coarse) {
    position: relative;

    &::after {
      position: absolute;
      inset: -3px;
      content: "";
    }
  }

  /* A finger that has left the button still counts as hovering. */
  @media (hover: hover) {
    &:hover {
      opacity: 0.6;
    }
  }

  &:disabled {
    opacity: 0.6;
    cursor: not-allowed;
  }
`;

function colors(theme: Theme, flavor: ButtonFlavor, isLight: boolean) {
  // A theme without colours of its own falls back to the kit's palette.
  const palette = theme.colors ?? ColorPalette;
  const fixedColor = fixedColors(palette)[flavor];
  // The tenant is asked only when the flavour has no fixed colour, so a set `tenant` also tells
  // the solid form below which pair to use.
  const tenant = fixedColor ? undefined : tenantColors(theme);
  if (isLight) {
    const color = fixedColor ?? tenant?.accent ?? palette.blue;
    // The text is darkened against level 2, the background it has under pointer, focus or press,
    // and not against the resting level 1.
    return css`
      color: ${darkenUntilReadable(color, palette.backgroundLevel2)};
      background: ${palette.backgroundLevel1};

      &:hover,
      &:focus-visible,
      &:active {
        background: ${palette.backgroundLevel2};
      }
    `;
  }
  // The tenant brings a matching text colour along. A fixed colour has none, so `readablePair`
  // gets the theme's text colour, or the light one if that is missing or empty.
  const { background, text } = tenant
    ? { background: tenant.primary, text: tenant.onPrimary }
    : readablePair(fixedColor ?? palette.blue, theme.textColor || ColorPalette.textLight);
  // Hovering is left to `shape`, which comes later in the `css` array, so its 0.6 beats the 0.8
  // here when both apply.
  return css`
    color: ${text};
    background: ${background};

    &:focus-visible,
    &:active {
      opacity: 0.8;
    }
  `;
}

/** The default flavour has the tenant's colour. */
const fixedColors = (palette: Record<"green" | "redLight" | "textPrimary", string>) => ({
  [ButtonFlavor.POSITIVE]: palette.green,
  [ButtonFlavor.NEGATIVE]: palette.redLight,
  [ButtonFlavor.NEUTRAL]: palette.textPrimary,
  [ButtonFlavor.DEFAULT]: undefined,
});
