/** A whole post on its own page. Comments follow below, from the page. */
import type { ReactNode } from "react";
import type { Post } from "../../core/api/records";

export interface PostDetailProps {
  /** The store's record of the same id comes before it. */
  data: Post;
  /** What the navigation to the classic page carried for the post. */
  options?: Record<string, unknown>;
}

export function PostDetail(_props: PostDetailProps): ReactNode {
  return <article className="feed-post-detail" />;
}
