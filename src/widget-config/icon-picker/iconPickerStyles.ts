/*
 * Styles a react-select as an icon picker: a narrow control that opens a menu in which the icons
 * stand in rows like tiles. The menu width has to be known before the styles are built, so
 * `iconMenuWidth` works it out and its result goes into `iconPickerStyles`. The scroll bar is
 * measured in the document on the first call and kept in `scrollbarWidth` for later ones.
 */
import type { CSSObjectWithLabel as Css } from "react-select";
import { baseSelectStyles } from "../../ui-kit/form-kit/selects/selectStyles";
import { UiCommonsColors } from "../../ui-kit/form-kit/uiCommons";
import { ColorPalette } from "../../ui-kit/theme/ColorPalette";
import { tokens } from "../../ui-kit/theme/tokens";

/** An icon with the distances around it. */
const tileSize = 44;
/** Of the grid, at both sides. */
const padding = 16;

let scrollbarWidth: number | undefined;

/** Answers 0 where scroll bars lie above the content. */
function measureScrollbarWidth(): number {
  // The order matters: the box needs a place in the document to have a layout, and its widths must
  // be read before it is removed.
  const box = document.createElement("div");
  box.style.cssText = "position: absolute; top: -200%; width: 100px; height: 100px; overflow: scroll";
  document.body.append(box);
  const width = box.offsetWidth - box.clientWidth;
  box.remove();
  return width;
}

/**
 * With 8 icons per row and a scroll bar of 15 pixels: 8 * 44 + 16 + 15 + 10 = 393.
 */
export function iconMenuWidth(itemsPerRow: number): number {
  scrollbarWidth ??= measureScrollbarWidth();
  return itemsPerRow * tileSize + padding + scrollbarWidth + 10;
}

export const iconPickerStyles = (menuWidth: number, height: number) => ({
  ...baseSelectStyles,
  control: (base: Css, state: Parameters<typeof baseSelectStyles.control>[1]): Css => ({
    ...baseSelectStyles.control(base, state),
    width: 64,
    height,
    padding: "0 6px 0 15px",
    border: `1px solid ${UiCommonsColors.COLOR_BORDER}`,
    borderRadius: tokens.radius.small,
  }),
  menuPortal: (base: Css): Css => ({ ...base, zIndex: 10000 }),
  menu: (base: Css): Css => ({
    ...base,
    width: menuWidth,
    maxWidth: "calc(100vw - 16px)",
    margin: "10px 0",
    border: `1px solid ${ColorPalette.borderSolid}`,
    boxShadow: tokens.shadow.medium,
  }),
  // 8 on the left and 8 on the right make up the 16 of `padding`; change both together.
  menuList: (base: Css): Css => ({ ...base, padding: 8 }),
  // An icon takes 40 plus a margin of 2 at both sides, which is `tileSize`. An entry without a
  // value skips the inline display and so doesn't line up with the tiles.
  option: (
    base: Css,
    state: Parameters<typeof baseSelectStyles.option>[1] & { data: { value: string } },
  ): Css => ({
    ...baseSelectStyles.option(base, state),
    justifyContent: "center",
    margin: 2,
    padding: 0,
    borderRadius: 4,
    ...(state.data.value && { display: "inline-flex", width: 40 }),
    ...(state.isFocused && { outline: `2px solid ${tokens.color.focus}` }),
  }),
});
