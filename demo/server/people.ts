/** Colleagues: how a person is shown to others and to themselves, the directory with its search and filters. */
import type { UserRecord } from "../../src/core/api/records";
import type { StoredUser } from "../state";
import { type Filter, parseFilter } from "./filters";
import { resultPage } from "./paging";
import type { Platform } from "./Platform";
import type { Reader } from "./Reader";
import { allow } from "./Reader";
import { found, invalid } from "./Refusal";
import type { Api, Call } from "./transport";
import { bodyOf } from "./transport";

/** Names, position and place stand beside the profile and in it. */
const systemFields = ["firstName", "lastName", "position", "department", "location"] as const;

/**
 * Builds the part every reader may see. The profile is a fresh object, so copying fields into it
 * leaves the stored one untouched. Each field is picked by name, so a new field of StoredUser, or
 * the stored password, stays out of answers until it is listed here.
 */
function shownToAll(user: StoredUser): UserRecord {
  const profile: UserRecord["profile"] = { ...user.profile, ...(user.avatar && { avatar: user.avatar }) };
  // An empty system field is skipped and does not overwrite an entry of the same name in the
  // profile.
  for (const slug of systemFields) if (user[slug]) profile[slug] = user[slug];
  const { id, entityType, firstName, lastName, position, department, location, status, avatar } = user;
  const { enabled, pending, created, deactivatedAt, externalID, groupIDs, role, pushChannel, chatOptOut } =
    user;
  const names = {
    id,
    entityType,
    firstName,
    lastName,
    position,
    department,
    location,
    status,
    avatar,
    profile,
  };
  return {
    ...names,
    enabled,
    pending,
    created,
    deactivatedAt,
    externalID,
    groupIDs,
    role,
    pushChannel,
    chatOptOut,
  };
}

/** Another person, with the way to a chat where both take part. */
export function userRecord(reader: Reader, user: StoredUser): UserRecord {
  const record = shownToAll(user);
  const chat = reader.platform.state.installations.find(({ pluginID }) => pluginID === "chat");
  // The link needs an installed chat, a reader other than this person, and no opt-out by the
  // person shown; the reader's own opt-out is not looked at here.
  if (chat && reader.user && reader.user.id !== user.id && !user.chatOptOut) {
    record.links = { conversation: { href: `/content/chat/${chat.id}/i/user/${user.id}` } };
  }
  // Addresses go only to administrators and to the person themselves; for others the key is
  // absent.
  if (reader.isAdmin || reader.user?.id === user.id) record.emails = user.emails;
  return record;
}

/** The signed-in person with configuration, rights and tenant, as sessions carry it. */
export function ownRecord(platform: Platform, user: StoredUser): UserRecord {
  const { config, rights, emails, userName, signInKind, hasPassword } = user;
  // Missing rights become an empty list, and hasPassword is false only where false is stored, the
  // same reading as in the profile completion under /api/users/me.
  const own = {
    config,
    rights: rights ?? [],
    emails,
    userName,
    signInKind,
    hasPassword: hasPassword ?? true,
  };
  return { ...shownToAll(user), ...own, branch: branchRecord(platform) };
}

export function branchRecord({ state }: Pick<Platform, "state">) {
  return { ...state.branch, plugins: { data: state.plugins } };
}

/**
 * Passes undefined on for an unknown id, so the caller decides the answer; the route below wraps
 * it in found.
 */
export function personById(reader: Reader, id: string | undefined): UserRecord | undefined {
  const user = reader.platform.user(id);
  return user && userRecord(reader, user);
}

/** Those whose names, position, department or place begin with every word typed. */
export function matchesPerson(user: StoredUser, query: string): boolean {
  // An empty query leaves no words, and every is true for an empty list, so everybody matches.
  const words = normalize(query).split(/\s+/).filter(Boolean);
  const texts = [...systemFields.map((slug) => user[slug]), user.emails?.primary, user.userName];
  // Splits at spaces and commas only. "an ber" finds Anna in Berlin, while "land" does not find
  // Meyer-Land, because a hyphen starts no new word.
  const starts = normalize(texts.filter(Boolean).join(" ")).split(/[\s,]+/);
  return words.every((word) => starts.some((start) => start.startsWith(word)));
}

/**
 * NFD separates a letter from its accent and the accent is then dropped, so "Élan" becomes "elan".
 * Both sides of a comparison have to go through here.
 */
export function normalize(text: string): string {
  return text.normalize("NFD").replace(/\p{M}/gu, "").toLowerCase();
}

/** A filter on people: `quillmere.status` and the profile fields. */
export function personFilter(text: string | undefined): (user: StoredUser) => boolean {
  // Parsed once, then applied to each person. An unknown field is refused only when the predicate
  // runs and asks for it.
  const filter: Filter = parseFilter(text ?? "");
  return (user) =>
    filter((field) => {
      if (field === "quillmere.status") return user.status;
      if (!field.startsWith("profile.")) throw invalid("filter");
      return profileValue(user, field.slice("profile.".length));
    });
}

