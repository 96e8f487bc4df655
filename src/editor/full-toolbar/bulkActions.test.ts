import { expect, test, vi } from "vitest";
import { api } from "../../core/api/api";
import type { Channel, Post } from "../../core/api/records";
import { copyOf, publishPosts } from "./bulkActions";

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

test("drafts are published, and a failure leaves the question open", async () => {
  const update = vi.spyOn(api, "updateArticle").mockRejectedValueOnce({ type: "x" }).mockResolvedValue(post);
  const onDone = vi.fn();
  publishPosts([post, { ...post, id: "q", published: "2026" }], channel, onDone);
  const ok = document.querySelector<HTMLButtonElement>(".ok-button");
  ok?.click();
  await vi.waitFor(() => expect(ok?.disabled).toBe(false));
  expect(onDone).not.toHaveBeenCalled();
  ok?.click();
  await vi.waitFor(() => expect(onDone).toHaveBeenCalled());
  expect(update.mock.lastCall).toEqual(["p", { published: true, notificationChannels: ["push"] }]);
});
