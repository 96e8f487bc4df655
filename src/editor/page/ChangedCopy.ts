/** The stored copy that somebody is changing. Somebody else may have stored another one since. */
import type { Iso } from "../../core/api/records";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { isNewer } from "../util/outdatedContent";
import type { SentRecord } from "./Delivery";
import { type EditedItem, holdsContents, loadItem, storedRecord } from "./EditedItem";
import type { UnsavedWork } from "./unsavedWork";

/** People who write at the same time are told of each other. */
export const isWatchedByFlag = () => FlagMgr.has(FeatureFlag.OUTDATED_CONTENT_WARNING);

export class ChangedCopy {
  /** When it was stored; never for a new post. */
  updated?: Iso;
  /** The changes are from an earlier day, say. They ask whatever the flag says. */
  readonly #isFromEarlier: boolean;

  constructor(item: EditedItem, unsaved?: UnsavedWork) {
    this.updated = (unsaved ?? storedRecord(item))?.updated;
    this.#isFromEarlier = unsaved !== undefined;
  }

  mayBeOutdated(item: EditedItem): boolean {
    return storedRecord(item) !== undefined && (this.#isFromEarlier || isWatchedByFlag());
  }

  /** `sent`: the last save, whose answer may have got lost. One's own copy is no other one. */
  isOutdatedBy(latest: EditedItem, sent?: SentRecord): boolean {
    const updated = storedRecord(latest)?.updated;
    if (!isNewer(updated, this.updated)) return false;
    if (!holdsContents(latest, sent?.record.contents)) return true;
    this.updated = updated;
    return false;
  }

  async findNewer(item: EditedItem, sent?: SentRecord): Promise<EditedItem | undefined> {
    if (!this.mayBeOutdated(item)) return undefined;
    const latest = await loadItem(item).catch(() => item);
    return this.isOutdatedBy(latest, sent) ? latest : undefined;
  }
}
