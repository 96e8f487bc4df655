/** What the user has written and not sent yet. It outlives the page and a reload. */
import type { Images } from "../../../core/api/records";
import type { SentComment } from "../../../core/comments/deliverComment";
import { ownTabStorage } from "../../../core/storage/ownTabStorage";

export interface CommentDraft {
  text: string;
  image?: Images;
  /** When nobody knows whether it has arrived. */
  sent?: SentComment;
}

const storageKey = "commentDrafts";
/** The oldest make room: nobody comes back to them. */
const maximum = 20;

/** The newest first. */
const entries = () => (ownTabStorage.get(storageKey) ?? []) as [key: string, draft: CommentDraft][];

export const commentDrafts = {
  get(key: string): CommentDraft | undefined {
    return entries().find(([name]) => name === key)?.[1];
  },

  /** A draft without text and picture is none. */
  keep(key: string, draft: CommentDraft): void {
    const others = entries().filter(([name]) => name !== key);
    const isEmpty = draft.text.trim() === "" && !draft.image;
    const kept = isEmpty ? others : [[key, { ...commentDrafts.get(key), ...draft }], ...others];
    ownTabStorage.set(storageKey, kept.slice(0, maximum));
  },

  drop(key: string): void {
    commentDrafts.keep(key, { text: "" });
  },
};
