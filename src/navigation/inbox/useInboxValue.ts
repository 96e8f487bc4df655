/** Reads from the notification inbox, and again whenever the inbox reports a change of it. */
import { useCallback, useSyncExternalStore } from "react";
import { type InboxEvents, notificationInbox } from "./NotificationInbox";

export function useInboxValue<Value>(
  event: keyof InboxEvents,
  read: (inbox: typeof notificationInbox) => Value,
): Value {
  const subscribe = useCallback(
    (listener: () => void) => {
      notificationInbox.on(event, listener);
      return () => void notificationInbox.off(event, listener);
    },
    [event],
  );
  return useSyncExternalStore(subscribe, () => read(notificationInbox));
}
