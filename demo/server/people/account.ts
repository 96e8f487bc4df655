/** What people change about themselves: profile, picture, password, settings, and the end of the account. */
import type { Image, LegalDocument, UserConfig, UserRecord } from "../../../src/core/api/records";
import type { StoredUser } from "../../state";
import { rendition, storeFile, uploadedFile } from "../media/uploads";
import { isRecord } from "../platform/mergePatch";
import type { Platform } from "../platform/Platform";
import { type Reader, allow } from "../platform/Reader";
import { Refusal, found, invalid, missing } from "../platform/Refusal";
import { type Api, bodyOf } from "../transport/Call";
import { interruption } from "../transport/interruptions";
import { ownRecord, userRecord } from "./userRecord";

/**
 * These slugs are stored on the user itself, all others in user.profile; changeProfile decides by
 * this list.
 */
const systemFields = ["firstName", "lastName", "position", "department", "location"];

/**
 * Counted in UTF-16 units: 500 pass, 501 are refused.
 */
const longestValue = 500;

/**
 * A missing key leaves a field alone; in a profile change null clears it.
 */
type Updates = Partial<Record<string, string | null>>;

/**
 * The handlers change the stored user in place through reader.me, so there is no separate step
 * that saves.
 */
export function addAccount(api: Api, platform: Platform): void {
  // Completes the profile after an interrupting answer; what is still missing is asked for again.
  api.post("/api/users/me", async (c) => {
    const { reader } = c.var;
    const { me, mySession } = reader;
    const values = await bodyOf<Updates>(c);
    const email = values["emails/primary"] ?? values["emails.primary"];
    // The person's own current address is let through, since checkAddress would find it among the
    // users and call it taken.
    if (email && email !== me.emails?.primary) checkAddress(platform, email);
    // Only gaps are filled: a name that is already there stays, whatever is sent.
    me.firstName ||= values.firstName ?? undefined;
    me.lastName ||= values.lastName ?? undefined;
    me.userName ||= values.userName ?? undefined;
    // A placeholder address may be replaced, a real one may not. The new object also drops the
    // placeholder mark.
    if (email && (!me.emails?.primary || me.emails.placeholder)) me.emails = { primary: email };
    if (values.secret) setPassword(me, values.secret);
    // What was sent is already stored at this point, so the next attempt needs to bring only the
    // rest. A hasPassword that is undefined passes; only false asks for a password.
    if (!me.firstName || !me.lastName || !me.emails?.primary || me.hasPassword === false) {
      throw interruption(reader, mySession, { demand: 403010 });
    }
    me.status = "activated";
    me.updated = platform.now();
    // Reached only with a complete profile, and with the same number that the interruption above
    // demands.
    platform.fulfil(mySession, 403010);
    return c.json(ownRecord(platform, me));
  });

  api.post("/api/users/me/avatar", async (c) => {
    const { me } = c.var.reader;
    const file = await uploadedFile(c, "avatar");
    // Checked before storing, so a refused file leaves nothing behind.
    if (!file.type.startsWith("image/")) throw new Refusal("wrong-type");
    const { url } = (await storeFile(platform, file, { userID: me.id })).resourceInfo;
    me.avatar = avatarOf({ url });
    me.updated = platform.now();
    return c.body(null, 204);
  });

  api.put("/api/users/me/credentials", async (c) => {
    const { me } = c.var.reader;
    const { oldPassword, password } = await bodyOf<Updates>(c);
    // The old password is compared first, so a wrong one is reported even when the new one is
    // missing as well.
    if (oldPassword !== (me.password ?? "demo")) throw new Refusal("LoginFailedException");
    if (!password) throw missing("password");
    setPassword(me, password);
    return c.body(null, 204);
  });

  api.put("/api/users/me/config", async (c) => {
    const { me, mySession } = c.var.reader;
    const changes = await bodyOf<
      UserConfig & { acceptedLegalNotification: boolean; acceptedDocuments: LegalDocument[] | null }
    >(c);
    // The two legal fields are taken out here so that they do not end up in the stored
    // configuration.
    const { acceptedLegalNotification, acceptedDocuments, ...config } = changes;
    // Sending flags at all, even as null, refuses the whole request before anything changes.
    allow(config.flags === undefined);
    if (acceptedLegalNotification) {
      // Throws when a document is missing, so the demand stays open on the session.
      checkAccepted(platform, acceptedDocuments);
      platform.fulfil(mySession, 40325);
    }
    // Either choice, true or false, settles the question; only leaving it out does not.
    if (config.preventTracking !== undefined) platform.fulfil(mySession, 40326);
    me.config = mergeFields(me.config, config) as UserConfig;
    return c.body(null, 204);
  });

  api.delete("/api/users/me", (c) => {
    const { me } = c.var.reader;
    // Compares by identity, so reader.me has to be the very object held in the state, not a copy.
    platform.state.users = platform.state.users.filter((user) => user !== me);
    platform.sessions.endAllOf(me.id);
    return c.body(null, 204);
  });

  api.put("/api/users/:id", async (c) => {
    const { reader } = c.var;
    const id = c.req.param("id");
    const user = id === "me" ? reader.me : found(platform.user(id));
    allow(user === reader.me || reader.isAdmin);
    const changes = await bodyOf<{ secret: string; profile: Updates; avatar: Record<string, Image> }>(c);
    if (changes.secret !== undefined) {
      setPassword(user, changes.secret);
      platform.fulfil(reader.mySession, 403042);
    }
    if (changes.profile) changeProfile(platform, user, changes.profile);
    // Only the sizes sent are replaced, the others keep their image.
    if (changes.avatar) user.avatar = { ...user.avatar, ...changes.avatar };
    user.updated = platform.now();
    // A request with a secret gets an empty answer even if it changed the profile too.
    return changes.secret === undefined ? c.json(answerFor(reader, user)) : c.body(null, 204);
  });
}

