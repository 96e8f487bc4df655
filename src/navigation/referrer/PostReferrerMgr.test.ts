/*
 * Checks both halves of the referrer's way: how a click or the current page becomes the remembered
 * value, and how that origin is written to an address and read back. Navigation is a stub that
 * knows only the page on top.
 */
import { afterEach, expect, test } from "vitest";
import { type NavigationManager, provideNavigationMgr } from "../../core/page/navigationMgr";
import { PostReferrerMgr } from "./PostReferrerMgr";

const showPage = (id?: string) =>
  provideNavigationMgr({ getPage: () => (id ? { id } : null) } as unknown as NavigationManager);

// The memory is a single shared object, so a referrer left by one test would reach the next.
afterEach(() => PostReferrerMgr.resetPostReferrer());

// The first row matches two places, and the wrapper wins because it is listed before the feed. The
// last row matches none, so the page's id is taken.
test.each([
  [
    "a feed within a widget",
    `<div class="news-feed-wrapper"><div class="news-feed"><a></a></div></div>`,
    "feedWidget",
  ],
  ["a feed", `<div class="news-feed"><a></a></div>`, "feed"],
  ["a comment", `<div class="comment"><a></a></div>`, "comments"],
  ["any other place of a page", `<a></a>`, "feed-post-page"],
])("a click in %s tells from where a post is opened", (_place, html, referrer) => {
  showPage("feed-post-page");
  document.body.innerHTML = html;
  PostReferrerMgr.derivePostReferrerFromEvent({ target: document.querySelector("a") });
  expect(PostReferrerMgr.postReferrer).toBe(referrer);
});

test("without a page, nothing is known", () => {
  showPage();
  PostReferrerMgr.setPostReferrer();
  expect(PostReferrerMgr.postReferrer).toBe("initial");
});

test("an address carries exactly the given origin and keeps its other parameters", () => {
  const url = "/content/news/article/1?embedMode=a&utm_campaign=spring&utm_medium=feed#end";
  // The old campaign goes because none is given. The medium is replaced where it stood, while the
  // new source is added at the end.
  expect(PostReferrerMgr.setReferrerToRelativeURL(url)).toBe(
    "/content/news/article/1?embedMode=a&utm_medium=unknown&utm_source=in-app#end",
  );
  expect(PostReferrerMgr.setReferrerToRelativeURL("/a", { utm_medium: "search", utm_term: "a b" })).toBe(
    "/a?utm_source=in-app&utm_medium=search&utm_term=a+b",
  );
});

test("the origin is read back from an address", () => {
  const read = (query: string) =>
    PostReferrerMgr.derivePostReferrerFromURLSearchParams(new URLSearchParams(query));
  expect(read("")).toEqual({ utm_source: "in-app", utm_medium: "unknown" });
  // An empty `utm_term` counts as not given and is left out.
  expect(read("utm_medium=push&utm_term=&utm_content=b")).toEqual({
    utm_source: "in-app",
    utm_medium: "push",
    utm_content: "b",
  });
});
