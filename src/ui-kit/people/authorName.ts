import type { Post } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { decodeHTML, plainText } from "../html/sanitize";
import { name } from "./userNames";

type Authored = Partial<Pick<Post, "author" | "authorID" | "source">>;

/** A post's author as plain text. */
export function getAuthorName({ author, authorID, source }: Authored): string {
  if (author) return decodeHTML(name(author));
  if (authorID) return i18n.get("user.deleted");
  if (source?.type === "demo") return i18n.get("user.demo");
  if (source) return plainText(source.name) || i18n.get("rendering.source.external");
  return i18n.get("app.title");
}
