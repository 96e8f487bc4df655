import type { ReactNode } from "react";
import { ErrorText } from "../KitStyles";
import { useConfigField } from "../useConfigField";

/** The error of a field that does not show it itself. */
export function FieldErrorMessage({ name }: { name: string }): ReactNode {
  const { error } = useConfigField(name).frameProps;
  return error && <ErrorText role="alert">{error}</ErrorText>;
}
