/** The loading indicator for components. */
import { css } from "@emotion/react";
import { type ReactNode, useEffect, useRef } from "react";
import { tokens } from "../theme/tokens";
import { type SpinOptions, Spinner } from "./Spinner";

export interface LoaderSpinnerProps {
  options?: object;
  spinOptions?: SpinOptions;
  className?: string;
  /** Takes its place in the text around it instead of the middle of the surrounding element. */
  asRelative?: boolean;
}

const place = css`
  position: absolute;
  inset: 0;
  display: grid;
  place-items: center;

  &.relative {
    position: relative;
    inset: auto;
  }
`;

export function LoaderSpinner({
  options,
  spinOptions,
  className,
  asRelative,
}: LoaderSpinnerProps): ReactNode {
  const holder = useRef<HTMLDivElement>(null);
  const { lines, length, width, radius, color } = spinOptions ?? {};
  useEffect(() => {
    if (!holder.current) return;
    const spinner = new Spinner(
      { ...options, parent: holder.current },
      { lines, length, width, radius, color },
    );
    return () => spinner.hide();
  }, [options, lines, length, width, radius, color]);
  const classes = [className, asRelative && "relative"].filter(Boolean).join(" ");
  return <div ref={holder} css={place} className={classes} data-testid="loader" />;
}

/** Holds the place of a section that is loading. */
export function SectionSpinner(): ReactNode {
  return (
    <div css={{ padding: tokens.space[5] }}>
      <LoaderSpinner asRelative />
    </div>
  );
}
