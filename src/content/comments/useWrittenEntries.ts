/** The entries of a list in which somebody writes. They stay when newer comments push them out of what is loaded. */
import { useState } from "react";
import type { Id } from "../../core/api/records";
import { getKnownComment } from "../../core/comments/commentRecords";
import { useStore } from "../../core/state/store";
import { commentDrafts } from "./form/commentDrafts";
import { entryOf } from "./useTargetEntry";

/** `listed`: what is loaded. `hasMore`: else what is missing there has been deleted, and stays only for what is written. */
export function useWrittenEntries(parentID: Id, listed: Id[], hasMore: boolean): Id[] {
  const { replyCommentId, editCommentId } = useStore(({ comment }) => comment);
  const [kept, setKept] = useState<Id[]>([]);
  const forms = [
    [replyCommentId, "comment"],
    [editCommentId, "edit"],
  ] as const;
  const written = forms.flatMap(([id, form]) => {
    const entry = entryOf(parentID, id ? getKnownComment(id) : undefined);
    if (!entry) return [];
    const stays = kept.includes(entry) && (hasMore || commentDrafts.get(`${form}/${id}`));
    return stays || listed.includes(entry) ? [entry] : [];
  });
  if (String(written) !== String(kept)) setKept(written);
  return written;
}
