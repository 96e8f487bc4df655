/** However many lists a search could not fill, the user is told once. */
import { useEffect, useRef } from "react";
import { tellFailure } from "../../core/failures/userNotices";

export function useFailureNotice(lists: { isLoading: boolean; error?: unknown }[]): void {
  const told = useRef<unknown>(undefined);
  const isLoading = lists.some((list) => list.isLoading);
  const failure = lists.find(({ error }) => error)?.error;
  useEffect(() => {
    if (isLoading || !failure || failure === told.current) return;
    told.current = failure;
    void tellFailure(failure);
  }, [isLoading, failure]);
}
