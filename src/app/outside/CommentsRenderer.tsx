/**
 * A thread of comments that tenant scripts fill page by page. Each comment looks and works as below a post; what
 * readers may do with it follows their rights.
 */
import { type InfiniteData, skipToken, useQuery } from "@tanstack/react-query";
import type { ReactNode } from "react";
import type { HypermediaLink } from "../../core/api/HypermediaLinkStore";
import type { Comment, Id, ResultPage, Right } from "../../core/api/records";
import { CommentParentType } from "../../core/comments/commentActions";
import { changePages, storeComments } from "../../core/comments/commentRecords";
import { i18n } from "../../core/i18n/i18n";
import { NewsQueryKey } from "../../core/posts/newsQueryKeys";
import { PostsClient } from "../../core/posts/PostsClient";
import { razo } from "../../core/razo";
import { queryCache } from "../../core/state/queryCache";
import { flattenPages } from "../../core/state/recordQueries";
import { startOfRead } from "../../core/state/RecordWrites";
import { CommentContext, commentContextDefaults } from "../../content/comments/CommentContext";
import { CommentItem } from "../../content/comments/CommentSection";
import "../../content/comments/comments.css";
import { CommentComposeForm } from "../../content/comments/form/CommentComposeForm";
import { FirstCommentButton } from "../../news/pages/post/FirstCommentButton";
import { LoadMoreButton } from "../../ui-kit/button/LoadMoreButton";
import { createElement } from "../../ui-kit/dom/createElement";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { toErrorRecord } from "../../ui-kit/errors/errorText";
import { AppProviders } from "../../ui-kit/page/AppProviders";
import { SectionSpinner } from "../../ui-kit/spinner/LoaderSpinner";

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
  showActions?: { reply?: boolean };
  /** "ASC": the oldest first. */
  sort?: string;
  parentID?: Id;
  /** What the reader may do below the parent. */
  rights?: Right[];
  accessorLink?: HypermediaLink | null;
}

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
    this.#draw();
  }

  render(page?: CommentPage): void {
    if (page?.data?.length) {
      storeComments(page, startOfRead());
      this.#pages = [...this.#pages, page];
    }
    this.#draw();
  }

  #add = (comment: Comment): void => {
    const { showComposeForm, parentID = "" } = this.options;
    const add = (comments: Comment[], index: number) => (index === 0 ? [comment, ...comments] : comments);
    queryCache.setQueryData(this.#listKey, changePages(add));
    if (typeof showComposeForm === "function") showComposeForm(parentID);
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
    this.#isLoading = false;
    this.render(replies ?? undefined);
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

  /** The next parent's comments can be shown after another `prepare`. */
  empty(): void {
    unmountSafely(this.widget);
    this.widget?.remove();
    this.widget = null;
    this.#isLoading = this.#hidesForm = false;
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
    const { showHeadline, showLoadMoreButton, showActions = {} } = this.options;
    const isAscending = this.#sort === "asc";
    const kind = this.options.isReplyThread ? "replies." : "";
    const label = i18n.get(`rendering.comments.${kind}load-${isAscending ? "older" : "more"}`);
    const more = showLoadMoreButton && this.hasMore() && !this.#isLoading && (
      <LoadMoreButton label={label} onClick={() => this.#loadMore()} />
    );
    const options = {
      ...commentContextDefaults,
      linkProfiles: this.options.showAuthorLinks ?? false,
      showPostLinks: this.options.showParentPost ?? false,
      withReplyAction: showActions.reply ?? false,
      sort: this.#sort,
    } as const;
    return (
      <CommentContext value={options}>
        {showHeadline && <h2>{showHeadline}</h2>}
        {isAscending && more}
        {isAscending && this.#isLoading && <SectionSpinner />}
        <CommentList
          listKey={this.#listKey}
          isAscending={isAscending}
          blankSlate={this.options.showBlankSlate}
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

razo.setModule("yq.ui.rendering.CommentsRenderer", CommentsRenderer);
