/** What people change about themselves. The session takes the answer; a failure rejects with its reason. */
import type { FileHandle } from "../adapters/FileHandle";
import { answeredRecord } from "../api/answeredRecord";
import { api } from "../api/api";
import type { UserRecord } from "../api/records";
import { NewsQueryKey } from "../posts/newsQueryKeys";
import { authMgr } from "../session/authMgr";
import { queryCache } from "../state/queryCache";
import { storeUser } from "./userRecords";

/** Texts by the slugs of their fields; null empties a field. */
export type ProfileChanges = Record<string, string | null>;

export async function saveOwnProfile(profile: ProfileChanges): Promise<void> {
  await showOwnUser(await api.updateUser("me", { profile }));
  // Each of them names its author.
  if ("firstName" in profile || "lastName" in profile) {
    void queryCache.invalidateQueries({ queryKey: [NewsQueryKey.USER_COMMENTS_LIST, authMgr.getUserId()] });
  }
}

export async function uploadOwnPicture(file: FileHandle): Promise<void> {
  await showOwnUser(await api.uploadAvatar(file));
}

/** Takes the addresses of the picture in two sizes. */
export async function cropOwnPicture(icon: string, thumb: string): Promise<void> {
  await showOwnUser(await api.updateUser("me", { avatar: { icon: { url: icon }, thumb: { url: thumb } } }));
}

export async function removeOwnPicture(): Promise<void> {
  const user = await api.updateUser(authMgr.getUserId() ?? "me", { profile: { avatar: null } });
  if (user?.id) authMgr.updateUser(user);
  await showOwnUser(user);
}

/** Also where the user is shown as one of many. */
async function showOwnUser(answer: UserRecord | null): Promise<void> {
  await answeredRecord(answer, async () => (await api.discover()).user);
  const user = authMgr.getUser();
  if (user) storeUser(user);
}
