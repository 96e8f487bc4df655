/** The stored copy that somebody is changing. Somebody else may have stored another one since. */
import type { Iso } from "../../core/api/records";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { isNewer } from "../util/outdatedContent";
import type { SentRecord } from "./Delivery";
import { type EditedItem, holdsContents, loadItem, storedRecord } from "./EditedItem";
import type { UnsavedWork } from "./unsavedWork";

/** People who write at the same time are told of each other. */
export const isWatchedByFlag = () => FlagMgr.has(FeatureFlag.OUTDATED_CONTENT_WARNING);

/** In ms. Whoever takes longer does not write at the same time as a colleague: the tab was open overnight, say. */
const WORKING_DAY = 8 * 3_600_000;

export class ChangedCopy {
  /** When it was stored; never for a new post. */
  updated?: Iso;
  /** What comes back, and a copy that this device remembers, may be from any day. */
  readonly #begun: number;

  constructor(item: EditedItem, unsaved?: UnsavedWork) {
    this.updated = (unsaved ?? storedRecord(item))?.updated;
    this.#begun = unsaved || item.isRemembered ? 0 : Date.now();
  }

  /** Changes from an earlier day ask whatever the flag says. */
  mayBeOutdated(item: EditedItem): boolean {
    const isFromEarlier = Date.now() - this.#begun > WORKING_DAY;
    return storedRecord(item) !== undefined && (isFromEarlier || isWatchedByFlag());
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
