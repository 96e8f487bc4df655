/*
 * Checks what the two post models make of raw records: texts, authors, links, sharing,
 * acknowledgement and teasers. Each test builds a record with the post helper, wraps it in a new
 * model and compares what its getters return. Device flags, the public mode, the web address and
 * the interface texts are shared state, which is set again before each test, so a test may change
 * the flags without restoring them. PostModel stands for the full post, PostTeaserModel for the
 * shortened one in feeds.
 */
import "../../../ui-kit/html/testDocument";
import { beforeEach, expect, test, vi } from "vitest";
import type { Channel, Post, PostContent } from "../../../core/api/records";
import { App } from "../../../core/config/App";
import { i18n } from "../../../core/i18n/i18n";
import { authMgr } from "../../../core/session/authMgr";
import { yq } from "../../../core/yq";
import { PostModel } from "./PostModel";
import { PostTeaserModel } from "./PostTeaserModel";

/**
 * Shared by all records here, so tests that need hidden authors spread it into a new object
 * instead of changing it.
 */
const channel = { id: "c1", contentType: "articles", displayAuthor: true } as Channel;

/**
 * The given fields come last and replace the defaults, even when they are undefined, which is how
 * a test takes a type or channel away. The content is stored under one language only.
 */
function post(fields: Partial<Post> = {}, content: PostContent = {}): Post {
  const record = { id: "p1", entityType: "post", channelID: "c1", channel, contentType: "articles" };
  return { ...record, updated: "2026-01-01T00:00:00.000Z", contents: { en_US: content }, ...fields } as Post;
}

/**
 * A key that is missing here comes back as itself from the mocked lookup.
 */
const texts: Record<string, string> = {
  "post.title.update.prefix": "Post of ",
  "user.deleted": "Deleted user",
  "app.title": "Zavik",
};

beforeEach(() => {
  // The flags live on one shared object, and tests below switch compact and touch on.
  Object.assign(yq, { _test: true, touch: false, compact: false });
  App.isPublic = false;
  vi.spyOn(authMgr, "getWebURL").mockReturnValue("https://zavik.example");
  vi.spyOn(i18n, "get").mockImplementation((key: string) => texts[key] ?? key);
});

test("a post has a type of its own, or that of its channel", () => {
  // The type is removed first, so that the channel's type shows through unless the fields bring
  // one back.
  const link = (fields: Partial<Post>) => new PostModel(post({ contentType: undefined, ...fields })).rawLink;
  expect(link({ contentType: "updates" })).toBe("/content/news/update/p1");
  expect(link({})).toBe("/content/news/article/p1");
  // The channel id has to go as well, or the model would look the channel up by it. With no type
  // left the path falls back to "post".
  expect(link({ channel: undefined, channelID: undefined })).toBe("/content/news/post/p1");
});

test("a post that was just deleted has no texts and breaks nothing", () => {
  // The record lacks contents altogether, so the model reads each text from an empty entry.
  const model = new PostTeaserModel({ id: "p1", deleted: true } as unknown as Post);
  expect([model.title, model.teaser, model.content, model.image, model.shouldRenderReadMore]).toEqual([
    "",
    "",
    "",
    undefined,
    false,
  ]);
});

// The title loses its tags and has its entities decoded, while the content keeps the paragraph and
// the escaped "<" and loses only the click handler.
test("texts are plain, content is clean markup", () => {
  const content = { title: "Fish &amp; <b>chips</b>", content: `<p onclick="alert(1)">1 &lt; 2</p>` };
  const model = new PostModel(post({}, content));
  expect(model.title).toBe("Fish & chips");
  expect(model.content).toBe("<p>1 &lt; 2</p>");
});

// Each row gives the case, the fields of the post, the expected name and the expected link. The
// last row shows that hiding authors removes the name only: the link does not depend on the
// channel's setting.
test.each<[string, Partial<Post>, string | undefined, string | undefined]>([
  [
    "a colleague",
    { author: { id: "u1", firstName: "Anna", lastName: "Berg", profile: {} } as Post["author"] },
    "Anna Berg",
    "/profile/u1",
  ],
  ["somebody who has left", { authorID: "u2" }, "Deleted user", "/profile/u2"],
  [
    "another source",
    { source: { name: "Trade press", externalLink: "https://press.example" } },
    "Trade press",
    "https://press.example",
  ],
  [
    "a source with a script for a link",
    { source: { name: "X", externalLink: "javascript:alert(1)" } },
    "X",
    undefined,
  ],
  [
    "nobody, where the channel hides authors",
    { authorID: "u2", channel: { ...channel, displayAuthor: false } },
    undefined,
    "/profile/u2",
  ],
])("the author is %s", (_who, fields, name, link) => {
  const model = new PostModel(post(fields));
  expect([model.authorName, model.authorLink]).toEqual([name, link]);
});

