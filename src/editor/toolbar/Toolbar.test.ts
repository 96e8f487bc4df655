/*
 * Drives a Toolbar through its rendered controls and compares what it would store with the post it
 * was given. open() updates a toolbar and puts its widget into the page; the click() it returns
 * finds a switch by its label, so a click goes through onChange and a new drawing. The last case
 * turns client mode off to reach publication and campaign.
 */
import { expect, test } from "vitest";
import type { Channel, Post } from "../../core/api/records";
import { yq } from "../../core/yq";
import { Toolbar } from "./Toolbar";

yq._test = true;

const channel = {
  id: "c",
  contentType: "articles",
  published: "2026-01-01T00:00:00Z",
  visibleInPublicArea: true,
  notificationChannelsAllowed: ["push", "email"],
  notificationChannelsDefault: ["push"],
  commentingAllowed: true,
  commentingEnabledDefault: true,
  likingAllowed: true,
  sharingAllowed: true,
  sharingEnabledDefault: false,
} as Channel;
const published = "2026-02-01T00:00:00Z";
/**
 * updated marks a post that was saved before; published keeps the notifications section away.
 */
const stored = { id: "p", entityType: "post", published, updated: published } as Post;

function open(post: Partial<Post> = {}) {
  const toolbar = new Toolbar();
  toolbar.update({ ...post, channel });
  document.body.replaceChildren(toolbar.getWidget());
  const click = (name: string) => {
    const control = toolbar.getWidget().querySelector<HTMLElement>(`[aria-label="${name}"]`);
    // A label that matches nothing is passed over silently, so the expectations have to reveal it.
    control?.click();
  };
  return { toolbar, click };
}

test("settings that nobody touches are not stored", () => {
  // push comes from the channel's notificationChannelsDefault. Commenting is on by the channel's
  // default and so is no difference.
  expect(open().toolbar.getUpdatedSettings()).toEqual({ push: "push" });
  expect(open(stored).toolbar.getUpdatedSettings(true)).toEqual({});
  expect(open(stored).toolbar.hasChanged()).toBe(false);
  expect(new Toolbar().getUpdatedSettings()).toEqual({});
  expect(new Toolbar().checkRequiredInputs()).toBe(true);
});

test("a switch that was moved counts until it is moved back", () => {
  const { toolbar, click } = open(stored);
  click("editor.toolbar.comments.title");
  expect(toolbar.getUpdatedSettings(true)).toEqual({ commentingEnabled: false });
  expect(toolbar.hasChanged()).toBe(true);
  click("editor.toolbar.comments.title");
  expect(toolbar.hasChanged()).toBe(false);
});

test("choices that come back leave alone what somebody else has changed meanwhile", () => {
  const { toolbar, click } = open(stored);
  click("editor.toolbar.likes.title");
  const next = new Toolbar();
  const changed = {
    commentingEnabled: false,
    sharingEnabled: true,
    sharingURLs: { default: "https://b.example" },
  };
  // Only likingEnabled is among the choices, so commenting and sharing are read from the changed
  // post and match it.
  next.update({ ...stored, ...changed, channel }, {}, toolbar.getChoices());
  expect(next.getUpdatedSettings(true)).toEqual({ likingEnabled: true });
});

test("whoever shares a post says which address", () => {
  const { toolbar, click } = open({ ...stored, sharingURLs: { default: "https://example.com" } });
  click("editor.toolbar.sharing.title");
  expect(toolbar.getUpdatedSettings(true)).toEqual({ sharingEnabled: true });
  toolbar.settings.sharing.url = "no address";
  expect(toolbar.checkRequiredInputs()).toBe(false);
  // The post has no feed as its source, so the first radio button is the direct one.
  const [direct] = toolbar.getWidget().querySelectorAll<HTMLInputElement>("[type=radio]");
  direct?.click();
  const { sharingURLs = "" } = toolbar.getUpdatedSettings(true);
  expect(JSON.parse(sharingURLs)).toEqual({ default: expect.stringMatching(/\/article\/p$/) });
  expect(toolbar.checkRequiredInputs()).toBe(true);
});

test("with all tools: a campaign from the address is stored, though nobody has changed anything", () => {
  // Has to precede the constructor, which reads the campaign from the address once.
  window.history.replaceState(null, "", "?campaign=spring");
  const toolbar = new Toolbar();
  // Has to precede update(), which decides by the mode which sections there are.
  toolbar._clientMode = false;
  toolbar.update({ channel });
  expect(toolbar.getUpdatedSettings()).toEqual({ publish: true, push: "push", campaignId: "spring" });
  expect(toolbar.hasChanged()).toBe(false);
  toolbar.update({ ...stored, channel, campaignId: "autumn" });
  expect(toolbar.getSettings()).toMatchObject({ publish: false, unpublish: null });
  expect(toolbar.getUpdatedSettings(true)).toEqual({});
});
