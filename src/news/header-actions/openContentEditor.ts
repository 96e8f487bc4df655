/** Opens the editor for a page, a post, or a new post in a channel. */
import type { SyntheticEvent } from "react";
import type { Id } from "../../core/api/records";
import { ActivityTracker } from "../../core/reporting/ActivityTracker";
import { openEditor } from "../admin-links/openEditor";
import { takeEvent } from "./takeEvent";

/** "news" stands for a new post. */
export type EditorKind = "page" | "post" | "news";

/** `id` is that of the page's installation or the post's channel. */
export function openContentEditor(
  contentType: "page" | "post",
  id: Id,
  kind: EditorKind,
  fullEditorLink?: string,
  event?: Event | SyntheticEvent,
  postId?: Id,
): void {
  if (!takeEvent(event)) return;
  const place = contentType === "page" ? { installationID: id } : { channelID: id };
  const options = { contentType, ...place, postID: postId, fullEditorLink };
  trackStart(kind, id, postId);
  void openEditor(options);
}

function trackStart(kind: EditorKind, id: Id, postId?: Id): void {
  const start = { action: "start", type: "navigation" };
  if (kind === "page") ActivityTracker.trackActivity("EDIT_PAGE_CLIENT", { ...start, page: id });
  else if (kind === "news") ActivityTracker.trackActivity("CREATE_ARTICLE_CLIENT", { ...start, channel: id });
  else ActivityTracker.trackActivity("EDIT_ARTICLE_CLIENT", { ...start, article: postId, channel: id });
}
