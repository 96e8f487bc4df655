/** Selects of configuration forms look like the text fields beside them. */
import type { CSSObjectWithLabel as Css } from "react-select";
import { ColorPalette } from "../../theme/ColorPalette";
import { tokens } from "../../theme/tokens";
import { baseSelectStyles } from "../selects/selectStyles";
import { UiCommonsColors } from "../uiCommons";

/**
 * Shared by container and control, so that the two cannot drift apart.
 */
const height = 48;

/**
 * The base styles are spread first, so the entries below replace theirs. Each one calls the base
 * function it replaces and changes only what differs.
 */
export const configSelectStyles = {
  ...baseSelectStyles,
  container: (base: Css): Css => ({ ...baseSelectStyles.container(base), width: "100%", minHeight: height }),
  // The empty hover rule replaces the one of the base styles, if there is one. The border turns
  // red through the aria-invalid of the input inside, which the field has to pass to its select.
  control: (
    base: Css,
    state: Parameters<typeof baseSelectStyles.control>[1] & { isDisabled: boolean },
  ): Css => ({
    ...baseSelectStyles.control(base, state),
    height,
    border: `1px solid ${UiCommonsColors.COLOR_BORDER}`,
    borderRadius: tokens.radius.small,
    "&:hover": {},
    "&:has([aria-invalid='true'])": { borderColor: tokens.color.danger },
    background: state.isDisabled ? "transparent" : ColorPalette.backgroundField,
  }),
  placeholder: (base: Css): Css => ({ ...baseSelectStyles.placeholder(base), lineHeight: "normal" }),
};
