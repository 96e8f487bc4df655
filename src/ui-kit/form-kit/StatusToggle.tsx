/** The small switch of filter rows. */
import { css, useTheme } from "@emotion/react";
import type { ButtonHTMLAttributes, ReactNode } from "react";
import { ColorPalette } from "../theme/ColorPalette";
import { tokens } from "../theme/tokens";
import { themeBgColorDarkened2 } from "./KitStyles";
import { UiCommonsColors } from "./uiCommons";

export interface StatusToggleProps extends ButtonHTMLAttributes<HTMLButtonElement> {
  status: boolean;
}

/**
 * Holds no state: the caller changes `status` in its `onClick`, which arrives in `rest`. As `rest`
 * is spread last, an attribute given there replaces the one set here, `type` and `role` included.
 */
export function StatusToggle({ status, className = "", disabled, ...rest }: StatusToggleProps): ReactNode {
  const theme = useTheme();
  // The handle fills half the width and floats right when on, so the state shows by position as
  // well as by colour.
  const handle = { background: status ? themeBgColorDarkened2({ theme }) : UiCommonsColors.COLOR_OFF };
  return (
    <button
      type="button"
      role="switch"
      aria-checked={status}
      className={`${className} ${disabled ? "disabled" : ""}`}
      css={look}
      disabled={disabled}
      {...rest}
    >
      <span css={{ float: status ? "right" : "left", width: "50%", height: "100%" }} style={handle} />
    </button>
  );
}

/**
 * `position: relative` anchors the invisible `::before`, which adds 15 pixels above and below:
 * presses count over a height of about 45.
 */
const look = css`
  position: relative;
  display: inline-block;
  width: 40px;
  min-width: 40px;
  height: 15px;
  border: 1px solid #ccc;
  border-radius: 3px;
  background: ${ColorPalette.backgroundPrimary};
  user-select: none;
  transition: opacity ${tokens.motion.fast};

  &.disabled {
    opacity: 0.5;
    cursor: default;
  }

  /* A finger needs more room than the drawing. */
  &::before {
    content: "";
    position: absolute;
    inset: -15px 0;
  }
`;
