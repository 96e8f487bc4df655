import { useEffect } from "react";
import { showEditForm, showReplyForm } from "../../../core/comments/commentWrites";
import { store } from "../../../core/state/store";
import type { CommentModel } from "../CommentModel";
import { commentDrafts } from "./commentDrafts";

/** A form that was open when the app was loaded anew opens again with its text, unless another one is open by now. */
export function useUnsentForms({ id, allowsEditing }: CommentModel): void {
  useEffect(() => {
    const { editCommentId, replyCommentId } = store.getState().comment;
    if (!replyCommentId && commentDrafts.get(`comment/${id}`)) showReplyForm(id);
    if (!editCommentId && allowsEditing && commentDrafts.get(`edit/${id}`)) showEditForm(id);
  }, [id, allowsEditing]);
}
