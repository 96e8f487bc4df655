/** Picture and name of who wrote a comment. What is hidden names nobody. */
import type { ReactNode } from "react";
import { Icon } from "../../ui-kit/icons/Icon";
import { UserAvatar } from "../../ui-kit/people/UserAvatar";
import type { CommentModel } from "./CommentModel";
import { CommentAuthorLink } from "./CommentAuthorLink";

const size = 54;

export interface CommentAuthorBlockProps {
  comment: CommentModel;
  isCovered: boolean;
}

/**
 * Covered comments get the neutral icon alone. A comment whose account is gone gets the same icon,
 * but keeps its heading with the name.
 */
export function CommentAuthorBlock({ comment, isCovered }: CommentAuthorBlockProps): ReactNode {
  const { author } = comment;
  const nobody = (
    <span className="comment-avatar nobody">
      <Icon name="person" />
    </span>
  );
  // Returns before the heading, so neither picture nor name is drawn until the reader opens the
  // comment.
  if (isCovered) return nobody;
  return (
    <>
      {author ? (
        <CommentAuthorLink comment={comment} classes="comment-avatar" isDecoration>
          <UserAvatar user={author} size={size} />
        </CommentAuthorLink>
      ) : (
        nobody
      )}
      <h4>
        <CommentAuthorLink comment={comment} classes="author bold" />
        {!comment.isPublished && <Icon name="notVisible" />}
      </h4>
    </>
  );
}
