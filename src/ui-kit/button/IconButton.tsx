/** An icon that acts as a button; screens restyle its size and colour. */
import type { ButtonHTMLAttributes, ReactNode } from "react";
import { Icon, type IconProps } from "../icons/Icon";

export type IconButtonProps = IconProps & ButtonHTMLAttributes<HTMLButtonElement>;

export const IconButtonStyled = Icon.withComponent<ButtonHTMLAttributes<HTMLButtonElement>>("button");

export function IconButton(props: IconButtonProps): ReactNode {
  return <IconButtonStyled {...props} />;
}
