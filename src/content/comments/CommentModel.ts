/**
 * A comment as views read it, and everything the reader may do with it. Permissions follow the links that the
 * server sends with the comment; editing and replying follow its lists of rights.
 */
import { HypermediaLinkStore } from "../../core/api/HypermediaLinkStore";
import type { Comment, Images, Post, Right, UserRecord } from "../../core/api/records";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { authMgr } from "../../core/session/authMgr";
import { formatDate } from "../../ui-kit/date/formatDate";
import { getAuthorName } from "../../ui-kit/people/authorName";
import { changeHtml } from "../../ui-kit/html/inertDocument";
import { type SafeHtml, sanitize, sanitizeLinkElAttributes } from "../../ui-kit/html/sanitize";
import { parseURLs } from "../../ui-kit/text/parseURLs";
import { leaveInlineBlocks } from "../blocks/leaveInlineBlocks";
import { PostReferrer } from "../../navigation/referrer/PostReferrer";
import { CommentAction, CommentParentType, CommentStatus } from "../../core/comments/commentActions";

/** An empty paragraph would have no height. */
const blank = "&nbsp;" as SafeHtml;

export class CommentModel {
  constructor(readonly raw: Comment) {}

  get id(): string {
    return this.raw.id;
  }

  get parentId(): string {
    return this.raw.parentID;
  }

  get postId(): string {
    return this.raw.rootID;
  }

  /** The lists of what somebody has written bring the posts along. */
  get broughtPost(): Post | undefined {
    const { parent } = this.raw;
    const post = parent && "parent" in parent ? parent.parent : parent;
    return post && "contents" in post ? post : undefined;
  }

  get author(): UserRecord | undefined {
    return this.raw.author;
  }

  get authorId(): string {
    return this.raw.authorID;
  }

  /** Plain text. */
  get authorName(): string {
    return getAuthorName(this.raw);
  }

  get isOwnComment(): boolean {
    return this.authorId === authMgr.getUserId();
  }

  get isReply(): boolean {
    return this.raw.parentType === CommentParentType.Comment;
  }

  get isRootComment(): boolean {
    return this.raw.parentType === CommentParentType.Post;
  }

  get hasContent(): boolean {
    return Boolean(this.image || this.raw.text);
  }

  /** With mentions, the stored text is markup with links; without, people's addresses become links. */
  get content(): SafeHtml {
    const { text } = this.raw;
    if (FlagMgr.has(FeatureFlag.MENTIONS_POC)) {
      return changeHtml(sanitize(text, "formatOnly") || blank, (root) => {
        root.querySelectorAll("a").forEach(sanitizeLinkElAttributes);
        leaveInlineBlocks(root);
        // The app's own class names could lay a comment over the whole screen.
        root.querySelectorAll("[class], [id]").forEach((element) => {
          element.removeAttribute("class");
          element.removeAttribute("id");
        });
      });
    }
    return sanitize(parseURLs(sanitize(text, "flat")), "formatOnly") || blank;
  }

  get image(): Images | undefined {
    return this.raw.image ?? undefined;
  }

  get creationDate(): string | undefined {
    const { created } = this.raw;
    return created ? formatDate(created, { relative: true, shortMonth: App.isMobile }) : undefined;
  }

  // Replies

  get replyCount(): number {
    return this.raw.comments?.total ?? 0;
  }

  get hasReplies(): boolean {
    return this.replyCount > 0;
  }

  get replyRights(): Right[] | undefined {
    return this.raw.comments?.rights;
  }

  /** Replies are not answered again. */
  get allowsReplies(): boolean {
    return this.isRootComment && (this.replyRights?.includes("CREATE") ?? false);
  }

  // Likes

  /** The server leaves the likes out where a comment cannot be liked. */
  get allowsLikes(): boolean {
    return Boolean(this.raw.likes);
  }

  get isLiked(): boolean {
    return this.raw.likes?.isLiked === true;
  }

  get likeCount(): number {
    return this.raw.likes?.total ?? 0;
  }

  /** The page with the people who like the comment. */
  get likesLink(): string {
    return `/content/news/article/${this.postId}/comments/${this.id}/likes?utm_medium=${PostReferrer.COMMENTS}`;
  }

  // State

  get status(): CommentStatus | undefined {
    return this.raw.status;
  }

  get isPublished(): boolean {
    return this.raw.published === true;
  }

  get isHiddenForModeration(): boolean {
    return this.status === CommentStatus.HiddenForModeration;
  }

  get isRemoved(): boolean {
    return this.status === CommentStatus.Removed;
  }

  get isRemovedByAuthor(): boolean {
    return this.status === CommentStatus.RemovedByAuthor;
  }

  /** Readers see a note in its place. */
  get isWithheld(): boolean {
    return this.isHiddenForModeration || this.isRemoved || this.isRemovedByAuthor;
  }

  get isApproved(): boolean {
    return this.status === CommentStatus.Approved;
  }

  // Permissions

  get allowsEditing(): boolean {
    return this.isOwnComment && (this.raw.rights?.includes("MODIFY") ?? false);
  }

  get allowsTranslation(): boolean {
    return this.#allows("translate");
  }

  /** The text is shown translated, and the original can be brought back. */
  get allowsRetranslation(): boolean {
    return this.#allows("retranslate");
  }

  get allowsPublishing(): boolean {
    return this.#allows(CommentAction.Publish);
  }

  get allowsUnpublishing(): boolean {
    return this.#allows(CommentAction.Unpublish);
  }

  get allowsDeletion(): boolean {
    return this.#allows(CommentAction.Delete);
  }

  get allowsRemoving(): boolean {
    return this.#allows(CommentAction.Remove);
  }

  get allowsAuthorRemoving(): boolean {
    return this.#allows(CommentAction.RemoveByAuthor);
  }

  get allowsDeleteRemovedByAuthor(): boolean {
    return this.#allows(CommentAction.DeleteRemovedByAuthor);
  }

  get allowsHideForModeration(): boolean {
    return this.#allows(CommentAction.HideForModeration);
  }

  get allowsApprove(): boolean {
    return this.#allows(CommentAction.Approve);
  }

  #allows(action: string): boolean {
    return HypermediaLinkStore.hasAction(this.raw, action);
  }
}
