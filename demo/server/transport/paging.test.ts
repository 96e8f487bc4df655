// @vitest-environment node
import { beforeEach, expect, test } from "vitest";
import type { Post, ResultPage, SessionInfo } from "../../../src/core/api/records";
import { createTestPlatform, idOf, type TestPlatform } from "../testPlatform";

let { platform, call, signIn }: TestPlatform = createTestPlatform();
let session: SessionInfo;
const list = `/api/channels/${idOf(20)}/articles`;

beforeEach(async () => {
  ({ platform, call, signIn } = createTestPlatform());
  session = await signIn("emma");
});

const titles = (page: ResultPage<Post>) => page.data?.map(({ contents }) => contents.en_US?.title);
const read = async (address: string) => (await call<ResultPage<Post>>(`GET ${address}`, { session })).data;
/**
 * Links are absolute, while `call` expects a path, so the origin is cut off.
 */
const follow = (page: ResultPage<Post>) => read(page.links!.next!.href.replace(platform.origins.a, ""));

test("every style leads through the whole list once, also when a post comes in between", async () => {
  const first = await read(`${list}?limit=2`);
  expect([titles(first), first.total, first.offset]).toEqual([["Five", "Four"], 5, 0]);
  // Published now, the new post goes to the top and moves the others down by one.
  platform.state.posts.push({
    ...platform.state.posts[0]!,
    id: idOf(50),
    published: new Date().toISOString(),
  });

  // The mark remembers "Four" as the last post seen. It has moved from index 1 to 2, so reading
  // goes on at 3 with "Three".
  const byLink = await follow(first);
  expect(titles(byLink)).toEqual(["Three", "Two"]);
  expect(titles(await follow(byLink))).toEqual(["One"]);
  expect(await follow(byLink)).toMatchObject({ cursor: null, links: { next: null } });
  expect(titles(await read(`${list}?limit=2&cursor=${first.cursor}`))).toEqual(["Three", "Two"]);
  // An offset only counts: with six posts, index 4 is now "Two", which was at 3 before.
  expect(titles(await read(`${list}?limit=2&offset=4`))).toEqual(["Two", "One"]);
});

test("a wrong mark is refused, also one of another list", async () => {
  // This cursor is well formed, but its checksum includes the path of its list, so it fails on
  // another one.
  const { cursor } = await read("/api/posts?limit=1");
  for (const mark of ["nonsense", cursor]) {
    expect((await call(`GET ${list}?mark=${mark}`, { session })).status).toBe(400);
  }
});

test.each([
  ["offset", { total: 5, cursor: false, next: false }],
  ["cursor", { total: undefined, cursor: true, next: false }],
  ["link", { total: undefined, cursor: false, next: true }],
] as const)("the option %s offers one style only", async (paging, expected) => {
  // Without this option a page offers all three styles at once, as the first test relies on.
  platform.state.options.paging = paging;
  const { total, cursor, links } = await read(`${list}?limit=2`);
  expect({ total, cursor: Boolean(cursor), next: Boolean(links?.next) }).toEqual(expected);
});
