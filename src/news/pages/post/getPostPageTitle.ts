/** How a post's page is called: by what the post is and, on large screens, by its own title. */
import type { Post } from "../../../core/api/records";
import { App } from "../../../core/config/App";
import { i18n } from "../../../core/i18n/i18n";
import { PostModel } from "../../../content/posts/models/PostModel";

export function getPostPageTitle(post: Post): string {
  if (!post.contents) return "";
  const { contentType, title } = new PostModel(post);
  // Old records and channels may not say what they hold.
  if (!contentType) return title;
  const kind = contentType.slice(0, -1);
  const label = i18n.get(`post.title.${kind}`);
  if (App.isMobile || kind === "update" || !title) return label;
  return label + i18n.get("post.title.collection.separator") + title;
}

const kinds = ["article", "picture", "update"];

/** Until the post has come, its address tells what it will be. */
export function getExpectedTitle(type = ""): string {
  return i18n.get(`post.title.${kinds.includes(type) ? type : "post"}`);
}
