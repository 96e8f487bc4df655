/** However many lists a search could not fill, the user is told once, when all of them have ended. */
import { useState } from "react";
import { useFailureNotice } from "../../ui-kit/errors/useFailureNotice";

export function useSearchFailure(lists: { isLoading: boolean; error?: unknown }[]): void {
  const found = lists.find(({ error }) => error)?.error;
  const [failure, setFailure] = useState<unknown>();
  if (found !== failure && !lists.some(({ isLoading }) => isLoading)) setFailure(found);
  useFailureNotice(failure);
}
