/** The button below a list that has more to show. */
import { css } from "@emotion/react";
import type { ReactNode } from "react";
import { tokens } from "../theme/tokens";
import { ButtonStyled } from "./ButtonStyled";

export interface LoadMoreButtonProps {
  label: string;
  onClick: () => unknown;
  testId?: string;
}

/**
 * One label is both the visible text and the accessible name. No flavour is passed, so the text
 * takes the tenant's accent.
 */
export function LoadMoreButton({ label, onClick, testId }: LoadMoreButtonProps): ReactNode {
  return (
    <ButtonStyled
      className="load-more"
      flavorLight
      label={label}
      text={label}
      data-testid={testId}
      onClick={onClick}
      css={look}
    />
  );
}

/**
 * Merged after the button's own `shape`, so this margin and padding replace its zeros. Automatic
 * side margins centre the button, which needs the block-level `flex` and a width that fits the
 * text.
 */
const look = css`
  display: flex;
  width: fit-content;
  margin: ${tokens.space[3]} auto;
  padding: 0 ${tokens.space[3]};
  border-radius: ${tokens.radius.small};
  font-size: 13px;
`;
