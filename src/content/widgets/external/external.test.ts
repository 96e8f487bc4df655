/*
 * Checks which script addresses lead to a script element, and which address a search opens. The
 * script cases replace the flag check with a fixed answer. The search cases go through a helper
 * that builds a bar, fills its field, submits and returns what window.open was given, so no window
 * opens.
 */
import { FlagMgr } from "../../../core/config/FlagMgr";
import { beforeEach, expect, test, vi } from "vitest";
import { yq } from "../../../core/yq";
import type { WidgetConfig } from "../manager/LegacyWidget";
import ExternalScript from "./ExternalScript";
import ExternalSearchBar from "./ExternalSearchBar";

beforeEach(() => {
  yq._test = true;
});

// Each row holds the stored address, whether the flag is set, and the pattern for the final
// address. Undefined stands for no script element.
test.each([
  ["https://a.example/x.js?b=1", true, /^https:\/\/a\.example\/x\.js\?b=1&v=\d+$/],
  ["https://a.example/x.js", true, /x\.js\?v=\d+$/],
  ["http://a.example/x.js", true, undefined],
  ["data:text/javascript,alert(1)", true, undefined],
  ["https://a.example/x.js", false, undefined],
])("a script from %s, for users who may: %s", (source, hasFlag, address) => {
  vi.spyOn(FlagMgr, "has").mockReturnValue(hasFlag);
  const widget = new ExternalScript({
    innerHTML: "<b>Hi</b>",
    "script-src": source,
  } as unknown as WidgetConfig).getWidget();
  const script = widget.querySelector("script");
  // The stored markup comes first in each row, whether or not a script follows it.
  expect(widget.firstElementChild?.outerHTML).toBe("<b>Hi</b>");
  if (address) expect(script?.src).toMatch(address);
  else expect(script).toBeNull();
});

/**
 * The default query has spaces at both ends to be trimmed, and signs that must be encoded.
 */
function search(settings: Record<string, string>, query = " a b&$& "): string | undefined {
  // Earlier calls are cleared, or a search that opens nothing would return the address of the one
  // before.
  const open = vi.spyOn(window, "open").mockReturnValue(null).mockClear();
  const bar = new ExternalSearchBar(settings as unknown as WidgetConfig);
  bar.getWidget();
  if (bar.field) bar.field.value = query;
  bar._onSubmit(new Event("submit"));
  return open.mock.lastCall?.[0] as string | undefined;
}

test("a search takes the place of the token in the address, once", () => {
  const settings = { url: "https://a.example/%%/?again=%%", "param-placeholder": "%%" };
  expect(search(settings)).toBe("https://a.example/a%20b%26%24%26/?again=%%");
  expect(search(settings, "  ")).toBeUndefined();
  // The token is found although an address would normally have its angle brackets encoded.
  expect(search({ url: "https://a.example/<q>", "param-placeholder": "<q>" })).toMatch(/\/a%20b/);
});

test("without settings the browser searches by itself; no script can be searched", () => {
  const form = new ExternalSearchBar().getWidget().querySelector("form");
  const settings = ["action", "method", "target"].map((name) => form?.getAttribute(name));
  expect(settings).toEqual(["about:blank", "GET", "_blank"]);
  expect(() => new ExternalSearchBar({ url: "javascript:alert(1)" } as unknown as WidgetConfig)).toThrow();
});
