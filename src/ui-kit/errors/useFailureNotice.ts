/** Tells the user of a failure that a page has run into, once. */
import { useEffect } from "react";
import { defaultOnError } from "./defaultOnError";

export function useFailureNotice(error: unknown): void {
  useEffect(() => {
    if (error) defaultOnError(error);
  }, [error]);
}
