/*
 * Renders the card into a real document and checks where a click opens the post and which classes
 * the card carries. Navigation is replaced by a fake goTo, so opening shows up as the path it
 * receives. Each test gets a new container and root, and rendering, clicking and unmounting run
 * inside act, so that React has finished before anything is checked.
 */
import { act } from "react";
import { createRoot, type Root } from "react-dom/client";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Post } from "../../../core/api/records";
import { type NavigationManager, provideNavigationMgr } from "../../../core/page/navigationMgr";
import { PostTeaserModel } from "../models/PostTeaserModel";
import { FeedPostCard } from "./FeedPostCard";

const goTo = vi.fn();
let root: Root;

beforeEach(() => {
  // Without this flag React warns that the environment does not support act.
  vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
  goTo.mockReset();
  provideNavigationMgr({ goTo, getPage: () => null } as unknown as NavigationManager);
  document.body.innerHTML = '<div class="news-feed"></div>';
  root = createRoot(document.body.firstElementChild as Element);
});

afterEach(() => act(() => root.unmount()));

/**
 * Fills a record with the least a card needs; fields override it. A second call in the same test
 * renders into the same root and so updates the card that is already there.
 */
function show(fields: Partial<Post>, isMinimal = false): Element {
  const record = { id: "1", entityType: "post", contentType: "articles", contents: {}, ...fields } as Post;
  const card = { post: new PostTeaserModel(record), idx: 0, isFirst: true, isLast: false, isMinimal };
  act(() =>
    root.render(
      <FeedPostCard {...card}>
        <p id="text">Text</p>
        <a id="link" href="#x">
          <b id="inLink">Link</b>
        </a>
        <button id="button">Button</button>
        <div className="grid-gallery" id="gallery" />
        <div className="news-feed-post-social-actions" id="bar" />
        <div className="news-feed-post-video" id="video" />
        <div className="prevent-clicks">
          <p id="prevented">Text</p>
        </div>
      </FeedPostCard>,
    ),
  );
  return document.querySelector("article") as Element;
}

// The link is clicked through the b element inside it, and "prevented" through a paragraph in its
// wrapper: it is the surroundings of the target that decide, not the target alone.
test.each([
  ["text", true],
  ["inLink", false],
  ["button", false],
  ["gallery", false],
  ["bar", false],
  ["video", false],
  ["prevented", false],
])("a click on its %s opens the post: %s", (id, opens) => {
  show({});
  act(() => document.getElementById(id)?.click());
  // Comparing the whole list of paths also catches a post that is opened twice.
  expect(goTo.mock.calls.map(([path]) => path as string)).toEqual(
    opens ? ["/content/news/article/1?utm_source=in-app&utm_medium=feed"] : [],
  );
});

test("its classes say what the post asks for; compact rows leave that out", () => {
  const fields = {
    likingAllowed: true,
    likingEnabled: true,
    highlightingAllowed: true,
    highlighted: true,
    acknowledgingAllowed: true,
    acknowledgingEnabled: true,
  };
  // "first" is there because show passes isFirst; isLast is false, so "last" must be missing.
  const common = "news-feed-post news-feed-post-type-articles clickable first";
  expect(show(fields).className).toBe(
    `${common} with-social-actions with-badge with-highlight-badge with-acknowledge-badge`,
  );
  // Same fields as before: only isMinimal makes the four classes disappear.
  expect(show(fields, true).className).toBe(`${common} minimal`);
});
