/** The picture of who wrote a post. Where the channel hides its authors, it hides their pictures, too. */
import type { ReactNode } from "react";
import { UserAvatar } from "../../../ui-kit/people/UserAvatar";
import type { PostModel } from "../models/PostModel";
import { PostAuthorLink } from "./PostAuthorLink";

export function PostAuthorPicture({ post }: { post: PostModel }): ReactNode {
  const { author, source, authorName, isDemoContent } = post;
  if (!authorName || !(author ?? source)) return null;
  const demoId = isDemoContent ? "demo" : undefined;
  const picture = <UserAvatar user={author ?? { id: demoId, firstName: authorName }} size={40} />;
  return (
    <div className="news-feed-post-author">
      {isDemoContent ? (
        <span className="feed-post-author-dummy">{picture}</span>
      ) : (
        <PostAuthorLink post={post} title={authorName} isDecoration>
          {picture}
        </PostAuthorLink>
      )}
    </div>
  );
}
