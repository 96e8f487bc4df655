/**
 * What the user has written and not sent yet. It outlives the page and a reload, and ends with the browser's tab
 * or when somebody else signs in there.
 */
import type { Id, Images } from "../../../core/api/records";
import { authMgr } from "../../../core/session/authMgr";

export interface CommentDraft {
  text: string;
  image?: Images;
}

interface Drafts {
  userID?: Id;
  /** The newest first. */
  entries: [key: string, draft: CommentDraft][];
}

const storageKey = "commentDrafts";
/** The oldest make room: nobody comes back to them. */
const maximum = 20;

let drafts: Drafts | undefined;

export const commentDrafts = {
  get(key: string): CommentDraft | undefined {
    return own().entries.find(([name]) => name === key)?.[1];
  },

  /** A draft without text and picture is none. */
  keep(key: string, draft: CommentDraft): void {
    const { userID, entries } = own();
    const others = entries.filter(([name]) => name !== key);
    const isEmpty = draft.text.trim() === "" && !draft.image;
    const kept: Drafts["entries"] = isEmpty ? others : [[key, draft], ...others];
    drafts = { userID, entries: kept.slice(0, maximum) };
    try {
      sessionStorage.setItem(storageKey, JSON.stringify(drafts));
    } catch {
      // Without storage the drafts last until the app is loaded anew.
    }
  },

  drop(key: string): void {
    commentDrafts.keep(key, { text: "" });
  },
};

function own(): Drafts {
  drafts ??= stored();
  const userID = authMgr.getUserId();
  return drafts && drafts.userID === userID ? drafts : { userID, entries: [] };
}

function stored(): Drafts | undefined {
  try {
    return (JSON.parse(sessionStorage.getItem(storageKey) ?? "null") as Drafts | null) ?? undefined;
  } catch {
    return undefined;
  }
}
