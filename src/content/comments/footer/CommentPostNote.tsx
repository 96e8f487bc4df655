/** Names the post that a comment belongs to and, for a reply, whom it answers. */
import { useTranslate } from "../../../core/adapters/i18n";
import type { ReactNode } from "react";
import type { Comment } from "../../../core/api/records";
import { useNewsPost } from "../../../core/posts/postQueries";
import { Icon } from "../../../ui-kit/icons/Icon";
import { cutText } from "../../posts/models/cutText";
import { CommentModel } from "../CommentModel";
import { PostModel } from "../../posts/models/PostModel";
import { PostLink } from "../../posts/PostLink";
import { CommentAuthorLink } from "../CommentAuthorLink";

export function CommentPostNote({ comment }: { comment: CommentModel }): ReactNode {
  const brought = comment.broughtPost;
  // Hooks must run on every render, so the query is called even when the post was brought along;
  // it then gets no id, and data falls back on that post.
  const { data = brought } = useNewsPost(brought ? undefined : comment.postId);
  if (!data) return null;
  const post = new PostModel(data);
  // Updates have no title.
  const name = post.title || post.shareContent() || post.shareSubject;
  // Line breaks and runs of spaces become one space before the cut, so they use up none of the 60.
  const title = cutText(name.trim().replace(/\s+/g, " "), 60);
  return (
    <span className="parent-post">
      {comment.isReply && <ReplyNote comment={comment} />}
      <Icon name="article" />
      {"\u00a0"}
      <PostLink post={post} title={title}>
        {title}
      </PostLink>
    </span>
  );
}

function ReplyNote({ comment }: { comment: CommentModel }): ReactNode {
  const t = useTranslate();
  // The type also allows a post here; the caller renders this note only for replies.
  const answered = comment.raw.parent as Comment | undefined;
  if (!answered?.authorID) return null;
  // The placeholder is filled with itself to find where the name goes, since a link cannot stand
  // inside a translated string. "To {0}:" gives "To " and ":"; a text without the placeholder
  // leaves the second part empty.
  const [before, after = ""] = t("rendering.comments.reply-note", "{0}").split("{0}");
  return (
    <>
      <Icon name="discussion" />
      {`\u00a0${before}`}
      <CommentAuthorLink
        comment={new CommentModel(answered)}
        forceLink={answered.authorID !== comment.authorId}
      />
      {`${after}\u00a0`}
    </>
  );
}
