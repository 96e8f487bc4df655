/*
 * Drives WidgetMgr, WidgetLoader and WidgetLoaderUtil with Box, a tiny widget that beforeEach puts
 * on the global object, while the widget directory is mocked. The first half renders markup
 * through a manager and compares the resulting DOM and the calls counted on each Box. The tables
 * at the end ask the visibility check and the loader directly, without a manager. The signed-in
 * user is in the group "Sales" throughout, so the expected results for groups depend on that.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { FlagMgr } from "../../core/config/FlagMgr";
import { authMgr } from "../../core/session/authMgr";
import { PauseResumeMgr } from "../../core/visibility/PauseResumeMgr";
import type { WidgetConfig } from "./manager/LegacyWidget";
import { restoreKeptWidgets } from "./manager/keptWidgets";
import { WidgetLoader } from "./manager/WidgetLoader";
import { WidgetLoaderUtil } from "./manager/WidgetLoaderUtil";
import { widgetDirectory } from "./widgetDirectory";
import { WidgetMgr } from "./WidgetMgr";

// The directory is empty here, so "test.Box" has to be found on the global object.
vi.mock("./widgetDirectory", () => ({ widgetDirectory: vi.fn(async () => ({ default: {} })) }));

/** Shows its stored content. */
class Box {
  /**
   * The leading space is deliberate input: the refusal further down expects "1.4" without it.
   */
  static version = " 1.4";
  constructor(readonly config: WidgetConfig) {}
  getWidget = () => {
    const element = document.createElement("div");
    // Placeholders within the stored content become part of the new element, where the manager's
    // next pass finds them.
    element.innerHTML = this.config.innerHTML;
    return Promise.resolve(element);
  };
  /**
   * Without a stored size the value is undefined and the manager drops the attribute, so the inner
   * box below has no data-box.
   */
  getWrapperAttributes = () => ({ "data-box": this.config.size as string });
  wrapperClassName = "box-wrapper";
  afterRender = vi.fn();
  refresh = vi.fn();
  dispose = vi.fn();
}

const box = (attributes: string, inner = "") =>
  `<div data-widget-src="internal://test.Box" ${attributes}>${inner}</div>`;

async function render(html: string, isEditor = false) {
  const root = document.createElement("section");
  root.innerHTML = html;
  const manager = new WidgetMgr(1, isEditor);
  await manager.render(root);
  return { root, manager, widgets: manager._widgets as unknown as Box[] };
}

beforeEach(() => {
  Object.assign(globalThis, { test: { Box } });
  vi.spyOn(authMgr, "getUser").mockReturnValue({ groupIDs: ["Sales"] } as never);
});

test("widgets inside widgets come alive one layer after the other", async () => {
  const { root, manager, widgets } = await render(
    box(
      `class="mceNonEditable tenant" data-widget-conf-size="3" data-widget-title="A&amp;amp;B<i>"`,
      box("", "Inner"),
    ) +
      box(`data-widget-conf-device-visibility="none"`) +
      box(`data-widget-visible-onlyif-groups="hr, sales"`) +
      box(`data-widget-version="2.0.0"`) +
      `<div data-widget-src="internal://test.Unknown">x</div>`,
  );
  expect(root.innerHTML).toBe(
    `<div class="content-widget-wrapper box-wrapper tenant" data-box="3">` +
      `<h2 class="content-widget-title"><span>A&amp;B</span></h2><div class="content-widget">` +
      `<div class="content-widget-wrapper box-wrapper"><div class="content-widget">Inner</div></div></div></div>`,
  );
  expect(manager._getTrackingInfo()).toEqual({ total: 2, types: { Box: 2 } });
  // Index 1 is the inner box, as widgets are listed in the order of placing.
  expect(widgets[1]?.afterRender).toHaveBeenCalledExactlyOnceWith(root);
  manager.refreshWidgets();
  manager.dispose();
  // dispose() gives the manager a new array, so this one still holds both boxes.
  expect(widgets[0]?.refresh).toHaveBeenCalledOnce();
  expect(widgets[0]?.dispose).toHaveBeenCalledOnce();
});

