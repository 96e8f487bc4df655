/** How the kit's selects look, for each part of the select package. */
import type { CSSObjectWithLabel as Css } from "react-select";
import { ColorPalette } from "../../theme/ColorPalette";
import { tokens } from "../../theme/tokens";

/** Beside the properties of the select package. */
export interface KitSelectProps {
  /** The menu may grow wider than the control. */
  menuOverflow?: boolean;
}

/**
 * What `option` reads of the state that the package hands to its style functions.
 */
interface OptionState {
  isSelected: boolean;
  isFocused: boolean;
  isDisabled: boolean;
}
interface ControlState {
  selectProps: { isSearchable?: boolean };
}

/**
 * Each function gets the package's own styles and spreads them first, so the keys after them win.
 * `applySelectDefaults` merges by part: a caller's `option` replaces the one here as a whole, and
 * must call it to keep its rules.
 */
export const baseSelectStyles = {
  container: (base: Css): Css => ({ ...base, fontSize: 14 }),
  // The outline is off by default and comes back as a focus ring only while the body lacks the
  // class `using-mouse`. Height and minimum height are both set, since the package brings a
  // minimum of its own.
  control: (base: Css, { selectProps }: ControlState): Css => ({
    ...base,
    height: 40,
    minHeight: 40,
    padding: "0 11px",
    border: `1px solid ${ColorPalette.borderSolid}`,
    borderRadius: 3,
    outline: 0,
    background: ColorPalette.backgroundField,
    boxShadow: "none",
    cursor: "pointer",
    "&:hover": { borderColor: ColorPalette.borderSolid },
    "body:not(.using-mouse) &:focus-within": { outline: `3px solid ${tokens.color.focus}`, outlineOffset: 1 },
    // The package makes it invisible. It must not take room either.
    ...(!selectProps.isSearchable && { input: { position: "absolute", minHeight: 0 } }),
  }),
  valueContainer: (base: Css): Css => ({ ...base, height: "100%", padding: "2px 0" }),
  // Being selected goes before being focused: an option that is both gets `backgroundTertiary`.
  // One that is neither keeps the package's colour.
  option: (base: Css, { isSelected, isFocused, isDisabled }: OptionState): Css => {
    const background = isSelected
      ? ColorPalette.backgroundTertiary
      : isFocused
        ? ColorPalette.backgroundSecondary
        : base.backgroundColor;
    // The pressed state repeats the background, so that an enabled option does not change colour
    // under the pointer.
    return {
      ...base,
      display: "flex",
      alignItems: "center",
      height: 40,
      lineHeight: 1.4,
      color: ColorPalette.black,
      backgroundColor: background,
      cursor: "pointer",
      "&:active": isDisabled ? {} : { backgroundColor: background },
    };
  },
  // Sets `whiteSpace` back to normal, because the menu around it forbids line breaks and a long
  // message would be cut off.
  noOptionsMessage: (base: Css): Css => ({
    ...base,
    display: "grid",
    placeItems: "center",
    minHeight: 40,
    whiteSpace: "normal",
  }),
  singleValue: (base: Css): Css => ({
    ...base,
    maxWidth: "100%",
    margin: 0,
    lineHeight: 1.4,
    color: ColorPalette.black,
  }),
  // The ellipsis needs all three: hidden overflow, no wrapping and a limited width.
  placeholder: (base: Css): Css => ({
    ...base,
    overflow: "hidden",
    maxWidth: "100%",
    lineHeight: 1.4,
    textOverflow: "ellipsis",
    whiteSpace: "nowrap",
    color: ColorPalette.textPlaceholder,
  }),
  input: (base: Css): Css => ({
    ...base,
    margin: 0,
    // The frame and the focus ring are the control's.
    "& input": { minHeight: 0, outline: "0 !important", boxShadow: "none !important" },
  }),
  // With `menuOverflow` the menu is as wide as its longest row but at least as wide as the
  // control. Without it, the spread adds nothing and the package's width stays. The cast is there
  // because the package's types do not know this property.
  menu: (base: Css, { selectProps }: { selectProps: object }): Css => ({
    ...base,
    zIndex: 2,
    overflow: "hidden",
    margin: 0,
    borderRadius: 3,
    boxShadow: "0px 2px 6px rgba(0, 0, 0, 0.08)",
    whiteSpace: "nowrap",
    ...((selectProps as KitSelectProps).menuOverflow && { width: "max-content", minWidth: "100%" }),
  }),
  // Without padding, the background of the first and last option reaches the edge of the menu.
  menuList: (base: Css): Css => ({ ...base, padding: 0 }),
  group: (base: Css): Css => ({ ...base, paddingBottom: 0 }),
  indicatorsContainer: (base: Css): Css => ({ ...base, height: "100%", paddingLeft: 8 }),
  loadingIndicator: (base: Css): Css => ({ ...base, paddingLeft: 0 }),
};

/**
 * Only the parts for several chosen values. Given as a caller's `styles`, they add to
 * `baseSelectStyles` without replacing any of its parts.
 */
export const selectStyles = {
  multiValue: (base: Css): Css => ({
    ...base,
    display: "flex",
    alignItems: "center",
    background: "transparent",
    pointerEvents: "none",
  }),
  multiValueLabel: (base: Css): Css => ({ ...base, flexGrow: 1, overflow: "hidden", fontSize: "inherit" }),
  // Of a listed value, only the way to remove it can be clicked.
  multiValueRemove: (base: Css): Css => ({ ...base, pointerEvents: "auto" }),
};

/**
 * The spread brings in `multiValueRemove` and `multiValueLabel` unchanged; the parts below replace
 * or add to the rest.
 */
export const groupedSelectStyles = {
  ...selectStyles,
  // Calls the function it replaces, since otherwise the flex row and the transparent background
  // would be lost.
  multiValue: (base: Css): Css => ({ ...selectStyles.multiValue(base), marginTop: 8, marginBottom: 8 }),
  groupHeading: (base: Css): Css => ({
    ...base,
    paddingLeft: 8,
    paddingRight: 8,
    color: ColorPalette.textTertiary,
  }),
  // Starts from the base option for the same reason; its height of 40 stays, and only the padding
  // changes.
  option: (base: Css, state: OptionState): Css => ({ ...baseSelectStyles.option(base, state), padding: 8 }),
};
