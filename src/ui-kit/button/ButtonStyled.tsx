/** The kit's button: icon, text or both, in the tenant's colour or one of the fixed flavours. */
import { css, type Theme, useTheme } from "@emotion/react";
import type { ButtonHTMLAttributes, ReactNode, Ref } from "react";
import { Icon } from "../icons/Icon";
import { ColorPalette } from "../theme/ColorPalette";
import { darkenUntilReadable } from "../theme/colors";
import { readablePair } from "../theme/tenantColors";
import { tokens } from "../theme/tokens";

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
      css={[shape(!text), colors(theme, flavor, flavorLight)]}
      {...rest}
    >
      {char && <Icon char={char} />}
      {text && <span className="button-text">{text}</span>}
      {children}
    </button>
  );
}

const shape = (isSquare: boolean) => css`
  display: inline-flex;
  align-items: center;
  justify-content: center;
  width: ${isSquare ? "40px" : "auto"};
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
    margin: 0 6px;
  }

  &:disabled {
    opacity: 0.6;
    cursor: not-allowed;
  }
`;

function colors(theme: Theme, flavor: ButtonFlavor, isLight: boolean) {
  const flavorColor = colorOf(flavor, theme);
  if (isLight) {
    const palette = theme.colors ?? ColorPalette;
    return css`
      color: ${darkenUntilReadable(flavorColor, palette.backgroundLevel2)};
      background: ${palette.backgroundLevel1};

      &:hover,
      &:focus,
      &:active {
        background: ${palette.backgroundLevel2};
      }
    `;
  }
  const { background, text } = readablePair(flavorColor, theme.textColor || ColorPalette.textLight);
  return css`
    color: ${text};
    background: ${background};

    &:focus,
    &:active {
      opacity: 0.8;
    }

    &:hover {
      opacity: 0.6;
    }
  `;
}

function colorOf(flavor: ButtonFlavor, theme: Theme): string {
  const palette = theme.colors ?? ColorPalette;
  if (flavor === ButtonFlavor.POSITIVE) return palette.green;
  if (flavor === ButtonFlavor.NEGATIVE) return palette.redLight;
  if (flavor === ButtonFlavor.NEUTRAL) return palette.textPrimary;
  return theme.bgColor || palette.blue;
}
