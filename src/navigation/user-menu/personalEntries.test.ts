/*
 * Checks which personal entries are offered, and at which addresses, for each platform and for
 * what user and tenant have. The stubs describe a user with groups, no flags set and a home page
 * other than the profile; single tests then override one of them.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { App } from "../../core/config/App";
import { FlagMgr } from "../../core/config/FlagMgr";
import { authMgr } from "../../core/session/authMgr";
import { type Platform, yq } from "../../core/yq";
import { personalEntries } from "./personalEntries";

const user = { id: "u", entityType: "user" } as unknown as ReturnType<typeof authMgr.getUser>;

beforeEach(() => {
  yq._test = true;
  vi.spyOn(authMgr, "getUser").mockReturnValue(user);
  vi.spyOn(authMgr, "hasGroups").mockReturnValue(true);
  vi.spyOn(FlagMgr, "has").mockReturnValue(false);
  vi.spyOn(authMgr, "getHomeMenuItem").mockReturnValue({ id: "home", nodeType: "folder" });
});

/**
 * Sets the platform before the entries are read, since they are computed on each call. Everything
 * but "web" counts as mobile.
 */
const linksOn = (platform: Platform, compact = true) => {
  Object.assign(yq, { platform, compact, mobile: platform !== "web" });
  return personalEntries().map(({ link }) => link);
};

test("each platform gets what it does not show elsewhere, at the addresses it uses", () => {
  const others = ["/bookmarks", "/settings/groups", "/settings"];
  expect(linksOn("web")).toEqual(["/profile/u", ...others]);
  expect(linksOn("android")).toEqual(["/profile/u", ...others]);
  expect(linksOn("ios")).toEqual(others);
  // Only iOS that is not compact lists the profile, and there each address ends in /page.
  expect(linksOn("ios", false)).toEqual(["/profile/u", ...others].map((link) => `${link}/page`));
});

test("what the user or the tenant does not have is left out", () => {
  vi.spyOn(authMgr, "hasGroups").mockReturnValue(false);
  vi.spyOn(FlagMgr, "has").mockImplementation((flag) => flag === "no_bookmarking");
  expect(linksOn("web")).toEqual(["/profile/u", "/settings"]);
  // Comes on top of the stubs above, so only the settings remain.
  vi.spyOn(App, "getWhitelabelOption").mockImplementation((option) => option === "disableProfile");
  expect(linksOn("web")).toEqual(["/settings"]);
});

test("a profile that is the home page needs no entry on Android", () => {
  // Without a home entry in the menu, the profile counts as the home page.
  vi.spyOn(authMgr, "getHomeMenuItem").mockReturnValue(undefined);
  expect(linksOn("android")[0]).toBe("/bookmarks");
  expect(linksOn("web")[0]).toBe("/profile/u");
});
