/**
 * The control interface, by which tests and curious people prepare and watch the platform: reset, content,
 * disturbances and the log of calls. It needs no session and is neither logged nor disturbed.
 */
import { Hono } from "hono";
import { cors } from "hono/cors";
import type { Id } from "../../src/core/api/records";
import type { DemoState, Rule, StoredComment, StoredPost } from "../state";
import { announceComment, announcePost } from "./inbox/notifications";
import { isRecord, mergePatch } from "./platform/mergePatch";
import type { Platform } from "./platform/Platform";
import { found, invalid } from "./platform/Refusal";
import { sessionInfo } from "./signin/sessionInfo";
import { answerError } from "./transport/checkCall";

/**
 * Kinds differ in their fields, so nothing but the ID is taken for granted; what needs more casts
 * to the stored type.
 */
type Content = { id: Id } & Record<string, unknown>;

export function createControl(platform: Platform): Hono {
  const control = new Hono().basePath("/demo");
  // Hono runs handlers in the order in which they were added, so this has to stand before the
  // routes.
  control.use(cors({ origin: "*" }));
  control.onError(answerError);

  control.post("/reset", async (c) => {
    // A missing or unreadable body counts as {}: the platform is then reset without given records.
    const { state } = (await c.req.json().catch(() => ({}))) as { state?: Record<string, unknown> };
    platform.reset(state);
    // Read after the reset, so that the IDs are those of the new state.
    return c.json({ origins: platform.origins, ids: platform.state.ids });
  });

  addRules(control, platform);
  addLog(control, platform);
  addSessions(control, platform);
  // Has to come after `addSessions`: "/state/:kind" matches "/state/sessions" too, and the route
  // added first answers.
  addContent(control, platform);
  return control;
}

/**
 * Takes `rules` from the platform once, so these routes rely on a reset keeping that object; the
 * same goes for `log` and `sessions` below.
 */
function addRules(control: Hono, { rules }: Platform): void {
  control.get("/rules", (c) => c.json(rules.list()));
  control.post("/rules", async (c) => c.json({ id: rules.add((await c.req.json()) as Rule) }));
  control.delete("/rules", (c) => {
    rules.delete();
    return c.json({});
  });
  control.delete("/rules/:id", (c) => {
    rules.delete(c.req.param("id"));
    return c.json({});
  });
}

function addLog(control: Hono, { log }: Platform): void {
  control.get("/log", async (c) => {
    // `count` matters together with `wait` alone; without `wait` the entries found so far are
    // returned at once. Query values are texts, so "wait=0" still takes the waiting branch.
    const { port, method, path, since, count = "1", wait } = c.req.query();
    const query = { port, method, path, since: Number(since ?? 0) };
    return c.json(wait ? await log.waitFor(query, Number(count), Number(wait)) : log.find(query));
  });
  control.delete("/log", (c) => {
    log.clear();
    return c.json({});
  });
}

function addSessions(control: Hono, platform: Platform): void {
  const { sessions } = platform;
  control.get("/state/sessions", (c) => c.json(sessions.list()));
  control.get("/state/sessions/:id", (c) =>
    c.json(found(sessions.list().find(({ id }) => id === c.req.param("id")))),
  );
  control.post("/state/sessions", async (c) => {
    const { userID, formerServer } = (await c.req.json()) as { userID: Id; formerServer?: string };
    // Accepts a real ID or a name from the state's `ids`: with "employee" the first lookup finds
    // nobody and the second uses the ID behind that name.
    const user = found(platform.user(userID) ?? platform.user(platform.state.ids[userID]));
    const session = sessions.open(user.id, { formerServer });
    return c.json({ ...sessionInfo(platform, session), sessionID: session.id });
  });
  control.delete("/state/sessions/:id", (c) => {
    // Turns a false from `end` into undefined, which `found` takes as "not there".
    found(sessions.end(c.req.param("id")) || undefined);
    return c.json({});
  });
}

