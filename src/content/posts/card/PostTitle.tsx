/** The title of a card, which leads to the post. */
import { type ReactNode, useContext } from "react";
import type { PostTeaserModel } from "../models/PostTeaserModel";
import { PostLink } from "../PostLink";
import { CardTitleId } from "./CardTitleId";

export interface PostTitleProps {
  post: PostTeaserModel;
  heading?: "h2" | "h3";
}

export function PostTitle({ post, heading: Heading = "h2" }: PostTitleProps): ReactNode {
  const id = useContext(CardTitleId);
  if (!post.title) return null;
  return (
    <Heading id={id} className="news-feed-post-title">
      <PostLink post={post}>{post.title}</PostLink>
    </Heading>
  );
}
