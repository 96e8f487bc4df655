/** A thread of comments that tenant scripts fill page by page. Each comment looks and works as below a post. */
import { type InfiniteData, skipToken, useQuery } from "@tanstack/react-query";
import type { ReactNode } from "react";
import {
  CommentContext,
  type CommentOffer,
  type CommentOptions,
} from "../../content/comments/CommentContext";
import { CommentItem } from "../../content/comments/CommentSection";
import { CommentComposeForm } from "../../content/comments/form/CommentComposeForm";
import type { HypermediaLink } from "../../core/api/HypermediaLinkStore";
import type { Comment, Id, ResultPage, Right } from "../../core/api/records";
import { CommentAction, CommentParentType } from "../../core/comments/commentActions";
import { changePages, storeComments } from "../../core/comments/commentRecords";
import { i18n } from "../../core/i18n/i18n";
import { NewsQueryKey } from "../../core/posts/newsQueryKeys";
import { PostsClient } from "../../core/posts/PostsClient";
import { razo } from "../../core/razo";
import { queryCache } from "../../core/state/queryCache";
import { flattenPages } from "../../core/state/recordQueries";
import "../../content/comments/comments.css";
import { startOfRead } from "../../core/state/RecordWrites";
import { FirstCommentButton } from "../../news/pages/post/FirstCommentButton";
import { LoadMoreButton } from "../../ui-kit/button/LoadMoreButton";
import { createElement } from "../../ui-kit/dom/createElement";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { toErrorRecord } from "../../ui-kit/errors/errorText";
import { AppProviders } from "../../ui-kit/page/AppProviders";
import { SectionSpinner } from "../../ui-kit/spinner/LoaderSpinner";

/** `true` offers it, as does a function, which is called with the parent's id whenever a reader has done it. */
type ShownAction = boolean | ((parentID?: Id, info?: { stateBeforeDelete: string }) => unknown);

export interface CommentsRendererOptions {
  parent?: Element;
  /** The thread holds the replies to a comment, not the comments on a post. */
  isReplyThread?: boolean;
  /** Each comment names its post. */
  showParentPost?: boolean;
  showAuthorLinks?: boolean;
  showHeadline?: string;
  showBlankSlate?: string;
  /** Loads the next page. With `true` the replies to a comment are loaded here. */
  showLoadMoreButton?: boolean | ((button?: Element | null) => unknown);
  /** A function is called with the parent's id after each new comment. */
  showComposeForm?: boolean | ((parentID: Id) => unknown);
  /** Takes the place of all the defaults: everything but answering. */
  showActions?: Partial<Record<CommentOffer | "reply" | "retranslate", ShownAction>>;
  /** "ASC": the oldest first. */
  sort?: string;
  parentID?: Id;
  /** Path of the page that shows the thread. The people who like a comment are found below it. */
  pageLink?: string;
  /** What the reader may do below the parent. */
  rights?: Right[];
  accessorLink?: HypermediaLink | null;
  /** Whoever keeps the elements with live components is given the thread's. */
  registerComponentRoot?: (element: Element) => unknown;
}

const offers: CommentOffer[] = ["translate", "like", "edit", "unpublish", "publish", "delete"];

type CommentPage = ResultPage<Comment>;
type Thread = InfiniteData<CommentPage>;

const client = new PostsClient();
let count = 0;

export class CommentsRenderer {
  widget: HTMLElement | null = null;
  isDisposed = false;
  /** Comments that are deleted elsewhere leave this list, too. */
  readonly #listKey = [NewsQueryKey.USER_COMMENTS_LIST, { renderer: ++count }];
  #isLoading = false;
  #hidesForm = false;
  /** A page without comments has come. */
  #isBlank = false;
  readonly #componentRoots = new Set<Element>();

  constructor(readonly options: CommentsRendererOptions = {}) {}

  get commentsList(): Element | null {
    return this.widget?.querySelector(".comments-list") ?? null;
  }

  get isEmpty(): boolean {
    return this.getOffset() === 0;
  }

