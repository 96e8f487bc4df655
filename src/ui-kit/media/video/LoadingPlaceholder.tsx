/** Fills the place of something that is still loading. */
import { css, keyframes } from "@emotion/react";
import type { ReactNode } from "react";
import { tokens } from "../../theme/tokens";

/**
 * Hidden from screen readers, as it is only a coloured area.
 */
export function LoadingPlaceholder({ className }: { className?: string }): ReactNode {
  return <div className={className} css={look} aria-hidden="true" />;
}

/**
 * Start and end are left out, so the browser takes the element's own opacity: 1 to 0.5 and back
 * within 1.6 seconds.
 */
const breathe = keyframes`
  50% { opacity: 0.5; }
`;

const look = css`
  width: 100%;
  height: 100%;
  background: ${tokens.color.surfacePressed};
  animation: ${breathe} 1.6s ease-in-out infinite;

  @media (prefers-reduced-motion: reduce) {
    animation: none;
  }
`;