// Three states in order: not asked gives false, asked without any answer in the record gives true,
// and asked with an explicit false gives false.
test("only who is asked to acknowledge can have done so, and the server's silence counts as done", () => {
  const asked = { acknowledgingAllowed: true, acknowledgingEnabled: true };
  const states = [{}, asked, { ...asked, acknowledgements: { total: 0, isAcknowledged: false } }];
  expect(states.map((fields) => new PostModel(post(fields)).isAcknowledged)).toEqual([false, true, false]);
});

// Whether the address is the post's own is judged by its containing the post's path. If it does
// not, subject and text are left out, as they would describe a different page.
test("a shared post is told in plain text, another page only by its address", () => {
  const content = { title: "A &amp; B", teaser: "<p>Bread &amp; butter</p>" };
  expect(new PostModel(post({}, content)).shareInfoNative).toEqual({
    url: "https://zavik.example/openlink/content/news/article/p1",
    subject: "A & B",
    text: "Bread & butter",
  });
  const elsewhere = { sharingURLs: { default: "https://shop.example/sale" } };
  expect(new PostModel(post(elsewhere, content)).shareInfoNative).toEqual({
    url: "https://shop.example/sale",
  });
});

test("an update without a visible author is shared in the app's name", () => {
  const update = { contentType: "updates", authorID: "u2" } as const;
  // Spreads the channel, so the first expectation still sees a visible author.
  const hidden = { ...channel, displayAuthor: false };
  expect(new PostModel(post(update)).shareSubject).toBe("Post of Deleted user");
  expect(new PostModel(post({ ...update, channel: hidden })).shareSubject).toBe("Zavik");
});

test("an update shows its text and its media apart", () => {
  // The size of 300 by 200 is where the aspect ratio of 1.5 below comes from.
  const figure = `<figure data-src="https://m.example/a.jpg" width="300" height="200"></figure>`;
  const content = `<p>Hello</p>\n<div class="media-box"><div class="picture-gallery">${figure}${figure}</div></div>`;
  const model = new PostModel(post({ contentType: "updates" }, { content }));
  // The line break between paragraph and media box stays behind when the box is removed, hence the
  // trim.
  expect(model.content.trim()).toBe("<p>Hello</p>");
  expect(model.mediaBox).toMatchObject([{ type: "image", aspectRatio: 1.5 }, { type: "image" }]);
  // An update without media has an empty list, while an article has none at all, even with the
  // same markup.
  expect(new PostModel(post({ contentType: "updates" }, { content: "x" })).mediaBox).toEqual([]);
  expect(new PostModel(post({}, { content })).mediaBox).toBeUndefined();
});

// The first block stays because its group list is empty. The other two name a group and are
// dropped, whether the list says who may see them or who may not.
test("a teaser made of the content tells nothing that only some may read", () => {
  const content =
    `<div data-widget-src="x" data-widget-visible-onlyif-groups="">All</div>` +
    `<div data-widget-src="x" data-widget-visible-onlyif-groups="board">Board</div>` +
    `<infobox-block group-visibility-unless="sales">Others</infobox-block>`;
  const article = post({ contentType: "articles" }, { content });
  expect(new PostTeaserModel(article).teaser).toBe("All");
  expect(new PostModel(article).shareInfoNative?.text).toBe("All");
});

test("teasers are shorter on narrow screens, except those of updates", () => {
  // These are 1000 characters, well above both limits of 150 and 300. The bounds below leave some
  // room, as the cut need not fall exactly on the limit.
  const content = { content: "Wort ".repeat(200) };
  // Builds a new model for each call, since a model keeps its first teaser and would miss the
  // change of the flag.
  const length = (contentType: Post["contentType"]) =>
    new PostTeaserModel(post({ contentType }, content)).teaser.length;
  expect(length("articles")).toBeGreaterThan(290);
  yq.compact = true;
  expect(length("articles")).toBeLessThan(165);
  expect(length("updates")).toBeGreaterThan(290);
});

// With a teaser of its own, an article offers more as soon as it has content. Without one, it
// matters whether the text was cut or holds media. The last row has 540 characters of markup but
// only 120 of text, which stays below the limit of 300.
test.each<[string, Partial<Post>, PostContent, boolean]>([
  ["a teaser with an article behind it", {}, { teaser: "Short", content: "<p>Long</p>" }, true],
  ["a teaser that is everything", {}, { teaser: "Short" }, false],
  ["a whole short text", {}, { content: "<p>Short</p>" }, false],
  ["a short text with a picture", {}, { content: `<p>Short</p><img src="a.jpg">` }, true],
  ["a cut update", { contentType: "updates" }, { content: "Wort ".repeat(200) }, true],
  ["a short update with much markup", { contentType: "updates" }, { content: "<b>a</b> ".repeat(60) }, false],
])("%s: is there more to read?", (_text, fields, content, expected) => {
  expect(new PostTeaserModel(post(fields, content)).shouldRenderReadMore).toBe(expected);
  // On touch devices the answer is false for every row, so the same record is tried again in a new
  // model.
  yq.touch = true;
  expect(new PostTeaserModel(post(fields, content)).shouldRenderReadMore).toBe(false);
});
