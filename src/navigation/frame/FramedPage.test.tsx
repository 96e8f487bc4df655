/*
 * Checks how a framed page opens, is shown again and closes, as a plain page, an overlay or a
 * dialog. A stub stands in for the navigation manager and records what the page asks of it, while
 * the platform flags are switched to choose the way of opening.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { type NavigationManager, provideNavigationMgr } from "../../core/page/navigationMgr";
import type { NavigationData, Page } from "../../core/page/Page";
import { type Platform, yq } from "../../core/yq";
import { FramedPage } from "./FramedPage";

const navigation = {
  page: undefined as Page | undefined,
  show: vi.fn(),
  callOff: vi.fn(),
  hideOverlay: vi.fn(),
  hideAllOverlays: vi.fn(),
  // With no overlays listed, uncovering a page that is shown again ends early.
  getAllOverlays: () => [],
  updateTitle: vi.fn(),
  updatePageHeader: vi.fn(),
  isMainPage: () => false,
  hasSearchOverlay: () => false,
};

class Person extends FramedPage {
  protected override subjectOf({ userID }: NavigationData): unknown {
    return userID;
  }
  override get headerTitle(): string {
    return `Person ${String(this.data["userID"])}`;
  }
  protected render() {
    return <input />;
  }
}

let page: Person;

beforeEach(() => {
  vi.clearAllMocks();
  // The platform is set before the page is built, because the overlay's animation class is chosen
  // in the constructor.
  Object.assign(yq, { _test: true, platform: "ios", mobile: true });
  navigation.page = undefined;
  provideNavigationMgr(navigation as unknown as NavigationManager);
  page = new Person("person");
});

// On phones a page is an overlay unless asPage is set, on large screens only with forceOverlay,
// which also wins over asPage.
test.each<[Platform, NavigationData, boolean]>([
  ["ios", {}, true],
  ["ios", { asPage: true }, false],
  ["ios", { asPage: true, forceOverlay: true }, true],
  ["web", {}, false],
  ["web", { forceOverlay: true }, true],
])("on %s with %o: overlay %s", (platform, data, isOverlay) => {
  Object.assign(yq, { platform, mobile: platform !== "web" });
  page.show(data);
  expect(page.isOverlay).toBe(isOverlay);
  page._onClose?.();
  expect(navigation.hideOverlay).toHaveBeenCalledTimes(isOverlay ? 1 : 0);
  // An overlay brings its header along, the app's header bar takes that of a page on large screens.
  const bringsHeader = isOverlay || platform !== "web";
  expect(page.widget?.firstElementChild === page.header).toBe(bringsHeader);
});

test("an open page keeps what was typed, until it is about somebody else", () => {
  const field = () => page.widget?.querySelector("input");
  page.show({ userID: "ada" });
  const first = field();
  page.show({ userID: "ada" });
  expect(field()).toBe(first);
  page.show({ userID: "ben" });
  // A new subject unmounts the tree, so the field is another element; the same subject only
  // renders again into the tree that is there.
  expect(field()).not.toBe(first);
  expect(page.widget?.querySelector("h1")?.textContent).toBe("Person ben");
});

test("the current page is not lifted over itself", () => {
  page.show({ asPage: true });
  navigation.page = page;
  // On a phone empty data would mean an overlay, and the changed mode would dispose of the page;
  // being the current page prevents both.
  page.show({});
  expect(page.isOverlay).toBe(false);
});

test("what was typed is not thrown away without a question", () => {
  const confirmChangeDiscard = vi.fn((_onDiscard: () => void) => Promise.resolve());
  provideNavigationMgr({ ...navigation, confirmChangeDiscard } as unknown as NavigationManager);
  page.show();
  page.widget?.querySelector("input")?.toggleAttribute("data-unsaved", true);
  page._onClose();
  expect(navigation.hideOverlay).not.toHaveBeenCalled();
  // Running the callback plays the user's consent; it closes the page without asking again.
  confirmChangeDiscard.mock.lastCall?.[0]();
  expect(navigation.hideOverlay).toHaveBeenCalledOnce();
});

test("on large screens a page can be a dialog, which opens anew while the last one fades out", async () => {
  Object.assign(yq, { platform: "web", mobile: false });
  class Likes extends Person {
    protected override get dialogOptions() {
      return { okButtonText: "Close" };
    }
  }
  const likes = new Likes("likes");
  await likes.show({ userID: "ada" });
  likes._onClose();
  // The page is still marked as closing, so show disposes of the old element and builds a new one.
  // The delayed close of the first dialog compares elements and leaves the new one alone.
  await likes.show({ userID: "ben" });
  expect(document.querySelectorAll(".dialog:not(.closing) .likes")).toHaveLength(1);
  expect(navigation.show).not.toHaveBeenCalled();
});
