/** What people change about themselves. The session takes the answer; a failure rejects with its reason. */
import type { FileHandle } from "../adapters/FileHandle";
import { api } from "../api/api";
import { NewsQueryKey } from "../posts/newsQueryKeys";
import { authMgr } from "../session/authMgr";
import { queryCache } from "../state/queryCache";
import { storeUser } from "./userRecords";

/** Texts by the slugs of their fields; null empties a field. */
export type ProfileChanges = Record<string, string | null>;

export async function saveOwnProfile(profile: ProfileChanges): Promise<void> {
  await api.updateUser("me", { profile });
  showOwnUser();
  // Each of them names its author.
  if ("firstName" in profile || "lastName" in profile) {
    void queryCache.invalidateQueries({ queryKey: [NewsQueryKey.USER_COMMENTS_LIST, authMgr.getUserId()] });
  }
}

export async function uploadOwnPicture(file: FileHandle): Promise<void> {
  await api.uploadAvatar(file);
  showOwnUser();
}

/** Takes the addresses of the picture in two sizes. */
export async function cropOwnPicture(icon: string, thumb: string): Promise<void> {
  await api.updateUser("me", { avatar: { icon: { url: icon }, thumb: { url: thumb } } });
  showOwnUser();
}

export async function removeOwnPicture(): Promise<void> {
  const user = await api.updateUser(authMgr.getUserId() ?? "me", { profile: { avatar: null } });
  if (user) authMgr.updateUser(user);
  showOwnUser();
}

/** Also where the user is shown as one of many. */
function showOwnUser(): void {
  const user = authMgr.getUser();
  if (user) storeUser(user);
}
