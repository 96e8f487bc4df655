/** The picture of who wrote a post. Where the channel hides its authors, it hides their pictures, too. */
import type { ReactNode } from "react";
import { UserAvatar } from "../../ui-kit/people/UserAvatar";
import type { PostModel } from "../models/PostModel";
import { PostAuthorLink } from "./PostAuthorLink";

export function PostAuthorPicture({ post }: { post: PostModel }): ReactNode {
  const { author, source, authorName } = post;
  if (!authorName || !(author ?? source)) return null;
  return (
    <div className="news-feed-post-author">
      <PostAuthorLink post={post} title={authorName} isDecoration>
        <UserAvatar user={author ?? { firstName: authorName }} size={40} />
      </PostAuthorLink>
    </div>
  );
}
