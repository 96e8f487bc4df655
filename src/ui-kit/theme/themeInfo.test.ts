/*
 * Checks the shades derived from a tenant's colour, the admin panel's own look, and the way a
 * tenant's look reaches the kit theme when the session announces a change. The tests share global
 * settings, which are reset before each one.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import type { BranchRecord } from "../../core/api/records";
import { App } from "../../core/config/App";
import { authMgr } from "../../core/session/authMgr";
import { yq } from "../../core/yq";
import { initClientTheme } from "./clientTheme";
import { isDarkerColor } from "./colors";
import { getEnhancedTheme, getThemeInfo } from "./themeInfo";
import { getKitTheme } from "./ThemeStore";

const tenant = (colors?: BranchRecord["colors"], logo?: string): BranchRecord => ({
  ...App.branchSnapshot,
  colors,
  image: logo ? { icon: { url: logo } } : undefined,
});

// Without this reset, the link colour set in one test and the "admin" component set in another
// would carry over into later tests.
beforeEach(() => {
  yq._test = true;
  yq.component = "client";
  App.appConfig.options = {};
});

describe("getThemeInfo", () => {
  test("a tenant without a colour has no shades of it", () => {
    expect(getThemeInfo(tenant(undefined, "/logo.png"))).toEqual({ logoURL: "/logo.png", bgImg: undefined });
  });

  // `toMatchObject` compares just the listed fields, so the #f5f5f5 row leaves `bgColorDarkened2`
  // open.
  test.each([
    ["#00005f", { bgColorDarkened1: "#00005f", bgColorDarkened2: "#00005f", tooLightBg: false }],
    ["#cccccc", { bgColorDarkened1: "#cccccc", bgColorDarkened2: "#666666", tooLightBg: false }],
    ["#f5f5f5", { bgColorDarkened1: "#dddddd", tooLightBg: false }],
    ["#ffffff", { bgColorDarkened1: "#e6e6e6", bgColorDarkened2: "#808080", tooLightBg: true }],
  ])("light colours get darker for text and lines: %s", (backgroundColor, info) => {
    expect(getThemeInfo(tenant({ backgroundColor }))).toMatchObject(info);
  });

  test("a link colour of the tenant comes before any shade", () => {
    App.appConfig.options = { linkColor: "#123456" };
    expect(getThemeInfo(tenant({ backgroundColor: "#ffffff" })).bgColorDarkened2).toBe("#123456");
  });
});

test("the admin panel has a look of its own, and further entries stay", () => {
  yq.component = "admin";
  expect(getEnhancedTheme({ zIndex: 5 })).toMatchObject({ bgColor: "#00a4fd", textColor: "#fff", zIndex: 5 });
});

test("brightness at the threshold does not count as dark", () => {
  // Grey #808080 has a brightness of exactly 128, and 128 < 128 is false; #7f7f7f gives 127.
  expect([isDarkerColor("#808080"), isDarkerColor("#7f7f7f")]).toEqual([false, true]);
});

test("the kit theme follows the tenant, and stays the same record when nothing changed", () => {
  const getBranch = vi.spyOn(authMgr, "getBranch");
  // Has to come before `initClientTheme`, which applies the tenant's look at once as well as on
  // later events.
  getBranch.mockReturnValue(tenant());
  initClientTheme();
  expect(getKitTheme().logoURL).toBe("");
  const { clientPrimary } = getKitTheme().colors;
  // A tenant without colours leaves the client colour that was already in the theme.
  expect(clientPrimary).toBeTruthy();

  getBranch.mockReturnValue(tenant({ backgroundColor: "#00005f", textColor: "#ffffff" }));
  authMgr.emit("branchChanged");
  const theme = getKitTheme();
  expect(theme).toMatchObject({ bgColor: "#00005f", colors: { clientPrimary: "#00005f" } });
  authMgr.emit("branchChanged");
  // `toBe` compares identity: an equal copy would fail. The second event finds no differing entry,
  // so `applyClientTheme` returns before it sets a new record.
  expect(getKitTheme()).toBe(theme);
});
