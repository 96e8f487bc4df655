/*
 * Exercises the edit link and the control for new posts from the press to the call that opens the
 * editor. The set-up makes the platform a mobile one, so presses end in the mocked `goTo`, whose
 * recorded data tells which channel was chosen. Rights are read straight from the channel records,
 * and timeouts run only when a test asks for it. Tests may change `yq` further, since it is put
 * back after each of them.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { api } from "../../core/api/api";
import type { Channel, ResultPage } from "../../core/api/records";
import { Deferred } from "../../core/deferred";
import { type NavigationManager, provideNavigationMgr } from "../../core/page/navigationMgr";
import { ActivityTracker } from "../../core/reporting/ActivityTracker";
import { authMgr } from "../../core/session/authMgr";
import { Rights } from "../../core/posts/newsEnums";
import { yq } from "../../core/yq";
import { getAdminLink } from "./getAdminLink";
import { getCreatePostButton } from "./getCreatePostButton";

const channel = (id: string, ...rights: string[]) =>
  ({
    id,
    contentType: "articles",
    rights,
    config: { localization: { en_US: { title: `Channel ${id}` } } },
  }) as unknown as Channel;
/**
 * A channel whose rights let the user write, unlike one from `channel` with no rights given.
 */
const open = (id: string) => channel(id, Rights.CONTRIBUTE);

const goTo = vi.fn<NavigationManager["goTo"]>();

beforeEach(() => {
  Object.assign(yq, { mobile: true, platform: "android" });
  vi.spyOn(authMgr, "hasRight").mockImplementation((right, rights) => Boolean(rights?.includes(right)));
  vi.spyOn(ActivityTracker, "trackActivity").mockReturnValue();
  provideNavigationMgr({ goTo, useHistory: false } as unknown as NavigationManager);
  // Only timeouts are faked. Promises settle as usual, while the pause between the dialog and the
  // editor has to be run by hand.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
});
afterEach(() => {
  Object.assign(yq, { mobile: false, native: false, platform: "web", _dialogs: {} });
  goTo.mockReset();
  document.body.replaceChildren();
  vi.useRealTimers();
});

/**
 * The answer is resolved beforehand. A second call within a test replaces the answer of the first.
 */
function answerChannels(...channels: Channel[]) {
  const answer = new Deferred<ResultPage<Channel>>().resolve({ data: channels } as ResultPage<Channel>);
  return vi.spyOn(api, "getMenuItemNewsfeed").mockReturnValue(answer as never);
}

/** The channels for which the editor was opened. */
const written = () => goTo.mock.calls.map(([, data]) => data?.channelID);

test("the link stands in the list or header as it was asked for, and opens the editor", () => {
  expect(getAdminLink({ text: "Edit" })).toBeUndefined();
  const right = getAdminLink({ link: "/admin/plugin/news/1/new", text: "Edit" });
  // The glyph of the icon is the letter e. On the right a space separates it from the text; on the
  // left, as below, nothing does.
  expect(right?.textContent).toBe("Edit e");
  expect(getAdminLink({ link: "/a", text: "Edit", side: "left" })?.textContent).toBe("eEdit");
  right?.click();
  expect(goTo).toHaveBeenCalledWith("/editor", expect.objectContaining({ pluginID: "news" }));
});

// Only iOS without `isMainPage` and `asOverlay` moves the control to the left.
test.each([
  [{}, "ios", "left"],
  [{ isMainPage: true }, "ios", "right"],
  [{ asOverlay: true }, "ios", "right"],
  [{}, "android", "right"],
])("%o on %s: on the %s", (place, platform, side) => {
  Object.assign(yq, { platform });
  expect(getAdminLink({ link: "/a", ...place })?.position).toBe(side);
});

describe("the control for new posts", () => {
  test("needs to know its place, and something to write in", async () => {
    // This mistake throws at once, before there is a promise; the cases below reject instead.
    expect(() => getCreatePostButton({} as never)).toThrow("asOverlay");
    await expect(getCreatePostButton({ asOverlay: true })).rejects.toThrow();
    answerChannels();
    await expect(getCreatePostButton({ asOverlay: true, menuItemID: "m" })).rejects.toThrow();
    // Two channels without rights fail, whereas a single one resolves to undefined, as the next
    // test shows.
    answerChannels(channel("1"), channel("2"));
    await expect(getCreatePostButton({ asOverlay: true, menuItemID: "m" })).rejects.toThrow();
  });

  test("leads to the editor of the only channel, unless that takes no contributions", async () => {
    const parent = document.createElement("div");
    const control = await getCreatePostButton({ asOverlay: true, channels: [open("7")] }, parent);
    expect(parent.firstChild).toBe(control);
    control?.click();
    const link = "/admin/plugin/news/7/new?minimalUI=true";
    expect(goTo).toHaveBeenCalledWith("/editor", expect.objectContaining({ link, channelID: "7" }));
    expect(await getCreatePostButton({ asOverlay: true, channels: [channel("8")] })).toBeUndefined();
  });

  test("asks for the channel where there are several", async () => {
    const control = await getCreatePostButton({
      asOverlay: true,
      channels: [open("1"), channel("2"), open("3")],
    });
    control?.click();
    const items = Array.from(document.querySelectorAll<HTMLElement>(".ma-list-item"));
    expect(items.map(({ textContent }) => textContent)).toEqual(["Channel 1", "Channel 3"]);
    // Rows hold writable channels only, so the second one is channel 3, not channel 2.
    items[1]?.click();
    vi.runAllTimers();
    expect(written()).toEqual(["3"]);
  });

  test("loads the channels of administrators when they are asked for", async () => {
    // In a native shell the link gets the web address in front. The slash at its end is dropped,
    // so that the path does not begin with two.
    Object.assign(yq, { native: "android" });
    vi.spyOn(authMgr, "getWebURL").mockReturnValue("https://company.example/");
    const load = answerChannels(open("5"));
    const control = await getCreatePostButton({ asOverlay: true, isAllowed: true, menuItemID: "m" });
    // With `isAllowed` and no channels the control exists without a request; the press sends it.
    expect(load).not.toHaveBeenCalled();
    control?.click();
    await vi.waitFor(() => expect(load).toHaveBeenCalled());
    await vi.runAllTimersAsync();
    expect(written()).toEqual(["5"]);
    expect(goTo.mock.calls[0]?.[1]?.link).toBe(
      "https://company.example/admin/plugin/news/5/new?minimalUI=true",
    );
    // The single loaded channel was taken without a choice, and the dialog that showed the loading
    // row is gone.
    expect(yq._dialogs).toEqual({});
  });
});
