/** How pages describe their header. */
import type { ReactElement, ReactNode } from "react";

export interface HeaderTitle {
  text?: string;
  /** A character of the icon font, shown before the text. */
  icon?: string;
  /** Takes the text's place: the field of search headers. */
  dom?: HTMLElement | null;
}

export interface HeaderButton {
  /**
   * Words that choose look and place, also the button's classes: "back" (default of the first one), "left custom",
   * "right custom", "menu-button right yq-icon".
   */
  type?: string;
  text?: string;
  /** Accessible name. */
  label?: string;
  action?: ((event: Event) => unknown) | null;
  disabled?: boolean | null;
  /** Side in headers of large screens. */
  position?: "left" | "right";
  /** Stands for the button in headers of large screens, which leave out buttons without it. */
  jsx?: ReactElement;
}

/** Ready elements may say more about themselves in the fields of a button. */
export type HeaderSlot = HeaderButton | (HTMLElement & Pick<HeaderButton, "position" | "jsx">);

export interface HeaderOptions {
  title?: HeaderTitle | null;
  subtitle?: string | null;
  /** null in the first place: no back button. */
  buttons?: (HeaderSlot | null)[];
  withLogo?: boolean;
  type?: "" | "search-header" | "header-editor" | "dropdown-title-header";
  parent?: HTMLElement | null;
  /** Large screens need to know, unless `bypassComponentForm` is set. */
  asOverlay?: boolean;
  /** Large screens: a header like that of phones, without back button. */
  bypassComponentForm?: boolean;
  /** Further content in headers of large screens. */
  children?: ReactNode;
}