/** Records of every kind, read and changed as other people would do it. */
function addContent(control: Hono, platform: Platform): void {
  // Rules are refused here since they have routes of their own, which go through `platform.rules`.
  const contentOf = (kind: string): unknown => {
    if (!(kind in platform.state) || kind === "rules") throw invalid("kind");
    return platform.state[kind as keyof DemoState];
  };
  // Kinds such as `options` hold a single value: they can be read and merged as a whole, but have
  // no records to address by ID.
  const listOf = (kind: string): Content[] => {
    const records = contentOf(kind);
    if (!Array.isArray(records)) throw invalid("kind");
    return records as Content[];
  };
  // Index 0 is a valid result, so -1 is turned into undefined instead of testing for a falsy
  // value. Callers may use the index without checking it.
  const indexOf = (kind: string, id: string): number => {
    const index = listOf(kind).findIndex((record) => record.id === id);
    return found(index < 0 ? undefined : index);
  };

  control.get("/state/:kind", (c) => c.json(contentOf(c.req.param("kind")) as object));

  control.on(["POST", "PATCH"], "/state/:kind", async (c) => {
    const kind = c.req.param("kind");
    const body: unknown = await c.req.json();
    // Looked up after the body has arrived. From here to the push nothing is awaited, so no reset
    // can come between and leave the record in an old list.
    const content = contentOf(kind);
    if (!isRecord(body)) throw invalid("body");
    // For a single value, POST and PATCH both merge: {"paging":"link"} sent to `options` changes
    // that option and keeps the others. For a list, both add a record.
    if (!Array.isArray(content)) {
      Object.assign(platform.state, { [kind]: mergePatch(content, body) });
      return c.json(contentOf(kind) as object);
    }
    // Later parts win: fields of the body replace the defaults, and an ID in the body replaces the
    // new one, so tests can choose IDs themselves.
    const record: Content = { id: platform.newId(), ...defaultsFor(platform, kind, body), ...body };
    content.push(record);
    if (c.req.query("quiet") !== "1") announce(platform, kind, record);
    return c.json(record);
  });

  control.get("/state/:kind/:id", (c) => {
    const { kind, id } = c.req.param();
    return c.json(listOf(kind)[indexOf(kind, id)]!);
  });

  control.patch("/state/:kind/:id", async (c) => {
    const { kind, id } = c.req.param();
    const index = indexOf(kind, id);
    const old = listOf(kind)[index]!;
    const changed = mergePatch(old, await c.req.json()) as Content;
    const isQuiet = c.req.query("quiet") === "1";
    // The time moves by itself unless the patch brings another one, the change is quiet, or the
    // record has no `updated`.
    if (!isQuiet && "updated" in old && changed.updated === old.updated) changed.updated = platform.now();
    listOf(kind)[index] = changed;
    // True for a post that was not published before the change; `announce` then checks that it is
    // now. Publishing a draft is announced, while a new title for a published post is not.
    const cameOut = kind === "posts" && !platform.isPublished(old as unknown as StoredPost);
    if (!isQuiet && cameOut) announce(platform, kind, changed);
    return c.json(changed);
  });

  control.delete("/state/:kind/:id", (c) => {
    const { kind, id } = c.req.param();
    // `indexOf` throws for an unknown ID before anything is removed; a -1 passed to `splice` would
    // take away the last record.
    listOf(kind).splice(indexOf(kind, id), 1);
    return c.json({});
  });
}

/** What a record needs to be shown at all, so that tests only write what they are about. */
function defaultsFor(
  platform: Platform,
  kind: string,
  record: Record<string, unknown>,
): Record<string, unknown> {
  const now = platform.now();
  const { installations, ids, posts, comments } = platform.state;
  if (kind === "posts") {
    const channel = installations.find(({ id }) => id === record.channelID);
    // A post takes the type of its channel, and "articles" if the channel is unknown or names
    // none.
    const contentType = channel?.contentType ?? "articles";
    return {
      entityType: "post",
      contentType,
      contents: {},
      published: now,
      updated: now,
      authorID: ids.editor,
    };
  }
  if (kind === "comments") {
    // The parent may be a comment or a post. If it is neither, `found` refuses the record, and its
    // result isn't needed otherwise.
    const parent = comments.find(({ id }) => id === record.parentID);
    if (!parent) found(posts.find(({ id }) => id === record.parentID));
    // The root is the post at any depth: a reply to comment c1 on post p1 gets rootID p1, copied
    // from c1, and so does a reply to that reply.
    const place = { parentType: parent ? "comment" : "post", rootID: parent?.rootID ?? record.parentID };
    return { entityType: "comment", ...place, authorID: ids.editor, text: "", created: now, published: true };
  }
  if (kind === "users") {
    return { entityType: "user", status: "activated", created: now, groupIDs: [], profile: {}, config: {} };
  }
  if (kind === "installations") return { entityType: "installation", published: now, updated: now };
  if (kind === "inbox")
    return { createdAt: now, updatedAt: now, text: "", link: "/", recipientID: ids.employee };
  if (kind === "mails" || kind === "media") return { created: now };
  // Other kinds are stored with an ID and what the body holds.
  return {};
}

/**
 * An unpublished post stays silent here; its turn comes when a patch publishes it. Kinds other
 * than posts and comments have nobody to tell.
 */
function announce(platform: Platform, kind: string, record: Content): void {
  if (kind === "posts" && platform.isPublished(record as unknown as StoredPost)) {
    announcePost(platform, record as unknown as StoredPost);
  }
  if (kind === "comments") announceComment(platform, record as unknown as StoredComment);
}
