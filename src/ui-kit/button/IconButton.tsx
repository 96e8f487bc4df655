/** An icon that acts as a button; screens restyle its size and colour. */
import styled from "@emotion/styled";
import type { ButtonHTMLAttributes, ReactNode } from "react";
import { Icon, type IconProps } from "../icons/Icon";

/**
 * `name` is listed here but dropped by both users of this type, because the icon has a prop of
 * that name.
 */
type ButtonAttributes = Pick<ButtonHTMLAttributes<HTMLButtonElement>, "type" | "disabled" | "name" | "value">;

/** `name` is the icon's. */
export type IconButtonProps = IconProps & Omit<ButtonAttributes, "name">;

/**
 * `withComponent` keeps the icon's styles and renders them on a `button`. The rules here come
 * after them and therefore override them.
 */
export const IconButtonStyled = styled(Icon.withComponent<Omit<ButtonAttributes, "name">>("button"))`
  display: inline-block;
  width: 40px;
  height: 40px;
  margin: 0;
  padding: 0;
  border: 0;
  font-size: 22px;
  text-align: center;
  color: inherit;
  background: none;
  cursor: pointer;

  /* A finger that has left the button still counts as hovering. */
  @media (hover: hover) {
    &:hover {
      opacity: 0.6;
    }
  }

  &:disabled {
    opacity: 0.4;
    cursor: not-allowed;
  }
`;

/**
 * `type` precedes the spread, so a caller may override it. Without it the button would submit a
 * form around it.
 */
export function IconButton(props: IconButtonProps): ReactNode {
  return <IconButtonStyled type="button" {...props} />;
}
