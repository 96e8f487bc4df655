/**
 * What was written and not saved yet. It stays on this device when the tab closes, the app ends or the session does,
 * and waits for its author.
 */
import type { Id } from "../../core/api/records";
import { authMgr } from "../../core/session/authMgr";
import { storageMgr } from "../../core/storage/storageMgr";
import type { LocalizedContents } from "../fields/Form";

interface Unsaved {
  owner?: Id;
  /** By what was edited; the newest first. */
  texts: [subject: Id, contents: LocalizedContents][];
}

const storageKey = "unsavedTexts";
/** The oldest make room. */
const maximum = 10;

/** Nobody gets to see what somebody else wrote on this device. */
function texts(): Unsaved["texts"] {
  const held = storageMgr.getItem<Unsaved>(storageKey);
  return held?.owner === authMgr.getUserId() ? (held?.texts ?? []) : [];
}

export const unsavedTexts = {
  get: (subject: Id): LocalizedContents | undefined => texts().find(([id]) => id === subject)?.[1],

  /** Contents without a change are none. */
  keep(subject: Id, contents: LocalizedContents = {}): void {
    const others = texts().filter(([id]) => id !== subject);
    const isEmpty = Object.keys(contents).length === 0;
    if (isEmpty && others.length === texts().length) return;
    const kept: Unsaved["texts"] = isEmpty ? others : [[subject, contents], ...others];
    const owner = authMgr.getUserId();
    storageMgr.setItem(storageKey, kept.length > 0 ? { owner, texts: kept.slice(0, maximum) } : null);
  },
};
