/*
 * Runs the inbox against a pretended server that lives in one shared object. The tests set its
 * entries, unseen count, failures and delay; the mocked client answers from it and notes queries
 * and receipts, which the tests then read. Notices to the user are collected in the same way.
 * Before each test all of this is reset, five entries are added and a fresh inbox loads its first
 * page of three, so a test starts with "a b c" listed and "d e" still to come.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { InboxQuery } from "../../core/api/NotificationsInboxClient";
import type { InboxEntry, InboxPage } from "../../core/api/records";

/** A server with all entries, each on the times of its creation and its last change. */
const server = vi.hoisted(() => ({
  entries: [] as { id: string; createdAt: string; updatedAt: string; readAt?: string }[],
  unseen: 0,
  isDown: false,
  delay: undefined as Promise<unknown> | undefined,
  queries: [] as object[],
  receipts: [] as string[],
}));

vi.mock("../../core/api/NotificationsInboxClient", () => {
  const receipt =
    (type: string) =>
    async (id: string): Promise<void> => {
      // Throws before the receipt is noted, so the list holds only what the server has accepted.
      if (server.isDown) throw new Error("down");
      server.receipts.push(`${type} ${id}`);
    };
  return {
    NotificationsInboxClient: {
      inbox: async (query: InboxQuery): Promise<Record<keyof InboxPage, unknown>> => {
        server.queries.push(query);
        if (server.isDown) throw new Error("down");
        const { orderBy, limit = 3, cursor } = query;
        const field = orderBy === "created" ? "createdAt" : "updatedAt";
        const sorted = server.entries.toSorted((a, b) => (a[field] < b[field] ? 1 : -1));
        // The cursor is the id of the last entry already delivered. After "a b c" it is "c" at
        // index 2, so the next page starts at 3 and brings "d e". An id that is not found gives -1
        // + 1, the start of the list.
        const start = cursor ? sorted.findIndex(({ id }) => id === cursor) + 1 : 0;
        const data = sorted.slice(start, start + limit) as InboxEntry[];
        const hasMore = start + data.length < sorted.length;
        const newestId = server.entries.toSorted((a, b) => (a.createdAt < b.createdAt ? 1 : -1))[0]?.id;
        // Which entries the page holds is settled before the wait, so an answer can arrive after
        // the inbox has changed.
        await server.delay;
        return { data, unseen: server.unseen, newestId, cursor: hasMore ? data.at(-1)?.id : null };
      },
      markAsSeen: receipt("seen"),
      markAsRead: receipt("read"),
      markAsUnread: receipt("unread"),
    },
  };
});
const notices = vi.hoisted(() => [] as string[]);
vi.mock("../../ui-kit/growl/Growl", () => ({
  Growl: class {
    constructor(text: string) {
      notices.push(text);
    }
  },
}));

const { NotificationInbox } = await import("./NotificationInbox");

/**
 * Two digits for each minute make the order of the strings the order in time: "08:09" comes before
 * "08:10". The server's sorting relies on it.
 */
const at = (minute: number) => `2026-05-04T08:${String(minute).padStart(2, "0")}:00.000Z`;
const add = (id: string, created: number, updated = created) =>
  server.entries.push({ id, createdAt: at(created), updatedAt: at(updated) });
const touch = (id: string, minute: number) => {
  const entry = server.entries.find((candidate) => candidate.id === id);
  if (entry) entry.updatedAt = at(minute);
};

let inbox: InstanceType<typeof NotificationInbox>;
const listed = () => inbox.entries.map(({ id }) => id).join(" ");
/** Lets the requests end for which nobody waits. */
const settle = () => new Promise((resolve) => setTimeout(resolve, 5));

beforeEach(async () => {
  Object.assign(server, {
    entries: [],
    unseen: 0,
    isDown: false,
    delay: undefined,
    queries: [],
    receipts: [],
  });
  notices.length = 0;
  // Gives "a" minute 10 and "e" minute 6, so the newest-first order is the alphabet, and later
  // minutes are free for what is new.
  ["a", "b", "c", "d", "e"].forEach((id, index) => add(id, 10 - index));
  inbox = new NotificationInbox();
  await inbox.reload();
});

test("pages follow each other, also when the next one is asked for twice", async () => {
  expect(listed()).toBe("a b c");
  // Both calls start before the first answer is there. If each added its page, "d e" would be
  // listed twice.
  await Promise.all([inbox.loadMore(), inbox.loadMore()]);
  expect(listed()).toBe("a b c d e");
  expect(inbox.hasMore).toBe(false);
});

test("a failed page tells the user and can be asked for again", async () => {
  server.isDown = true;
  await inbox.loadMore();
  expect(notices).toEqual(["notifications.inbox.loading-error"]);
  server.isDown = false;
  await inbox.loadMore();
  expect(listed()).toBe("a b c d e");
});

