/** What a comment form begins with, and how it keeps what is written in it. */
import { type RefObject, useState } from "react";
import type { Images } from "../../../core/api/records";
import type { SendingMemory } from "../../../core/comments/deliverComment";
import { type CommentDraft, commentDrafts } from "./commentDrafts";
import type { CommentField } from "./CommentTextFieldProps";

export function useCommentDraft(key: string, field: RefObject<CommentField | null>, initial?: CommentDraft) {
  const [first] = useState<CommentDraft>(() => commentDrafts.get(key) ?? initial ?? { text: "" });
  const [timesEmptied, setTimesEmptied] = useState(0);
  const [image, setImage] = useState(first.image);
  /** A picture may arrive when the form is gone. */
  const keep = (attached?: Images) => {
    const text = field.current ? field.current.value : (commentDrafts.get(key)?.text ?? "");
    commentDrafts.keep(key, { text, image: attached });
  };
  return {
    key,
    /** Each emptied form takes a new field, as high as an empty one. */
    fieldKey: timesEmptied,
    text: timesEmptied === 0 ? first.text : "",
    image,
    keepText: () => keep(image),
    setImage: (attached?: Images) => {
      setImage(attached);
      keep(attached);
    },
    /** What was sent belongs to the draft, and goes with it. */
    getMemory: (): SendingMemory => ({
      sent: commentDrafts.get(key)?.sent,
      remember: (sent) => commentDrafts.keep(key, { text: sent.body.text, image, sent }),
    }),
    drop: () => commentDrafts.drop(key),
    empty: () => {
      setTimesEmptied((times) => times + 1);
      setImage(undefined);
    },
  };
}
