/** A channel, page or plugin in use, from the client's store or the server. */
import { useCallback } from "react";
import { InstallationsClient } from "../../core/api/InstallationsClient";
import type { Installation } from "../../core/api/records";
import { cacheInstallation, selectInstallation } from "../../core/state/installationSlice";
import { store } from "../../core/state/store";
import { type StoreItem, timed, useStoreItem } from "./useStoreItem";

/**
 * Looks an installation up in the store by its id and gives useStoreItem a way to fetch it when it
 * is absent. A fetched record goes into the store, and the selector delivers it from there.
 */
const installations = new InstallationsClient();

export function useInstallation<Item extends Installation = Installation>(id?: string): StoreItem<Item> {
  const fetchInstallation = useCallback(
    async (signal: AbortSignal) => {
      // Without an id the attempt ends with no request and no error, so the caller sees neither
      // loading nor a result.
      if (!id) return undefined;
      const installation = await timed("fetch_installation", installations.getById<Item>(id, signal));
      store.dispatch(cacheInstallation(installation));
      return installation;
    },
    [id],
  );
  return useStoreItem(fetchInstallation, (state) => selectInstallation(state, id) as Item | undefined);
}