test("checks bring new entries to the front and changes to their place", async () => {
  add("new", 20);
  // Changed last but created before everything listed. It turns up in a check by update time, yet
  // belongs further down than the loaded page reaches, so it must not be listed.
  add("old, but unlisted", 1, 22);
  touch("b", 21);
  server.unseen = 1;
  await inbox.refreshUpdates();
  await settle();
  expect(listed()).toBe("new a b c");
  // The entry has moved from index 1 to 2 because "new" went in before it; the lookup by id has to
  // follow.
  expect(inbox.getEntryById("b")).toMatchObject({ index: 2, entry: { updatedAt: at(21) } });
  expect(inbox.unseen).toBe(1);

  server.queries = [];
  server.unseen = 0;
  await inbox.refreshUpdates();
  // When nothing has changed, a check ends after one request for a single entry.
  expect(server.queries).toEqual([{ limit: 1, orderBy: "updated" }]);
});

test("the first check brings all that has come since the list was loaded", async () => {
  for (let index = 0; index < 12; index++) add(`new-${index}`, 20 + index);
  await inbox.refreshUpdates();
  // Twelve new entries and the three from the first page, although the server gives only three at
  // a time unless asked for more.
  expect(inbox.entries).toHaveLength(15);
});

test("new entries wait while the user looks at the list", async () => {
  inbox.isInboxActive = true;
  add("new", 20);
  touch("c", 19);
  server.unseen = 1;
  await inbox.refreshUpdates();
  expect(listed()).toBe("a b c");
  // A change to a listed entry shows at once, as it moves no row. Only new entries are held back.
  expect(inbox.getEntryById("c").entry?.updatedAt).toBe(at(19));
  expect(inbox.hasPendingUpdates).toBe(true);

  await inbox.loadNew();
  expect(listed()).toBe("new a b c");
  expect(inbox.hasPendingUpdates).toBe(false);
  expect(server.receipts).toEqual(["seen new"]);
  // The pretended server still says 1, so the zero comes from the inbox itself.
  expect(inbox.unseen).toBe(0);
});

test("what waits comes in when the list is left", async () => {
  inbox.isInboxActive = true;
  add("new", 20);
  server.unseen = 1;
  await inbox.refreshUpdates();
  await inbox.reload();
  expect(listed()).toBe("a b c");
  inbox.isInboxActive = false;
  await settle();
  // Here "c" is gone, unlike after loadNew: leaving the list loads the first page of three afresh
  // instead of adding to what was there.
  expect(listed()).toBe("new a b");
  expect(inbox.hasPendingNewEntries).toBe(false);
});

test("a count that arrives late leaves no offer of new entries behind", async () => {
  await inbox.refreshUpdates();
  inbox.isInboxActive = true;
  // The count alone raises the offer, without any new entry on the server. Loading then finds
  // nothing and still has to withdraw it.
  inbox.unseen = 2;
  expect(inbox.hasPendingUpdates).toBe(true);
  await inbox.loadNew();
  expect(inbox.hasPendingUpdates).toBe(false);
});

test("failures keep the list, and every load that started ends", async () => {
  const events: string[] = [];
  inbox.on("startedLoading", ({ type }) => events.push(`start ${type}`));
  inbox.on("finishedLoading", ({ type }) => events.push(`end ${type}`));
  server.isDown = true;
  await inbox.reload();
  await inbox.refreshUpdates();
  await inbox.loadMore();
  expect(listed()).toBe("a b c");
  // The check between the two loads raises no loading events, even when it fails.
  expect(events).toEqual(["start reload", "end reload", "start loadMore", "end loadMore"]);
});

test("an entry is read once the server knows it", async () => {
  await inbox.markEntryAsRead("b");
  expect(inbox.getEntryById("b").entry?.readAt).toBeDefined();
  await inbox.markEntryAsRead("b");
  await inbox.markEntryAsRead("unknown");
  // Neither an entry that is already read nor an unknown id leads to a request.
  expect(server.receipts).toEqual(["read b"]);

  server.isDown = true;
  await inbox.markEntryAsUnread("b");
  expect(inbox.getEntryById("b").entry?.readAt).toBeDefined();
  expect(notices).toEqual(["notifications.entry.mark-as-unread.error"]);
});

test("a list that was on its way does not make an entry unread again", async () => {
  // Holds back the list only. Receipts do not wait, so the entry is marked as read before the
  // older answer, which has no readAt, comes in.
  server.delay = settle();
  const reload = inbox.reload();
  await inbox.markEntryAsRead("b");
  await reload;
  expect(inbox.getEntryById("b").entry?.readAt).toBeDefined();
});

test("a pause ends the live update, even in the middle of a check", async () => {
  vi.useFakeTimers();
  server.queries = [];
  await inbox.startLiveUpdate();
  await vi.advanceTimersByTimeAsync(30_000);
  const checks = server.queries.length;
  expect(checks).toBeGreaterThan(1);

  // Not awaited yet, so that the stop falls between the request and its answer. The check must not
  // plan another one when it ends.
  const check = inbox.startLiveUpdate();
  inbox.stopLiveUpdate();
  await check;
  server.queries = [];
  // Four intervals of 30 seconds, enough for a leftover timer to show itself.
  await vi.advanceTimersByTimeAsync(120_000);
  expect(server.queries).toEqual([]);
  vi.useRealTimers();
});
