/*
 * Renders the section with a made-up query result and reads from the page which parts stand there
 * and in what order. Comments arrive by two ways: the pages give the section its ids, while each
 * item looks up its record by id, so the helper fills the query cache as well as the pages.
 */
import "../../ui-kit/html/testDocument";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Comment, Post } from "../../core/api/records";
import { authMgr } from "../../core/session/authMgr";
import { singleCommentKey, singlePostKey } from "../../core/posts/newsQueryKeys";
import { queryCache } from "../../core/state/queryCache";
import { yq } from "../../core/yq";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { AppProviders } from "../../ui-kit/page/AppProviders";
import { CommentSection, type CommentSectionProps } from "./CommentSection";

const host = document.createElement("div");
const refetch = vi.fn(() => Promise.resolve());
const post = { id: "p", comments: { total: 4, rights: ["CREATE"] } } as Post;

/**
 * The text repeats the id, so the expected lists can name comments by it. Without a count of
 * replies, no nested section adds further forms or texts.
 */
const comment = (id: string, fields: object = {}) =>
  ({
    id,
    parentID: "p",
    parentType: "post",
    rootID: "p",
    authorID: "a",
    text: id,
    published: true,
    ...fields,
  }) as Comment;

beforeEach(() => {
  yq._test = true;
  document.body.replaceChildren(host);
  vi.spyOn(authMgr, "getUserId").mockReturnValue("me");
  // The cache outlives a test; records left in it could show up in the next one.
  queryCache.clear();
  queryCache.setQueryData(singlePostKey("p"), post);
});

afterEach(() => unmountSafely(host));

/** Shows pages of comments and answers what stands on the screen, from top to bottom. */
function show(pages: Comment[][] | undefined, query: object = {}, props: Partial<CommentSectionProps> = {}) {
  for (const record of pages?.flat() ?? []) queryCache.setQueryData(singleCommentKey(record.id), record);
  // Fields of the query replace the defaults before them. Undefined pages stand for a list that
  // has never arrived, which differs from an empty page.
  const data = { data: pages?.map((page) => ({ data: page })), canFetchMore: false, refetch, ...query };
  renderInto(
    host,
    <AppProviders>
      <CommentSection
        data={data as unknown as CommentSectionProps["data"]}
        parentId="p"
        parentType="post"
        sort="asc"
        allowEmpty
        {...props}
      />
    </AppProviders>,
  );
  // Matches come in document order, whatever the order of the selectors, so the answer shows the
  // layout.
  const parts = host.querySelectorAll(".load-more, .with-error, .comment-content, form");
  return [...parts].map((part) => (part.tagName === "P" ? part.textContent : part.tagName));
}

test("the newest comment stands beside the form", () => {
  const pages = [[comment("4"), comment("3")], [comment("2")]];
  const more = { canFetchMore: true };
  expect(show(pages, more)).toEqual(["BUTTON", "2", "3", "4", "FORM"]);
  expect(show(pages, more, { sort: "desc" })).toEqual(["FORM", "4", "3", "2", "BUTTON"]);
});

test("a failed request takes nothing away that was there", () => {
  expect(show([[comment("1")]], { isError: true })).toEqual(["1", "FORM"]);
  expect(show([[]], { isError: true })).toEqual(["FORM"]);
  // Whoever has begun to write goes on.
  expect(show(undefined, { isError: true })).toEqual(["DIV", "FORM"]);
});

// With "asc" the list is turned round: the second comment, which has no author, comes first.
test("only those who still have an account have a profile", () => {
  const author = { id: "a", firstName: "Ada", lastName: "Lovelace" };
  show([[comment("1", { author }), comment("2")]]);
  const names = [...host.querySelectorAll("h4 .author")].map((name) => [name.tagName, name.textContent]);
  expect(names).toEqual([
    ["SPAN", "user.deleted"],
    ["A", "Ada Lovelace"],
  ]);
});
