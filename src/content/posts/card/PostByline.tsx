/** Who wrote a post, with picture, and below when and where. */
import { type ReactNode, useContext } from "react";
import type { PostModel } from "../models/PostModel";
import { CardTitleId } from "./CardTitleId";
import { PostAuthorLink } from "./PostAuthorLink";
import { PostAuthorPicture } from "./PostAuthorPicture";
import { PostMeta } from "./PostMeta";

export interface PostBylineProps {
  post: PostModel;
  /** Where the card has no title. */
  namesCard?: boolean;
}

export function PostByline({ post, namesCard }: PostBylineProps): ReactNode {
  // Undefined outside a card, and then no id is set. Inside one, namesCard may be given only where
  // no title takes this id, or it would stand twice in the document.
  const titleId = useContext(CardTitleId);
  // Time and place are shown even when the post names no author.
  return (
    <div className="news-feed-post-byline" id={namesCard ? titleId : undefined}>
      <PostAuthorPicture post={post} />
      <div>
        {post.authorName && (
          <p className="news-feed-post-headline">
            <PostAuthorLink post={post}>{post.authorName}</PostAuthorLink>
          </p>
        )}
        <PostMeta post={post} />
      </div>
    </div>
  );
}
