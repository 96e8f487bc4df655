/** How a post's page is called: by what the post is and, on large screens, by its own title. */
import type { Post } from "../../../core/api/records";
import { App } from "../../../core/config/App";
import { i18n } from "../../../core/i18n/i18n";
import { decodeHTML, sanitize } from "../../../ui-kit/html/sanitize";

export function getPostPageTitle({ contentType, contents }: Post): string {
  if (!contents) return "";
  const kind = contentType.slice(0, -1);
  const label = i18n.get(`post.title.${kind}`);
  const title = decodeHTML(sanitize(i18n.getContent(contents)?.title, "flat"));
  if (App.isMobile || kind === "update" || !title) return label;
  return label + i18n.get("post.title.collection.separator") + title;
}
