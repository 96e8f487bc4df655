/** Lets a field keep its form from being submitted while it is still at work, with an upload, say. */
import { createContext, useContext, useEffect } from "react";

/** Adds one to the number of fields at work, or takes one away. */
export const FormHoldContext = createContext<(change: 1 | -1) => void>(() => undefined);

export function useFormHold(isAtWork: boolean): void {
  const change = useContext(FormHoldContext);
  useEffect(() => {
    if (!isAtWork) return undefined;
    change(1);
    return () => change(-1);
  }, [isAtWork, change]);
}
