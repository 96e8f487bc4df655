/** An entry of the menu: the session's menu holds most of them, the server has the others. Never fails. */
import type { Id, MenuNode } from "../api/records";
import { cacheInstallation, selectInstallation } from "../installations/installationSlice";
import { authMgr } from "../session/authMgr";
import { store } from "../state/store";
import { isNewsPage } from "./isNewsPage";
import { cacheAll, cacheMenuItem, selectorMenuItem, selectorMenuItemById } from "./menuSlice";

export async function findMenuItem(id: Id): Promise<MenuNode | undefined> {
  return getHeldMenuItem(id) ?? store.dispatch(cacheMenuItem(id)).catch(() => undefined);
}

export function getHeldMenuItem(id: Id): MenuNode | undefined {
  const inMenu = authMgr.getMenuItem(id);
  if (inMenu) store.dispatch(cacheAll([inMenu]));
  return selectorMenuItemById(store.getState(), id);
}

/** An open page learns what is unread in it when the menu shows it. */
authMgr.on("menuChanged", () => {
  const held = Object.keys(selectorMenuItem(store.getState())).flatMap((id) => authMgr.getMenuItem(id) ?? []);
  const unread = held.filter(({ unreadMarker }) => unreadMarker);
  if (unread.length > 0) store.dispatch(cacheAll(unread));
});

/** For those who ask for the posts of a news page: what is unread there comes at the same time. Never fails. */
export const renewMenuItem = (id: Id): Promise<unknown> =>
  store.dispatch(cacheMenuItem(id)).catch(() => undefined);

/** The session's menu learns first what is unread in a channel. */
export function updateChannelMarker(id: Id): void {
  const inMenu = authMgr.getInstallation(id);
  const held = selectInstallation(store.getState(), id);
  if (inMenu && held) store.dispatch(cacheInstallation({ ...held, unreadMarker: inMenu.unreadMarker }));
}

/** The pages that a folder has listed need not be asked for one by one, and what is unread in them is known. */
export function holdPagesOf({ id, children }: MenuNode): void {
  const pages = children?.data?.filter((node) => node.installationID || isNewsPage(node)) ?? [];
  store.dispatch(cacheAll(pages.map((page) => ({ parentID: id, ...page }))));
}