/**
 * System fields are read from the user itself, others from the profile. Anything that is not a
 * string, such as an image, counts as no value.
 */
function profileValue(user: StoredUser, slug: string): string | undefined {
  const value = systemFields.some((field) => field === slug) ? user[slug as "position"] : user.profile[slug];
  return typeof value === "string" ? value : undefined;
}

/**
 * The keys are the accepted values of `sort`. Missing dates compare as empty text and so come last
 * in the descending orders.
 */
const orders: Record<string, (a: StoredUser, b: StoredUser) => number> = {
  updated_DESC: (a, b) => (b.updated ?? b.created ?? "").localeCompare(a.updated ?? a.created ?? ""),
  created_DESC: (a, b) => (b.created ?? "").localeCompare(a.created ?? ""),
  lastName_ASC_firstName_ASC: (a, b) =>
    (a.lastName ?? "").localeCompare(b.lastName ?? "") ||
    (a.firstName ?? "").localeCompare(b.firstName ?? ""),
};

/** The people that a list call asks for, by its `query`, `filter`, `pending`, `enabled`, `groupID` and `sort`. */
export function listPeople(c: Call, people: StoredUser[]): StoredUser[] {
  const { query = "", filter, groupID, pending, sort = "lastName_ASC_firstName_ASC" } = c.req.query();
  const order = orders[sort];
  if (!order) throw invalid("sort");
  const matches = personFilter(filter);
  // A filter that names the status lifts the restriction to activated people; otherwise a search
  // for pending ones would find nobody.
  const withPending = pending === "true" || filter?.includes("quillmere.status");
  // The filters return new arrays, so sorting does not reorder the stored users. A user without an
  // enabled value counts as enabled.
  return people
    .filter((user) => user.enabled !== false && !user.deactivatedAt)
    .filter((user) => withPending || user.status === "activated")
    .filter((user) => !groupID || user.groupIDs?.includes(groupID))
    .filter((user) => matchesPerson(user, query) && matches(user))
    .sort(order);
}

export function addPeople(api: Api, platform: Platform): void {
  api.get("/api/users", (c) => {
    const people = listPeople(c, platform.state.users);
    return c.json(resultPage(c, people, { show: (user) => userRecord(c.var.reader, user) }));
  });

  api.get("/api/users/profileFieldValues/:slug", (c) => {
    const slug = c.req.param("slug");
    const { query = "", filter, after = "" } = c.req.query();
    const limit = Number(c.req.query("limit") ?? 60);
    const people = platform.state.users.filter(personFilter(filter));
    // People without a value contribute one empty string, so "not filled in" is offered as a
    // choice too. The plain sort uses the same order as the comparison with `after` below, which
    // paging relies on.
    const values = [...new Set(people.map((user) => profileValue(user, slug) ?? ""))]
      .filter((value) => normalize(value).includes(normalize(query)))
      .sort();
    // The "=" keeps the key of the empty value from being empty itself, which would read as no
    // key. With Berlin, Bern, Bonn and a limit of 2, the first page ends with the key "=Bern" and
    // the next one holds Bonn.
    const rest = after ? values.filter((value) => `=${value}` > after) : values;
    const results = rest.slice(0, limit);
    return c.json({ results, ...(rest.length > limit && { after_key: `=${results.at(-1)}` }) });
  });

  api.get("/api/users/import/csv/partial/tags", (c) => {
    allow(c.var.reader.isAdmin);
    return c.json(resultPage(c, [] as { id: string; name: string }[], { show: (tag) => tag }));
  });

  api.get("/api/users/:id", (c) => {
    const { reader } = c.var;
    const id = c.req.param("id");
    // Only "me" gives the full own record; the person's own id gives the one from userRecord.
    if (id === "me") return c.json(ownRecord(platform, reader.me));
    return c.json(found(personById(reader, id)));
  });

  api.post("/api/recommendations", async (c) => {
    const { emails = [] } = await bodyOf<{ emails: string[] }>(c);
    const { me } = c.var.reader;
    // The branch is spread last, so a displayName on it wins over the configured one; its name
    // serves when there is neither.
    const { displayName, name } = {
      displayName: platform.state.branch.config.displayName,
      ...platform.state.branch,
    };
    // All addresses are checked before the first mail goes out, so one bad address means that
    // nobody is invited.
    for (const address of emails) {
      if (!/^\S+@\S+\.\S+$/.test(String(address))) throw invalid("emails");
    }
    for (const address of emails) {
      platform.sendMail(
        address,
        `Join ${displayName ?? name}`,
        `${me.firstName} ${me.lastName} invites you.`,
      );
    }
    return c.json({});
  });
}
