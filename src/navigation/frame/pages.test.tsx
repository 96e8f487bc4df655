/*
 * Checks how pages are built, shown, filled and closed, with a stub in place of the navigation
 * manager. `Greeting` stands for a page that can render at once, `Chat` for one that first has to
 * load its menu item. Requests are replaced by deferred promises, which lets a test look at the
 * page before the answer and then settle it. The stub is shared, so its recorded calls are cleared
 * before each test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { api } from "../../core/api/api";
import type { MenuNode } from "../../core/api/records";
import { Deferred } from "../../core/deferred";
import { type NavigationManager, provideNavigationMgr } from "../../core/page/navigationMgr";
import { authMgr } from "../../core/session/authMgr";
import { yq, type Platform } from "../../core/yq";
import { BasePage } from "./BasePage";
import { MenuItemPage } from "./MenuItemPage";

/**
 * Plain functions give fixed answers that pages read, the mocks record what pages ask for.
 */
const navigation = {
  show: vi.fn(),
  showPage: vi.fn(),
  callOff: vi.fn(),
  hideOverlay: vi.fn(),
  updateTitle: vi.fn(),
  updatePageHeader: vi.fn(),
  showPageIdentifierToDocRootEl: vi.fn(),
  togglePageSpecificStates: vi.fn(),
  isMainPage: () => false,
  getPageTitles: () => ({ title: "Chat", headerTitle: "Chat" }),
};

class Greeting extends BasePage {
  override render() {
    return <p>Hello</p>;
  }
}

class Chat extends MenuItemPage {
  override id = "chat";
  override render() {
    return <p>Messages</p>;
  }
  override renderError() {
    return <p>Sorry</p>;
  }
}

function on(platform: Platform): void {
  // Every platform but `web` counts as mobile, so the two values cannot contradict each other.
  Object.assign(yq, { platform, mobile: platform !== "web" });
}

beforeEach(() => {
  yq._test = true;
  on("ios");
  vi.clearAllMocks();
  provideNavigationMgr(navigation as unknown as NavigationManager);
  // No menu item is known beforehand, which sends `MenuItemPage.show` down the loading path.
  vi.spyOn(authMgr, "getMenuItem").mockReturnValue(undefined);
});

test.each([
  ["ios", true, "page slide-right"],
  ["android", true, "page slide-bottom"],
  ["web", false, "page"],
] as const)("the page element on %s", (platform, isOverlay, className) => {
  on(platform);
  const page = new Greeting("page", true);
  page.isOverlay = isOverlay;
  expect(page.getWidget().className).toBe(className);
  expect(new Greeting("journey-post").getWidget().className).toBe("page journey-post");
});

test("a page is shown once its content is in place, and can be opened again after it was closed", async () => {
  const page = new Greeting("greeting");
  for (const time of [1, 2]) {
    // The check runs inside the call to `show`, so it sees the content at that very moment and not
    // just afterwards. It holds for one call and is therefore set in each pass.
    navigation.show.mockImplementationOnce(({ widget }) => expect(widget.textContent).toBe("Hello"));
    await page.show();
    expect(navigation.show).toHaveBeenCalledTimes(time);
    page.dispose();
    expect(page.widget).toBeNull();
  }
});

test("a page that fails to render is shown all the same", async () => {
  const report = vi.fn();
  // Rendering errors are expected to reach the global `reportError`, while the page is still
  // shown.
  vi.stubGlobal("reportError", report);
  const page = new Greeting("greeting");
  vi.spyOn(page, "render").mockImplementation(() => {
    throw new Error("no");
  });
  await page.show();
  expect(navigation.show).toHaveBeenCalledWith(page);
  expect(report).toHaveBeenCalled();
});

test("only overlays close by themselves", () => {
  const page = new Greeting("greeting");
  page._onClose();
  expect(navigation.hideOverlay).not.toHaveBeenCalled();
  page.isOverlay = true;
  page._onClose(null, { skipTransition: true });
  expect(navigation.hideOverlay).toHaveBeenCalledWith(page, { skipTransition: true });
});

const menuItem = { id: "m", installationID: "i", installation: { id: "i" } } as MenuNode;

test("a page of a menu item is shown before the item is there, and filled when it comes", async () => {
  const call = new Deferred<MenuNode, never>();
  vi.spyOn(api, "getMenuItem").mockReturnValue(call as never);
  const page = new Chat();
  page.show({ menuItemID: "m" });
  expect(navigation.showPage).toHaveBeenCalledWith(page);
  // The request is still open here: the page has its content element, but nothing in it.
  expect(page.content?.textContent).toBe("");
  call.resolve(menuItem);
  await vi.waitFor(() => expect(page.content?.textContent).toBe("Messages"));
  // `init` refreshes the header when the item arrives, which must not leave a second one behind.
  expect(page.widget?.querySelectorAll(".page-header")).toHaveLength(1);
  expect(page.title).toBe("Chat");
});

test.each([
  ["tells so", false, "Sorry"],
  ["ends silently when the page is gone", true, ""],
])("a menu item that cannot be loaded %s", async (_name, isDisposed, text) => {
  const call = new Deferred<never, Error>();
  vi.spyOn(api, "getMenuItem").mockReturnValue(call as never);
  const abort = vi.spyOn(api, "abortCall");
  const page = new Chat();
  page.show({ menuItemID: "m" });
  // Taken before `dispose`, so that the same element can be examined after the page is gone.
  const { content } = page;
  if (isDisposed) page.dispose();
  call.reject(new Error("no"));
  // A timer fires after the pending promise callbacks, so the rejection has passed through
  // `#waitFor` and `#load` by then.
  await new Promise((resolve) => {
    setTimeout(resolve);
  });
  expect(content?.textContent).toBe(text);
  // The page must abort the very promise that the API returned, not one derived from it.
  if (isDisposed) expect(abort).toHaveBeenCalledWith(call);
});
