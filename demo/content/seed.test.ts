/*
 * Checks that the generated demo content holds together. The ordinary state is built once when the
 * module loads, its ids are gathered by kind, and the tests compare references, links in texts,
 * times and media addresses with it. Most checks collect the offending values and expect an empty
 * list, so a failure shows what is wrong and not just that something is. The tests share that one
 * state and must not alter it; those that need another state call `createSeed` again.
 */
import { readdirSync } from "node:fs";
import { join } from "node:path";
import { describe, expect, test } from "vitest";
import { renderMedia } from "../media/render";
import type { DemoState } from "../state";
import { scenarios } from "./scenarios";
import { createSeed } from "./seed";

/**
 * Three different hosts keep the kinds of address apart. The media test spells out the host of `b`
 * in its pattern, so the two must change together.
 */
const origins = { a: "http://app.example", b: "http://media.example", c: "http://stranger.example" };
const state = createSeed(origins);
const id = /^[0-9a-f]{24}$/;

/** Every id of the content, by what it names. */
const known = {
  user: new Set(state.users.map((user) => user.id)),
  group: new Set(state.groups.map((group) => group.id)),
  installation: new Set(state.installations.map((installation) => installation.id)),
  menu: new Set(state.menu.map((node) => node.id)),
  post: new Set(state.posts.map((post) => post.id)),
  comment: new Set(state.comments.map((comment) => comment.id)),
  journey: new Set(state.journeys.map((journey) => journey.id)),
  campaign: new Set(state.campaigns.map((campaign) => campaign.id)),
};

/**
 * Returns the references that have no record. Undefined ones are dropped because many references
 * are optional, but an empty string counts as missing.
 */
function missing(kind: keyof typeof known, references: (string | undefined)[]): string[] {
  return references.filter((reference) => reference !== undefined && !known[kind].has(reference)) as string[];
}

/**
 * Picks the lists whose entries carry an id, since the state also holds settings and other values.
 * A new list is checked only once it is named here.
 */
function records({
  users,
  groups,
  menu,
  installations,
  posts,
  comments,
  journeys,
  campaigns,
  inbox,
  apps,
}: DemoState) {
  return { users, groups, menu, installations, posts, comments, journeys, campaigns, inbox, apps };
}

test("every record has an id of its own", () => {
  for (const list of Object.values(records(state))) {
    const ids = list.map((record) => record.id);
    expect(ids.filter((value) => !id.test(value))).toEqual([]);
    // Ids have to be unique within their own list; the same id in two lists would pass.
    expect(new Set(ids).size).toBe(ids.length);
  }
});

test("every reference leads to a record", () => {
  const { users, menu, installations, posts, comments, inbox, quicklinks } = state;
  // Treats anything that is not an array, such as an absent list, as having no references.
  const everyone = (list: unknown) => (Array.isArray(list) ? (list as string[]) : []);
  expect(
    missing(
      "user",
      posts.flatMap((post) => [
        post.authorID,
        post.creatorId,
        ...(post.likedBy ?? []),
        ...(post.acknowledgedBy ?? []).map((entry) => entry.userID),
      ]),
    ),
  ).toEqual([]);
  expect(
    missing(
      "user",
      comments.flatMap((comment) => [comment.authorID, ...(comment.likedBy ?? [])]),
    ),
  ).toEqual([]);
  expect(
    missing(
      "user",
      inbox.flatMap((entry) => [entry.recipientID, entry.userId]),
    ),
  ).toEqual([]);
  expect(
    missing(
      "user",
      installations.flatMap((entry) => [...everyone(entry.adminIDs), ...everyone(entry.contributorIDs)]),
    ),
  ).toEqual([]);
  expect(
    missing(
      "installation",
      posts.map((post) => post.channelID),
    ),
  ).toEqual([]);
  expect(
    missing(
      "installation",
      [...menu, ...quicklinks].map((node) => node.installationID),
    ),
  ).toEqual([]);
  expect(
    missing(
      "menu",
      menu.map((node) => node.parentID),
    ),
  ).toEqual([]);
  expect(
    missing(
      "group",
      [...users, ...menu, ...installations].flatMap((record) => record.groupIDs ?? []),
    ),
  ).toEqual([]);
  // `rootID` has to be a post for replies as well, however deep they stand; the comment they
  // answer is checked next.
  expect(
    missing("post", [
      ...comments.map((comment) => comment.rootID),
      ...users.flatMap((user) => [...(user.unreadIDs ?? []), ...(user.bookmarkIDs ?? [])]),
    ]),
  ).toEqual([]);
  expect(
    missing(
      "comment",
      comments.filter((comment) => comment.parentType === "comment").map((comment) => comment.parentID),
    ),
  ).toEqual([]);
  expect(
    missing(
      "campaign",
      posts.map((post) => post.campaignId),
    ),
  ).toEqual([]);
});

