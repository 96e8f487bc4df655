/** The short line above a title that says what it is about. */
import type { ReactNode } from "react";
import type { PostModel } from "../models/PostModel";

export function PostKicker({ post }: { post: PostModel }): ReactNode {
  if (!post.kicker) return null;
  return (
    <p className="news-feed-post-kicker" lang={post.language}>
      {post.kicker}
    </p>
  );
}
