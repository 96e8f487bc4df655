/** The loading indicator for components. */
import styled from "@emotion/styled";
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

const Place = styled.div`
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
  const place = useRef<HTMLDivElement>(null);
  const { lines, length, width, radius, color } = spinOptions ?? {};
  useEffect(() => {
    if (!place.current) return;
    const spinner = new Spinner(
      { ...options, parent: place.current },
      { lines, length, width, radius, color },
    );
    return () => spinner.hide();
  }, [options, lines, length, width, radius, color]);
  const classes = [className, asRelative && "relative"].filter(Boolean).join(" ");
  return <Place ref={place} className={classes} data-testid="loader" />;
}

const Section = styled.div`
  padding: ${tokens.space[5]};
`;

/** Holds the place of a section that is loading. */
export function SectionSpinner(): ReactNode {
  return (
    <Section>
      <LoaderSpinner asRelative />
    </Section>
  );
}
