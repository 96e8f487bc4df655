/** What the inbox is loading at the moment, for whom loading is worth showing. */
import { useEffect, useState } from "react";
import { type LoadType, notificationInbox } from "./NotificationInbox";

/** Types that have not been loaded yet have no value. */
export function useInboxLoading(): Partial<Record<LoadType, boolean>> {
  const [loading, setLoading] = useState<Partial<Record<LoadType, boolean>>>({});
  useEffect(() => {
    const onStart = ({ type }: { type: LoadType }) => setLoading((former) => ({ ...former, [type]: true }));
    const onEnd = ({ type }: { type: LoadType }) => setLoading((former) => ({ ...former, [type]: false }));
    notificationInbox.on("startedLoading", onStart);
    notificationInbox.on("finishedLoading", onEnd);
    return () => {
      notificationInbox.off("startedLoading", onStart);
      notificationInbox.off("finishedLoading", onEnd);
    };
  }, []);
  return loading;
}