// The section has a manager of its own and stays untouched. The div merely carries the same class,
// so its widget is rendered.
test("texts within a text bring their widgets to life themselves", async () => {
  const own = `<section class="rich-text">${box(`x="1"`, "Own")}</section>`;
  const pasted = `<div class="rich-text">${box("", "Outer")}</div>`;
  const { root, widgets } = await render(own + pasted);
  expect(widgets).toHaveLength(1);
  expect(root.querySelector(".rich-text")?.outerHTML).toBe(own);
});

test("a widget that arrives after the content has gone is let go", async () => {
  const root = document.createElement("section");
  root.innerHTML = box("");
  const manager = new WidgetMgr(1);
  const rendering = manager.render(root);
  // Comes before the await: the box finishes loading only after the disposal, so it must not be
  // listed.
  manager.dispose();
  await rendering;
  expect(manager._widgets).toEqual([]);
});

test("who comes back to the app gets news, unless in the middle of the content", async () => {
  const { root, widgets } = await render(box(""));
  const top = vi.spyOn(root, "getBoundingClientRect");
  // At -500 the top has scrolled out of view and nothing is refreshed; at 80 it is still below the
  // edge, which makes the single refresh.
  for (const y of [-500, 80]) {
    top.mockReturnValue(new DOMRect(0, y));
    PauseResumeMgr.executeResumeCallbacks();
  }
  expect(widgets[0]?.refresh).toHaveBeenCalledOnce();
});

test("what cannot be loaded while a page is edited goes back into it unchanged", async () => {
  // With every flag on, the editor's selector asks for no particular design. It is computed once,
  // so the flag has to be set before the first rendering in the editor.
  vi.spyOn(FlagMgr, "has").mockReturnValue(true);
  vi.mocked(widgetDirectory).mockRejectedValue(new Error("offline"));
  const stored = `<div data-widget-src="internal://quillmere.content.widgets.Section" x="1"><div>Ü&amp;</div></div>`;
  const { root } = await render(stored, true);
  expect(root.innerHTML).not.toContain("data-widget-src");
  restoreKeptWidgets(root);
  expect(root.innerHTML).toBe(stored);
});

const visibility = (environment: object, groups = {}) => ({ environment, groups });

// The platform only appears in the test's name. Names are compared without regard to case or
// surrounding spaces, an unknown device such as "constructor" restricts nothing, and "onlyif"
// wants the user in every listed group: "x, sales" fails for someone in Sales alone.
test.each([
  ["web", visibility({}), "desktop", true],
  ["web", visibility({}), "mobile", false],
  ["web", visibility({}), "both", true],
  ["web", visibility({}), "constructor", true],
  ["web", visibility({ unless: " Web " }), undefined, false],
  ["web", visibility({ onlyif: "android" }), undefined, false],
  ["web", visibility({ unless: "native" }), "none", true],
  ["web", visibility({}, { unless: "x,sales" }), undefined, false],
  ["web", visibility({}, { onlyif: "x, sales" }), undefined, false],
])("on the %s, %j with devices %j: %s", async (_platform, opts, deviceVisibility, isVisible) => {
  const check = { opts, variables: { user: { groupIDs: ["Sales"] } }, deviceVisibility };
  // The state is read without waiting, so the check has to settle synchronously.
  expect(WidgetLoaderUtil.checkWidgetVisibility(check).state()).toBe(isVisible ? "resolved" : "rejected");
});

test.each([
  ["elsewhere/test.Box", {}, "not set up to load elsewhere/test.Box"],
  ["quillmere.content.widgets.ExternalScript", {}, "Unsupported widget type"],
  ["test.Box", { version: "2.0.0" }, `Wanted "2.0.0", got "1.4"`],
  ["test.None", {}, "Unable to resolve test.None."],
])("%s is refused", async (location, options, message) => {
  // Replaces the rejection that the offline test has set, which would otherwise hide the messages
  // expected here.
  vi.mocked(widgetDirectory).mockResolvedValue({ default: {} });
  await expect(WidgetLoader.load(location, { config: {} as WidgetConfig, ...options })).rejects.toThrow(
    message,
  );
});
