/*
 * Renders the frame and the error notice into a fresh container, set up as a phone with a
 * signed-in area. The tests follow what leaves the components: the scrolling element handed to the
 * caller, link clicks passed to the navigation, and the buttons offered after a failure. Settings
 * on `yq` and `App` are global, so they are set again before each test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { App } from "../../core/config/App";
import { type NavigationManager, provideNavigationMgr } from "../../core/page/navigationMgr";
import { yq } from "../../core/yq";
import { ErrorBlankSlate } from "../../ui-kit/blank-slate/ErrorBlankSlate";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { PluginPageFrame } from "./PluginPageFrame";

let container: HTMLElement;

beforeEach(() => {
  yq._test = true;
  yq.mobile = true;
  App.isPublic = false;
  container = document.createElement("div");
});

test("the page has its scrolling element as soon as it is rendered, and not longer than that", () => {
  const setScrollerRef = vi.fn();
  const frame = <PluginPageFrame pluginId="news" scrollerClassName="news-feed" {...{ setScrollerRef }} />;
  renderInto(container, frame);
  // `scrolling` is not passed, so the class comes from the phone default set in `beforeEach`.
  expect(setScrollerRef.mock.lastCall?.[0]?.className).toBe("page-content scrolling news-feed");
  expect(setScrollerRef.mock.lastCall?.[0]?.tabIndex, "can be scrolled by keyboard").toBe(0);
  unmountSafely(container);
  // The cleanup of the frame's layout effect reports null, so the caller does not keep a removed
  // element.
  expect(setScrollerRef.mock.lastCall).toEqual([null]);
});

test("a plain link in the content leads on within the app, unless it names a place on the page", () => {
  const goTo = vi.fn();
  provideNavigationMgr({ goTo, getPage: () => null } as unknown as NavigationManager);
  document.body.append(container);
  renderInto(
    container,
    <PluginPageFrame pluginId="shifts">
      <a href="#top">Top</a>
      <a href="/launchpad">Apps</a>
    </PluginPageFrame>,
  );
  vi.spyOn(App, "getWhitelabelOption").mockReturnValue(true);
  const click = () => new MouseEvent("click", { bubbles: true, cancelable: true });
  // `dispatchEvent` returns false once a handler has prevented the default. True for `#top` means
  // the browser follows it, false for `/launchpad` means the app took over.
  const isLeftToBrowser = Array.from(container.querySelectorAll("a"), (link) => link.dispatchEvent(click()));
  expect(isLeftToBrowser).toEqual([true, false]);
  // The pattern requires a query after the path, whatever its content.
  expect(goTo.mock.lastCall?.[0]).toMatch(/^\/launchpad\?/);
  container.remove();
});

test.each([
  ["a reload", false, true, ["feed.error.reload"]],
  ["nothing where there is nothing to reload", false, false, []],
  ["the sign-in in the public area", true, true, ["feed.public.login.button"]],
])("failed content offers %s", (_name, isPublic, canReload, buttons) => {
  App.isPublic = isPublic;
  renderInto(container, <ErrorBlankSlate onReloadClick={canReload ? vi.fn() : undefined} />);
  expect([...container.querySelectorAll("button")].map((button) => button.textContent)).toEqual(buttons);
});
