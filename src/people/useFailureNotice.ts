/** Tells the user of a failure that a page has run into, once. */
import { useEffect } from "react";
import { defaultOnError } from "../ui-kit/errors/defaultOnError";

export function useFailureNotice(error: unknown): void {
  useEffect(() => {
    if (error) defaultOnError(error);
  }, [error]);
}