function checkAddress({ state }: Platform, email: string): void {
  if (!/^\S+@\S+\.\S+$/.test(email)) throw new Refusal("InvalidMailAddressException");
  const isTaken = state.users.some(({ emails }) => emails?.primary?.toLowerCase() === email.toLowerCase());
  if (isTaken) throw new Refusal("MailAddressAlreadyKnownException");
}

/** Where documents are confirmed by version, each of them has to be named as it stands now. */
function checkAccepted(platform: Platform, accepted: LegalDocument[] | null | undefined): void {
  // Without this flag the plain acceptance is enough and the list is not looked at.
  if (!platform.hasFlag("legal_doc_targeting_v2")) return;
  // With nothing to confirm the list is empty, and every is then true, even for null.
  const confirmable = platform.state.branch.config.legal?.items.filter((item) => item.confirmable) ?? [];
  // Both parts of the version must match: having accepted 2.0 does not cover 2.1.
  const isAccepted = ({ id, majorVersion, minorVersion }: LegalDocument) =>
    accepted?.some(
      (item) => item.id === id && item.majorVersion === majorVersion && item.minorVersion === minorVersion,
    );
  if (!confirmable.every(isAccepted)) throw missing("acceptedDocuments");
}

function answerFor(reader: Reader, user: StoredUser): UserRecord {
  return user === reader.user ? ownRecord(reader.platform, user) : userRecord(reader, user);
}

/**
 * Every password change in this module ends here, so the minimum of four characters holds for all
 * of them. Setting hasPassword also satisfies the check that completes a profile.
 */
function setPassword(user: StoredUser, password: string): void {
  if (password.length < 4) throw invalid("secret", "length");
  user.password = password;
  user.hasPassword = true;
}

/**
 * Works in two passes: all entries are checked before the first is written, so a refused one
 * leaves the user unchanged. Slugs that the tenant has not configured are refused.
 */
function changeProfile(platform: Platform, user: StoredUser, changes: Updates): void {
  const fields = platform.state.branch.config.profileFields ?? [];
  for (const [slug, value] of Object.entries(changes)) {
    const field = fields.find((candidate) => candidate.slug === slug);
    if (!field) throw invalid(slug);
    allow(!field.readOnly);
    if (typeof value === "string" && value.length > longestValue) throw invalid(slug, "length");
    // Only image fields may hold something other than text or null.
    if (field.type !== "image" && value !== null && typeof value !== "string") throw invalid(slug);
  }
  for (const [slug, value] of Object.entries(changes)) {
    if (slug === "avatar") user.avatar = undefined;
    else if (systemFields.includes(slug)) Object.assign(user, { [slug]: value ?? undefined });
    else if (value === null) delete user.profile[slug];
    else user.profile[slug] = value;
  }
}

export function avatarOf({ url }: Image): Record<string, Image> {
  return {
    original: { url },
    thumb: rendition(url, "fill", 200, 200),
    icon: rendition(url, "fill", 48, 48),
  };
}

/** Field by field at every depth; a list or null replaces. */
function mergeFields(old: unknown, changes: unknown): unknown {
  // The recursion ends where either side is no record. Old { a: { x: 1, y: 2 } } with { a: { x: 3
  // } } gives { a: { x: 3, y: 2 } }. A null is stored as null, the key is not removed.
  if (!isRecord(old) || !isRecord(changes)) return changes;
  const merged = { ...old };
  for (const [key, value] of Object.entries(changes)) merged[key] = mergeFields(merged[key], value);
  return merged;
}
