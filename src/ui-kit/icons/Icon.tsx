/** Shows a character of the icon font, by name or as it is. */
import { css } from "@emotion/react";
import type { ComponentType, ElementType, HTMLAttributes, ReactNode, Ref } from "react";
import { IconName } from "./IconName";
import "./injectIconFont";

export interface IconProps extends HTMLAttributes<HTMLElement> {
  /** A character of the icon font; comes before `name`. */
  char?: string;
  name?: IconName;
  /** Accessible name; without it screen readers skip the icon. */
  label?: string;
  children?: ReactNode;
  ref?: Ref<HTMLElement>;
}

export const iconFont = css`
  font-family: "quillmere-icons";
  font-weight: normal;
  font-style: normal;
  line-height: 1;
`;

function createIcon(Element: ElementType) {
  return function Icon({ char, name, label, className, children, ...rest }: IconProps): ReactNode {
    const glyph = char ?? (name && IconName[name]);
    if (!glyph) return null;
    const classes = ["yq-icon", className, name && `yq-icon-${name}`].filter(Boolean).join(" ");
    return (
      <Element
        {...rest}
        css={iconFont}
        className={classes}
        aria-label={label}
        aria-hidden={label ? undefined : true}
      >
        {glyph}
        {children}
      </Element>
    );
  };
}

export const Icon = Object.assign(createIcon("span"), {
  /** An icon that renders as another element, with the icon font's styling. */
  withComponent<Props extends object = IconProps>(element: ElementType): ComponentType<IconProps & Props> {
    return createIcon(element) as ComponentType<IconProps & Props>;
  },
});