  get #sort() {
    return this.options.sort === "ASC" ? "asc" : "desc";
  }

  getWidget(): HTMLElement | null {
    return this.widget;
  }

  get #pages(): CommentPage[] {
    return queryCache.getQueryData<Thread>(this.#listKey)?.pages ?? [];
  }

  set #pages(pages: CommentPage[]) {
    queryCache.setQueryData<Thread>(this.#listKey, { pages, pageParams: pages.map(() => null) });
  }

  get total(): number | undefined {
    return this.#pages.at(-1)?.total;
  }

  getOffset(): number {
    return flattenPages(this.#pages)?.length ?? 0;
  }

  hasMore(): boolean {
    return (this.total ?? 0) > this.getOffset();
  }

  setParentID(id?: Id): void {
    this.options.parentID = id;
  }

  setPageLink(path?: string): void {
    this.options.pageLink = path;
  }

  setRights(rights?: Right[]): void {
    this.options.rights = rights;
  }

  setAccessorHypermedia(link?: HypermediaLink | null): void {
    this.options.accessorLink = link;
  }

  prepare(): void {
    if (!this.options.parent) return;
    // Takes what is written before the first page comes.
    this.#pages = [{ data: [], total: 0 }];
    this.widget = createElement("div", `comments-section sort-${this.#sort}`);
    this.widget.tabIndex = -1;
    this.options.parent.append(this.widget);
    this.options.registerComponentRoot?.(this.widget);
    this.#draw();
  }

  render(page?: CommentPage): void {
    if (page?.data?.length) {
      storeComments(page, startOfRead());
      this.#pages = [...this.#pages, page];
    } else this.#isBlank = true;
    this.#draw();
  }

  /** Adds comments, from `index` on, at the end or the start of the list. `replace`: also takes what they say now. */
  renderComment(comments: Comment[], index = 0, putFirst = false, replace = false): void {
    const shown = new Set(flattenPages(this.#pages)?.map(({ id }) => id));
    const given = comments.slice(index).filter(({ id }) => id && (replace || !shown.has(id)));
    storeComments({ data: given }, startOfRead());
    const added = given.filter(({ id }) => !shown.has(id));
    // Pages hold the newest comment first, whatever the list begins with.
    const isOlder = putFirst === (this.#sort === "asc");
    const place = isOlder ? this.#pages.length - 1 : 0;
    const add = (held: Comment[]) => (isOlder ? [...held, ...added] : [...added.toReversed(), ...held]);
    const change = (held: Comment[], position: number) => (position === place ? add(held) : held);
    queryCache.setQueryData(this.#listKey, changePages(change));
  }

  #add = (comment: Comment): void => {
    const { showComposeForm, parentID } = this.options;
    this.renderComment([comment], 0, this.#sort === "desc");
    callOutside(showComposeForm, parentID);
  };

  #tell = (action: string, { published }: Comment): void => {
    const { showActions = {}, parentID } = this.options;
    const info = { stateBeforeDelete: published ? "published" : "unpublished" };
    callOutside(
      Reflect.get(showActions, action),
      parentID,
      action === CommentAction.Delete ? info : undefined,
    );
  };

  showLoading(): void {
    this.#isLoading = true;
    this.#draw();
  }

  hideLoading(): void {
    this.#isLoading = false;
    this.#draw();
  }

  async #loadMore(): Promise<void> {
    const { showLoadMoreButton: loadMore, isReplyThread, parentID } = this.options;
    if (typeof loadMore === "function") return void loadMore(this.widget?.querySelector(".load-more"));
    if (!isReplyThread || !parentID) return;
    const { widget } = this;
    this.showLoading();
    const replies = await client
      .getCommentReplies(parentID, { limit: 5, offset: this.getOffset() })
      .catch((error: unknown) => this.onError(error));
    // It may show another comment's replies by now.
    if (this.widget !== widget) return;
    this.hideLoading();
    if (replies) this.render(replies);
  }

  onError(error?: unknown): void {
    if (toErrorRecord(error).type === "req-abort-by-user") return;
    defaultOnError(i18n.get("rendering.comments.error"));
  }

  getComposeTextarea(): HTMLTextAreaElement | null {
    return this.widget?.querySelector<HTMLTextAreaElement>(":scope > form textarea") ?? null;
  }

  showComposeForm(focus = false): void {
    this.#hidesForm = false;
    this.#draw();
    if (focus) this.getComposeTextarea()?.focus();
  }

  /** A button invites to write the first comment. */
  hideComposeFormBehindBeTheFirst(): void {
    this.#hidesForm = true;
    this.#draw();
  }

  /** What scripts have rendered into an element ends with the thread. */
  registerComponentRoot(element: Element): void {
    this.#componentRoots.add(element);
  }

  unmountComponentRoots(): void {
    for (const element of this.#componentRoots) unmountSafely(element);
    this.#componentRoots.clear();
    unmountSafely(this.widget);
  }

  /** The next parent's comments can be shown after another `prepare`. */
  empty(): void {
    this.unmountComponentRoots();
    this.widget?.remove();
    this.widget = null;
    this.#isLoading = this.#hidesForm = this.#isBlank = false;
    queryCache.removeQueries({ queryKey: this.#listKey, exact: true });
  }

  dispose(): void {
    this.isDisposed = true;
    this.empty();
  }

  #draw(): void {
    if (this.widget) renderInto(this.widget, <AppProviders>{this.#renderThread()}</AppProviders>);
  }

  #renderThread(): ReactNode {
    const { showHeadline, showLoadMoreButton, showActions, pageLink } = this.options;
    const isAscending = this.#sort === "asc";
    const kind = this.options.isReplyThread ? "replies." : "";
    const label = i18n.get(`rendering.comments.${kind}load-${isAscending ? "older" : "more"}`);
    const more = showLoadMoreButton && this.hasMore() && !this.#isLoading && (
      <LoadMoreButton label={label} onClick={() => this.#loadMore()} />
    );
    const options: CommentOptions = {
      linkProfiles: this.options.showAuthorLinks ?? false,
      showPostLinks: this.options.showParentPost ?? false,
      withReplyAction: Boolean(showActions?.reply),
      offers: showActions && offers.filter((name) => showActions[name]),
      onAction: this.#tell,
      // Other pages, such as profiles, have no lists of people below them.
      pageLink: pageLink?.startsWith("/content/news/") ? pageLink : undefined,
      isClassic: true,
      sort: "asc",
    };
    return (
      <CommentContext value={options}>
        {showHeadline && <h2>{showHeadline}</h2>}
        {isAscending && more}
        {isAscending && this.#isLoading && <SectionSpinner />}
        <CommentList
          listKey={this.#listKey}
          isAscending={isAscending}
          blankSlate={this.#isBlank ? this.options.showBlankSlate : undefined}
        />
        {!isAscending && this.#isLoading && <SectionSpinner />}
        {!isAscending && more}
        {this.#renderForm()}
      </CommentContext>
    );
  }

  #renderForm(): ReactNode {
    const { showComposeForm, parentID, rights, isReplyThread, accessorLink } = this.options;
    if (!showComposeForm || !parentID || !rights?.includes("CREATE")) return null;
    if (this.#hidesForm) return <FirstCommentButton onPress={() => this.showComposeForm(true)} />;
    const kind = isReplyThread ? "replies." : "";
    return (
      <CommentComposeForm
        parentType={isReplyThread ? CommentParentType.Comment : CommentParentType.Post}
        parentId={parentID}
        placeholder={i18n.get(`rendering.comments.${kind}compose.placeholder`)}
        accessorLink={accessorLink}
        onSent={this.#add}
      />
    );
  }
}

interface CommentListProps {
  listKey: readonly unknown[];
  isAscending: boolean;
  blankSlate?: string;
}

function CommentList({ listKey, isAscending, blankSlate }: CommentListProps): ReactNode {
  const { data: thread } = useQuery<Thread>({ queryKey: listKey, queryFn: skipToken });
  const ids = [...new Set(flattenPages(thread?.pages)?.map(({ id }) => id))];
  if (ids.length === 0) return blankSlate && <div className="blank-slate">{blankSlate}</div>;
  return (
    <ul className="comments-list">
      {(isAscending ? ids.toReversed() : ids).map((id) => (
        <li key={id}>
          <CommentItem commentId={id} />
        </li>
      ))}
    </ul>
  );
}

/** What a script does then cannot undo what the reader has done. */
function callOutside(hook: unknown, ...values: unknown[]): void {
  if (typeof hook !== "function") return;
  try {
    hook(...values);
  } catch (error) {
    reportError(error);
  }
}

razo.setModule("yq.ui.rendering.CommentsRenderer", CommentsRenderer);
