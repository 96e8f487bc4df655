/*
 * Feeds typed targets to `buildLinkTarget` and compares what would be stored. The app's web
 * address is mocked before each case, so that results for pages of the app do not depend on a
 * session.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { authMgr } from "../../core/session/authMgr";
import { yq } from "../../core/yq";
import { buildLinkTarget, type LinkTargetType } from "./LinkTargetTypes";

beforeEach(() => {
  yq._test = true;
  vi.spyOn(authMgr, "getWebURL").mockReturnValue("https://app.example");
});

test.each<[LinkTargetType, string, string]>([
  ["link", "zavik.example/A", "https://zavik.example/A"],
  ["link", "http://zavik.example", "http://zavik.example"],
  ["link", "/content/page/1", "https://app.example/content/page/1"],
  ["link", "https://app.example/files/Menu.PDF", "https://app.example/files/Menu.PDF"],
  ["link", "mailto:a@b.example", "mailto:a@b.example"],
  ["link", "a@b.example", "mailto:a@b.example"],
  ["link", "zavik.example/@a.b", "https://zavik.example/@a.b"],
  ["email", "a@b.example", "mailto:a@b.example"],
  ["phone", "tel:+43 1", "tel:+43 1"],
])("as a %s, %s is stored as %s", (type, text, stored) => {
  expect(buildLinkTarget(type, text)).toBe(stored);
});
