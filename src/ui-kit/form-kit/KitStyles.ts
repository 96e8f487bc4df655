/** Pieces of style that the controls of the form kit share. */
import { type Theme, css } from "@emotion/react";
import styled from "@emotion/styled";
import { tenantColors } from "../theme/tenantColors";
import { tokens } from "../theme/tokens";
import { UiCommonsColors } from "./uiCommons";

interface Styled {
  theme: Theme;
}

/** The tenant's two colours, adjusted where text would be hard to read. */
export const themeTextColor = ({ theme }: Styled) => tenantColors(theme)?.onPrimary ?? "white";
export const themeBgColor = ({ theme }: Styled) =>
  tenantColors(theme)?.primary ?? UiCommonsColors.COLOR_ACCENT;
/** The tenant's colour for lines and marks on a light ground. */
export const themeBgColorDarkened2 = ({ theme }: Styled) =>
  tenantColors(theme)?.accent ?? UiCommonsColors.COLOR_ACCENT;

export const centredFlex = css`
  display: flex;
  align-items: center;
  justify-content: center;
`;

export const singleLineEllipsis = css`
  overflow: hidden;
  text-overflow: ellipsis;
  white-space: nowrap;
`;

/** Below a list: adds an entry. */
export const AddButton = styled.button`
  display: flex;
  gap: 8px;
  align-items: center;
  min-height: 44px;
  font: var(--font-small-strong);
  color: var(--color-accent);
`;

export const ErrorText = styled.span`
  display: inline-block;
  margin-top: 5px;
  font-size: 80%;
  color: ${tokens.color.danger};

  &::first-letter {
    text-transform: uppercase;
  }
`;

/** Holds one field, with its error below. */
export const FieldComponentWrapper = styled.div`
  display: flex;
  flex-direction: column;
  justify-content: center;
  width: 100%;
  min-height: 48px;
`;
