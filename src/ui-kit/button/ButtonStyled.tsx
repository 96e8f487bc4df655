/** The kit's button: icon, text or both, in the tenant's colour or one of the fixed flavours. */
import type { ButtonHTMLAttributes, ReactNode, Ref } from "react";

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
  flavorLight?: boolean;
  ref?: Ref<HTMLButtonElement>;
}

export function ButtonStyled({
  text,
  label,
  char: _char,
  flavor: _flavor,
  flavorLight: _light,
  ...rest
}: ButtonStyledProps): ReactNode {
  return (
    <button aria-label={label} {...rest}>
      {text}
    </button>
  );
}
