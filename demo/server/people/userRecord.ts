/** How a person is shown to others and to themselves. */
import type { UserRecord } from "../../../src/core/api/records";
import type { StoredUser } from "../../state";
import type { Platform } from "../platform/Platform";
import type { Reader } from "../platform/Reader";
import { pick } from "../platform/pick";

/** Names, position and place stand beside the profile and in it. */
export const systemFields = ["firstName", "lastName", "position", "department", "location"] as const;

const sharedFields = [
  ...systemFields,
  ...(["id", "entityType", "status", "avatar", "enabled", "pending", "created", "deactivatedAt"] as const),
  ...(["externalID", "groupIDs", "role", "pushChannel"] as const),
];

function shownToAll(user: StoredUser): UserRecord {
  const profile: UserRecord["profile"] = { ...user.profile, ...(user.avatar && { avatar: user.avatar }) };
  for (const slug of systemFields) if (user[slug]) profile[slug] = user[slug];
  return { ...pick(user, ...sharedFields), ...pick(user.config, "chatOptOut"), profile };
}

/** Another person, with the way to a chat where both take part. */
export function userRecord(reader: Reader, user: StoredUser): UserRecord {
  const record = shownToAll(user);
  const chat = reader.platform.state.installations.find(({ pluginID }) => pluginID === "chat");
  if (chat && reader.user && reader.user.id !== user.id && !user.config.chatOptOut) {
    record.links = { conversation: { href: `/content/chat/${chat.id}/i/user/${user.id}` } };
  }
  if (reader.isAdmin || reader.user?.id === user.id) record.emails = user.emails;
  return record;
}

/** The signed-in person with configuration, rights and tenant, as sessions carry it. */
export function ownRecord(platform: Platform, user: StoredUser): UserRecord {
  return {
    ...shownToAll(user),
    ...pick(user, "config", "emails", "userName", "signInKind"),
    rights: user.rights ?? [],
    hasPassword: user.hasPassword ?? true,
    branch: branchRecord(platform),
  };
}

export function branchRecord({ state }: Pick<Platform, "state">) {
  return { ...state.branch, plugins: { data: state.plugins } };
}

export function personById(reader: Reader, id: string | undefined): UserRecord | undefined {
  const user = reader.platform.user(id);
  return user && userRecord(reader, user);
}

/** In lists that are made for exports: administrators see the account, too. */
export function listedPerson(reader: Reader, id: string | undefined) {
  const user = reader.platform.user(id);
  if (!user || !reader.isAdmin) return personById(reader, id);
  const role = (user.role?.type ?? "user").replace(/^./, (letter) => letter.toUpperCase());
  return {
    ...userRecord(reader, user),
    userName: { value: user.userName },
    branchRole: `YqBranch${role}Role`,
  };
}
