/*
 * Checks three promises of the bulk actions: a copied post shares a link that fits the copy, the
 * target list covers more channels than one page holds, and another try sends only what failed.
 * The last two tests work through real dialogs in the document, so each finds its buttons by
 * selector, and the first of them closes its dialog before the next test looks for one.
 */
import { expect, test, vi } from "vitest";
import { api } from "../../core/api/api";
import type { Channel, Post } from "../../core/api/records";
import { PluginInstallationsClient } from "../../core/installations/PluginInstallationsClient";
import { copyOf, movePosts, publishPosts } from "./bulkActions";

const channel = { id: "c", contentType: "articles", notificationChannelsAllowed: ["push"] } as Channel;
const open = { ...channel, id: "o", visibleInPublicArea: true } as Channel;
const post = { id: "p", channelID: "c", contents: {}, sharingEnabled: true } as unknown as Post;

test.each([
  ["a link to the post itself", "https://a.example/article/p", channel, { sharingEnabled: false }],
  ["one that everybody can open", "https://a.example/article/p", open, { sharingURLs: { default: "" } }],
  ["any other link", "https://b.example", channel, { sharingURLs: { default: "https://b.example" } }],
])("%s is copied so that it leads to the copy", (_name, link, target, expected) => {
  expect(copyOf({ ...post, sharingURLs: { default: link } }, channel, target)).toMatchObject({
    ...expected,
    channelID: target.id,
  });
});

test("a post can be moved to every other channel of its kind, however many there are", async () => {
  // 130 channels need two pages of 100. Moving leaves out the post's own channel, hence 129
  // options.
  const channels = Array.from({ length: 130 }, (_, index) => ({ ...channel, id: `${index}` }));
  vi.spyOn(PluginInstallationsClient.prototype, "getInstallations").mockImplementation(
    async (_query, { limit = 0, offset = 0 } = {}) =>
      ({ data: channels.slice(offset, offset + limit), total: 130 }) as never,
  );
  movePosts([post], channels[0]);
  await vi.waitFor(() => expect(document.querySelectorAll(".dialog option")).toHaveLength(129));
  document.querySelector<HTMLElement>(".dialog .cancel-button")?.click();
});

test("what went well is not done again when the rest is tried once more", async () => {
  const update = vi.spyOn(api, "updateArticle").mockResolvedValue(post);
  // Only the first call fails, which is the one for "p"; "q" goes through, and "r" is published
  // already, so it is never sent.
  update.mockRejectedValueOnce({ type: "x" });
  const onDone = vi.fn();
  publishPosts([post, { ...post, id: "q" }, { ...post, id: "r", published: "2026" }], channel, onDone);
  const ok = document.querySelector<HTMLButtonElement>(".dialog:not(.closing) .ok-button");
  ok?.click();
  await vi.waitFor(() => expect(ok?.disabled).toBe(false));
  expect(onDone).not.toHaveBeenCalled();
  // Switching the notification off between the tries shows that the second try reads the switch
  // anew: "p" is sent again, now with null.
  document.querySelector<HTMLElement>(".dialog [role=switch]")?.click();
  ok?.click();
  await vi.waitFor(() => expect(onDone).toHaveBeenCalled());
  const push = { published: true, notificationChannels: ["push"] };
  expect(update.mock.calls).toEqual([
    ["p", push],
    ["q", push],
    ["p", { published: true, notificationChannels: null }],
  ]);
});
