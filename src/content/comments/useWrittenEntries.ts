/** The entries of a list in which somebody writes. They stay when newer comments push them out of what is loaded. */
import { useState } from "react";
import type { Id } from "../../core/api/records";
import { getKnownComment } from "../../core/comments/commentRecords";
import { useStore } from "../../core/state/store";
import { entryOf } from "./useTargetEntry";

/** `listed`: what is loaded. `hasMore`: else what is missing there has been deleted. */
export function useWrittenEntries(parentID: Id, listed: Id[], hasMore: boolean): Id[] {
  const { replyCommentId, editCommentId } = useStore(({ comment }) => comment);
  const [kept, setKept] = useState<Id[]>([]);
  const written = [replyCommentId, editCommentId]
    .flatMap((id) => entryOf(parentID, id ? getKnownComment(id) : undefined) ?? [])
    .filter((id) => listed.includes(id) || (hasMore && kept.includes(id)));
  if (String(written) !== String(kept)) setKept(written);
  return written;
}