test("links in texts lead to pages, posts and people that exist", () => {
  // Written out as one string, the content can be searched for links at any depth and in all its
  // languages.
  const written = JSON.stringify([state.posts, state.installations, state.inbox, state.branch.config.legal]);
  // Several words in an address lead to the same kind of record. A page link carries the id of a
  // menu node, as `pathOf` in the seed writes it, not that of an installation.
  const kinds = {
    page: "menu",
    post: "post",
    article: "post",
    picture: "post",
    update: "post",
    channel: "installation",
  } as const;
  // The id ends at the first character that is no hex digit: in
  // `/content/news/channel/<id>/posts/0` the match stops before `/posts/0`.
  const links = [
    ...written.matchAll(/\/content\/(?:news\/)?(page|post|article|picture|update|channel)\/([0-9a-f]+)/g),
  ];
  const people = [...written.matchAll(/\/profile\/([0-9a-f]+)/g)].map(([, person]) => person);
  // Guards the loop below, which would pass without checking anything if the pattern stopped
  // matching.
  expect(links.length).toBeGreaterThan(50);
  for (const [link, kind, target] of links) {
    expect(missing(kinds[kind as keyof typeof kinds], [target]), link).toEqual([]);
  }
  expect(missing("user", people)).toEqual([]);
});

test("there is a text in every language that a record speaks", () => {
  // Updates need content, other posts a title. `every` is true for an empty list, so a post
  // without any language is caught by its length.
  const empty = state.posts.filter(({ contentType, contents }) => {
    const texts = Object.values(contents);
    const complete = texts.every((text) => (contentType === "updates" ? text.content : text.title));
    return texts.length === 0 || !complete;
  });
  expect(empty.map((post) => post.contents)).toEqual([]);
  for (const { contents, pluginID } of state.installations) {
    if (pluginID === "page") expect(Object.keys(contents ?? {})).toEqual(["en_US", "de_DE"]);
  }
  // Traces of unfinished writing: a placeholder in braces such as `{name}`, a Markdown link left
  // unconverted, or a failed value turned into text.
  const unfinished = /\{[+\w-]+\}|\]\(|undefined|NaN/;
  const written = state.posts.flatMap((post) =>
    Object.values(post.contents).flatMap((text) => [text.title, text.teaser, text.content, text.kicker]),
  );
  expect(written.filter((text) => text && unfinished.test(text))).toEqual([]);
});

test("news is published in the past and answered afterwards", () => {
  // ISO times in UTC sort as text in the order of time, so plain string comparison is enough.
  const now = new Date().toISOString();
  // A post without a time gets the empty string, which sorts before every date and so never counts
  // as future.
  const published = new Map(state.posts.map((post) => [post.id, post.published ?? ""]));
  expect([...published.values()].filter((time) => time > now)).toEqual([]);
  expect(
    state.comments.filter(
      (comment) => comment.created > now || comment.created < (published.get(comment.rootID) ?? ""),
    ),
  ).toEqual([]);
});

test("the same texts and ids at every start", () => {
  const again = createSeed(origins);
  // `createSeed` reads the clock at each call, so values counted from it differ between two
  // states. Only parts that must not depend on the time are compared.
  const comparable = ({ posts, comments, menu }: DemoState) => [
    new Map(posts.map(({ id: postID, likedBy, authorID }) => [postID, { likedBy, authorID }])),
    new Map(comments.map(({ id: commentID, text }) => [commentID, text])),
    menu,
  ];
  expect(comparable(again)).toEqual(comparable(state));
});

test("every address of the media server is answered", async () => {
  // The backslash ends an address too, because JSON escapes the quotes around attributes in stored
  // markup. Below, sizes fall together: `upload/c_limit,w_600/v1/a.jpg` and `upload/v1/a.jpg` both
  // become `upload/c_limit,w_16/v1/a.jpg`.
  const addresses = new Set(JSON.stringify(state).match(/http:\/\/media\.example\/files\/[^"\\'&<\s)]+/g));
  // One size of each picture is enough, and a small one is drawn faster.
  const files = new Set(
    [...addresses].map((address) =>
      address.replace(origins.b, "").replace(/upload\/.*?(?=v\d+\/)/, "upload/c_limit,w_16/"),
    ),
  );
  expect(files.size).toBeGreaterThan(300);
  const unanswered: string[] = [];
  // No result and an empty body both count as unanswered. Files are drawn one after another, hence
  // the long time limit of this test.
  for (const file of files) if (!(await renderMedia(file))?.body.length) unanswered.push(file);
  expect(unanswered).toEqual([]);
}, 120_000);

describe("scenarios", () => {
  // Takes its names from the object itself, so a new scenario is started here without being
  // listed.
  test.each(Object.keys(scenarios))("%s starts", (name) => {
    expect(createSeed(origins, name)).not.toEqual(state);
  });

  test("an unknown one names those that exist", () => {
    // The error message joins all known names; finding one of them shows that the list is there.
    expect(() => createSeed(origins, "nonsense")).toThrow("megamenu");
  });
});

test("no text of the folder is forgotten", () => {
  // Counts the entries of the folder, so each must yield exactly one page installation; a text
  // that no menu entry uses would make the numbers differ.
  const pages = readdirSync(join(import.meta.dirname, "navigation/pages")).length;
  expect(state.installations.filter((entry) => entry.pluginID === "page")).toHaveLength(pages);
});
