/** A channel, page or plugin in use. */
import type { Id, Installation } from "../api/records";
import {
  fetchHeldRecord,
  type HeldRecord,
  type HeldRecordOptions,
  prefetchHeldRecord,
  timed,
  useHeldRecord,
} from "../state/recordQueries";
import { store } from "../state/store";
import { UnreadMgr } from "../state/UnreadMgr";
import { InstallationsClient } from "./InstallationsClient";
import { cacheInstallation, selectInstallation } from "./installationSlice";

const client = new InstallationsClient();

/** Somebody may change a page or a channel while the app is open all day. */
const lasts = 300_000;

const held = <Item extends Installation>(id?: Id): HeldRecordOptions<Item> => ({
  id,
  lasts,
  key: "installations",
  select: (state) => selectInstallation(state, id) as Item | undefined,
  load: loadInstallation<Item>,
});

export const useInstallation = <Item extends Installation = Installation>(id?: Id): HeldRecord<Item> =>
  useHeldRecord(held<Item>(id));

/** The latest record. Those who ask at the same time share one call. */
export const fetchInstallation = <Item extends Installation>(id: Id): Promise<Item> =>
  fetchHeldRecord(held<Item>(id));

export const prefetchInstallation = (id?: Id): Promise<void> => prefetchHeldRecord(held(id));

async function loadInstallation<Item extends Installation>(id: Id, signal: AbortSignal): Promise<Item> {
  const askedAt = Date.now();
  const installation = await timed("fetch_installation", client.getById<Item>(id, signal));
  UnreadMgr.noteMarker(installation.unreadMarker, askedAt);
  storeInstallation(installation);
  return installation;
}

/** Shows a channel or page as the server has answered, also as it was saved or translated. */
export function storeInstallation(installation: Installation): void {
  store.dispatch(cacheInstallation(installation));
}
