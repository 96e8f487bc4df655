/*
 * Renders the bar below a post and checks which buttons appear, how counts are worded and what a
 * like does before and after the server answers. `show` writes a post to the store and renders
 * `StoredPost`, which reads it back, so a press that changes the store redraws the bar too. The
 * root is new for each test, but the store is shared and the post keeps the id "1". Each test
 * therefore dispatches the fields it depends on.
 */
import { act } from "react";
import { Provider } from "react-redux";
import { createRoot, type Root } from "react-dom/client";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { testServer } from "../../../core/api/testServer";
import type { Post } from "../../../core/api/records";
import { App } from "../../../core/config/App";
import { i18n } from "../../../core/i18n/i18n";
import type { Language } from "../../../core/i18n/languages";
import { selectPost, updatePost } from "../../../core/posts/postSlice";
import { store, useStore } from "../../../core/state/store";
import { PostModel } from "../models/PostModel";
import { SocialActions } from "./SocialActions";

const base = {
  id: "1",
  entityType: "post",
  contentType: "articles",
  contents: { en_US: { title: "A &amp; B" } },
} as unknown as Post;
const liking = { likingAllowed: true, likingEnabled: true, likes: { total: 1, isLiked: false } };
const commenting = { commentingAllowed: true, commentingEnabled: true };
const sharing = { sharingAllowed: true, sharingEnabled: true };
const links = { create_bookmark: { href: "https://server.example/x" } };

let root: Root;
/**
 * `Count` puts a no-break space between number and word. It becomes a plain blank here, so that
 * expected texts can be typed normally. Only the first one is replaced.
 */
const text = (selector: string) => document.querySelector(selector)?.textContent?.replace("\u00a0", " ");

beforeEach(() => {
  // React warns about `act` unless this global is set.
  vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
  document.body.innerHTML = "<div></div>";
  root = createRoot(document.body.firstElementChild as Element);
});

afterEach(() => {
  vi.restoreAllMocks();
  act(() => root.unmount());
  // The last row of the button table sets this to true. Left so, the bars of later tests would
  // have neither like button nor counts.
  App.isPublic = false;
});

function StoredPost({ isDetail }: { isDetail?: boolean }) {
  const post = useStore((state) => selectPost(state, "1")) as Post;
  return <SocialActions post={new PostModel(post)} isDetail={isDetail} />;
}

/**
 * The post must be in the store before the first render, because `StoredPost` takes for granted
 * that it finds one. `fields` win over `base`.
 */
function show(fields: Partial<Post>, isDetail?: boolean): void {
  store.dispatch(updatePost({ ...base, ...fields }));
  act(() =>
    root.render(
      <Provider store={store}>
        <StoredPost isDetail={isDetail} />
      </Provider>,
    ),
  );
}

// The expected names stand in the order of the buttons on screen. The same fields give three
// results: no bookmark in a feed, all four on the post's own page, and only sharing in public.
test.each([
  ["nothing", {}, false, false, []],
  ["comments", commenting, false, false, ["comment"]],
  ["all", { ...liking, ...commenting, ...sharing, links }, false, false, ["like", "share", "comment"]],
  [
    "all",
    { ...liking, ...commenting, ...sharing, links },
    true,
    false,
    ["like", "bookmark", "share", "comment"],
  ],
  ["all", { ...liking, ...commenting, ...sharing, links }, true, true, ["share"]],
] as const)("allowed: %s, %j; detail: %s, public: %s", (_name, fields, isDetail, isPublic, expected) => {
  App.isPublic = isPublic;
  show(fields as Partial<Post>, isDetail);
  // "social-button light no-styles action-like" splits at "action-" into two parts, the second
  // being "like".
  const buttons = Array.from(
    document.querySelectorAll("button"),
    ({ className }) => className.split("action-")[1],
  );
  expect(buttons).toEqual(expected);
  expect(document.querySelector("footer") !== null).toBe(expected.length > 0);
  // This holds because each row that has buttons also has likes or comments. A row with sharing
  // alone would show a footer without counts and need another expectation.
  expect(document.querySelector(".news-feed-post-social-counts") !== null).toBe(
    !isPublic && expected.length > 0,
  );
});

// The numbers hit different plural forms: French uses the singular for 0, Romanian adds "de" at
// 25, Russian has three forms for 21, 22 and 25, and Latvian has one for 0.
test.each([
  ["fr_FR", 0, "0 commentaire"],
  ["ro_RO", 2, "2 comentarii"],
  ["ro_RO", 25, "25 de comentarii"],
  ["ru_RU", 21, "21 комментарий"],
  ["ru_RU", 22, "22 комментария"],
  ["ru_RU", 25, "25 комментариев"],
  ["lv_LV", 0, "0 komentāru"],
])("in %s, %i comments are %o", async (locale, total, expected) => {
  const { default: texts } = await import(`../../../languages/${locale}.json`);
  vi.spyOn(i18n, "getClientLanguage").mockReturnValue({ locale } as Language);
  // A missing key answers the third argument, or the key itself if there is none.
  vi.spyOn(i18n, "get").mockImplementation(
    (key: string, _values: unknown, other = key) => texts[key] ?? other,
  );
  show({ ...commenting, comments: { total } } as Partial<Post>);
  expect(text(".comments")).toBe(expected);
});

test("a like shows at once, then what the server counts; one press sends one request", async () => {
  const server = testServer([{ body: { isLiked: true, total: 5 } }]);
  show(liking);
  const button = document.querySelector("button");
  act(() => button?.click());
  // The first `act` has already redrawn the button as loading, so `SocialButton` drops this press.
  // The single target at the end proves it.
  act(() => button?.click());
  // The stored total of 1 plus the reader's own like. The later 5 can only come from the server's
  // answer.
  expect(text(".likes")).toMatch(/^2/);
  expect(button?.getAttribute("aria-checked")).toBe("true");
  await act(() => vi.waitFor(() => expect(text(".likes")).toMatch(/^5/)));
  expect(server.targets()).toEqual(["POST /api/posts/1/likes"]);
});

test("a like that fails is taken back, and the reader is told", async () => {
  testServer([{ status: 500, body: { type: "x" } }]);
  show(liking);
  act(() => document.querySelector("button")?.click());
  expect(text(".likes")).toMatch(/^2/);
  // The count goes from 1 to 2 and back to 1 once the failure has arrived, hence the wait.
  await act(() => vi.waitFor(() => expect(text(".likes")).toMatch(/^1/)));
  expect(document.querySelector("button")?.getAttribute("aria-checked")).toBe("false");
  expect(document.querySelector(".growl")).not.toBeNull();
});
