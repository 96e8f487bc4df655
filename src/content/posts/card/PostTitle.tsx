/** The title of a card, which leads to the post. */
import { type ReactNode, useContext } from "react";
import type { PostTeaserModel } from "../models/PostTeaserModel";
import { PostLink } from "../PostLink";
import { CardTitleId } from "./CardTitleId";

export interface PostTitleProps {
  post: PostTeaserModel;
  heading?: "h2" | "h3";
  /** Takes the place of the post's own title, which not all have. */
  text?: string;
}

export function PostTitle({ post, heading: Heading = "h2", text = post.title }: PostTitleProps): ReactNode {
  const id = useContext(CardTitleId);
  if (!text) return null;
  return (
    <Heading id={id} className="news-feed-post-title" lang={post.language}>
      <PostLink post={post}>{text}</PostLink>
    </Heading>
  );
}
