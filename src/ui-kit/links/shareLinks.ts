/** Addresses under which others reach what is shown here. */
import type { Post } from "../../core/api/records";
import { authMgr } from "../../core/session/authMgr";
import { startParameters } from "../../core/session/startParameters";

/** A post's address on the tenant's web host; nothing for other records. */
export function getShareURL(post: Pick<Post, "entityType" | "id" | "channel">): string | undefined {
  if (post.entityType !== "post") return undefined;
  const kind = post.channel?.contentType?.slice(0, -1) ?? "post";
  return `${authMgr.getWebURL()}/openlink/content/news/${kind}/${post.id}`;
}

/** The absolute address with the mode in which the app is embedded; unchanged where it is not. */
export function getEmbedModeLink(url: string, mode = startParameters.embedMode): string {
  if (!startParameters.embedMode) return url;
  const link = new URL(url.split("photo-view")[0] ?? url);
  link.searchParams.set("embedMode", mode);
  return link.href;
}
