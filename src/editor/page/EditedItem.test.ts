/*
 * Checks how the texts of a stored post are read, changed, compared with a sent save, and loaded.
 * One picture post serves the first three; the loading test puts mocks in place of the API calls.
 * Deployed flags outlast a test, so those whose result depends on them set them first.
 */
import { expect, test, vi } from "vitest";
import { api } from "../../core/api/api";
import type { Channel, Post } from "../../core/api/records";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { contentsOf, type EditedItem, holdsContents, loadItem, renewFormerPlaces } from "./EditedItem";

/**
 * One locale without content, one with its own, and one translated by machine, which contentsOf
 * leaves out.
 */
const contents = {
  en_US: { title: "Fish & chips" },
  de_DE: { title: "Fisch", content: "<p>Fisch #heute</p>" },
  fr_FR: { title: "Poisson", translated: true },
};
const picture: EditedItem = {
  contentType: "post",
  postType: "pictures",
  post: { contents } as unknown as Post,
};

test("a picture is described where readers see it, and in the languages that people wrote", () => {
  FlagMgr.setDeployedFlags([]);
  expect(contentsOf(picture)).toEqual({ en_US: contents.en_US, de_DE: contents.de_DE });
  FlagMgr.setDeployedFlags([FeatureFlag.HASHTAGS]);
  expect(contentsOf(picture)).toEqual({
    en_US: { title: "Fish & chips", content: "<p>Fish &amp; chips</p>" },
    de_DE: contents.de_DE,
  });
});

// The title follows the content only if that differs from the paragraph derived from the old
// title. The third row repeats that paragraph, so no title is added.
test.each([
  [{ content: "<p>Salt &amp;</p><p>pepper</p>" }, { title: "Salt & pepper" }],
  [{ content: null }, { title: null }],
  [{ content: "<p>Fish &amp; chips</p>", kicker: "Food" }, {}],
])("a picture that is changed to %j gets the title %j", (texts, title) => {
  FlagMgr.setDeployedFlags([FeatureFlag.HASHTAGS]);
  // A deleted locale stays null, and es_ES gets no title because none was stored there.
  const changed = { en_US: texts, de_DE: null, es_ES: { content: "<p>Pescado</p>" } };
  expect(renewFormerPlaces(picture, changed)).toEqual({ ...changed, en_US: { ...texts, ...title } });
  expect(renewFormerPlaces({ ...picture, postType: "articles" }, changed)).toEqual(changed);
});

// The teaser is taken over as markup, unescaped, unlike a picture's title.
test("an older update has its text in the title or teaser", () => {
  const post = { contents: { en_US: { teaser: "<p>Hi</p>" }, de_DE: { title: "A", content: "B" } } };
  const update = { contentType: "post", postType: "updates", post } as unknown as EditedItem;
  const { en_US, de_DE } = contentsOf(update);
  expect([en_US?.content, de_DE?.content]).toEqual(["<p>Hi</p>", "B"]);
});

// Only the sent fields are compared. The last two rows send no values, and an empty comparison
// must not count as a match.
test.each([
  [{ de_DE: { title: "Fisch" } }, true],
  [{ de_DE: { title: "Fisch", content: "<p>Mine</p>" } }, false],
  [{ es_ES: { title: "Pescado" } }, false],
  [{ es_ES: null }, false],
  [{}, false],
])("one's own save is known by %j: %s", (sent, isOwn) => {
  expect(holdsContents(picture, sent)).toBe(isOwn);
});

// Both answers lack an id. With a postID the post is checked, without one the channel.
test.each([undefined, {}])("there is nothing to edit in the answer %j", async (answer) => {
  vi.spyOn(api, "getArticle").mockResolvedValue(answer as Post);
  vi.spyOn(api, "getInstallation").mockResolvedValue(answer as Channel);
  await expect(loadItem({ contentType: "post", postID: "1", channelID: "2" })).rejects.toThrow();
  await expect(loadItem({ contentType: "post", channelID: "2" })).rejects.toThrow();
});
