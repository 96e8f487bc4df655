/*
 * Names the author of a post by the first thing known: the author record, a bare author id, which
 * is taken as a deleted user, then the source, and finally the app's own title.
 */
import type { Post } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { plainText } from "../html/sanitize";
import { plainName } from "./userNames";

type Authored = Partial<Pick<Post, "author" | "authorID" | "source">>;

/** A post's author as plain text. */
export function getAuthorName({ author, authorID, source }: Authored): string {
  if (author) return plainName(author);
  if (authorID) return i18n.get("user.deleted");
  if (source?.type === "demo") return i18n.get("user.demo");
  if (source) return plainText(source.name) || i18n.get("rendering.source.external");
  return i18n.get("app.title");
}
