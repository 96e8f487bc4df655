/*
 * Stacks a field and its error text in the form kit's shared wrapper.
 */
import type { ReactNode } from "react";
import { ErrorText, FieldComponentWrapper } from "./KitStyles";

export interface FieldFrameProps {
  error?: string;
  /**
   * No element carries this id while `error` is empty or absent.
   */
  errorId?: string;
  children?: ReactNode;
}

/** A field with its error below. */
export function FieldFrame({ error, errorId, children }: FieldFrameProps): ReactNode {
  return (
    <FieldComponentWrapper>
      {children}
      {error && <ErrorText id={errorId}>{error}</ErrorText>}
    </FieldComponentWrapper>
  );
}
