/*
 * Checks how an item and the choices in the toolbar become the body of a save and the kind of
 * message that goes with it. The helper build() runs buildSaveRecord() on a new post, a stored
 * post or a stored page and returns the record without its contents, together with the kind. The
 * cases by time depend on the fixed clock.
 */
import { expect, test, vi } from "vitest";
import type { Channel, Post } from "../../core/api/records";
import { buildSaveRecord, type SaveInput } from "./buildSaveRecord";
import type { EditedItem } from "./EditedItem";

// The times in the table below are ahead of or behind this moment.
vi.setSystemTime("2026-05-04T08:00:00Z");

const contents = { en_US: { title: "Hello" } };
const channel = { id: "c" } as Channel;
const isNew: EditedItem = { contentType: "post", channelID: "c", channel };
const post = { id: "p", updated: "2026-05-01T08:00:00Z" } as Post;
/**
 * The time of the last update on the post is what makes it count as stored; isNew has no record at
 * all.
 */
const stored: EditedItem = { ...isNew, postID: "p", post };
const page: EditedItem = { contentType: "page", installation: { id: "i", updated: "2026" } as never };

function build(item: EditedItem, settings: SaveInput["settings"] = {}, canManage = true) {
  const { record, kind } = buildSaveRecord({ item, contents, settings, canManage });
  // The same object has to come through, not a copy. It is then left out so that the tests can
  // compare the rest exactly.
  expect(record.contents).toBe(contents);
  const { contents: _contents, ...rest } = record;
  return { ...rest, kind };
}

test("what is new is published, and whoever manages the channel says who hears of it", () => {
  const both = { published: true, notificationChannels: ["push", "email"], kind: "publish" };
  expect(build(isNew, { push: "push, email" })).toEqual(both);
  expect(build(isNew)).toEqual({ ...both, notificationChannels: [] });
  // Without the right to manage, the list of channels is absent rather than empty, although "push"
  // was chosen.
  expect(build(isNew, { push: "push" }, false)).toEqual({ published: true, kind: "publish" });
});

test("what is stored keeps its publication unless it is to change", () => {
  expect(build(stored, { likingEnabled: false })).toEqual({ likingEnabled: false, kind: "save" });
  expect(build(page)).toEqual({ kind: "save" });
});

// Two seconds ahead still counts as now, four seconds as scheduled. An end that has already passed
// gives no kind, and where both values are set, the publication decides.
test.each([
  [{ publish: "2026-05-04T08:00:02Z" }, "publish"],
  [{ publish: "2026-05-04T08:00:04Z" }, "publish-scheduled"],
  [{ publish: null }, "scheduling-canceled"],
  [{ publish: false, unpublish: null }, "unpublish"],
  [{ unpublish: null }, "scheduling-canceled"],
  [{ unpublish: "2026-05-04T09:00:00Z" }, "unpublish-scheduled"],
  [{ unpublish: "2026-05-04T07:00:00Z" }, undefined],
])("%j is told as %s", (settings, kind) => {
  expect(build(stored, settings).kind).toBe(kind);
});
