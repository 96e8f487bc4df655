/** The body of a save, and what the user is told of it. */
import type { Notify, SaveRecord } from "../../core/api/records";
import type { LocalizedContents } from "../fields/Form";
import { isReached, type ToolbarChanges } from "../toolbar/PostSettings";
import { type EditedItem, storedRecord } from "./EditedItem";

export type SaveKind =
  | "save"
  | "publish"
  | "publish-scheduled"
  | "scheduling-canceled"
  | "unpublish"
  | "unpublish-scheduled"
  | "delete";

export interface SaveInput {
  item: EditedItem;
  contents: LocalizedContents;
  settings: ToolbarChanges;
  /** The user may decide who is notified. */
  canManage: boolean;
  /** What the form changed beside the contents. */
  config?: object;
}

export interface BuiltSave {
  record: SaveRecord;
  kind?: SaveKind;
}

/**
 * A setting left undefined stays out of the record, which means that it is not to change.
 */
export function buildSaveRecord({ item, contents, settings, canManage, config }: SaveInput): BuiltSave {
  const { publish, unpublish, push, ...others } = settings;
  const isPost = item.contentType === "post";
  const isNew = !storedRecord(item)?.updated;
  // A new item is published whatever the settings say. For a stored one, undefined leaves the
  // publication alone, null cancels a schedule and false withdraws it.
  const published = isNew ? true : publish;
  const record: SaveRecord = { contents, ...others };
  if (published !== undefined) record.published = published;
  if (isPost && !isNew && unpublish !== undefined) record.unpublished = unpublish;
  // Channels are named just when something is or will be published, not when it is withdrawn.
  // "push, email" becomes ["push", "email"], and no choice becomes an empty list.
  if (isPost && canManage && (published === true || typeof published === "string")) {
    record.notificationChannels = (push?.split(",").map((name) => name.trim()) ?? []) as Notify;
  }
  if (config) record.config = { ...config };
  return { record, kind: chooseKind(record) };
}

/**
 * The order matters: published is looked at first, so { published: false, unpublished: null } is
 * "unpublish" and not "scheduling-canceled".
 */
function chooseKind({ published, unpublished }: SaveRecord): SaveKind | undefined {
  if (published === false) return "unpublish";
  if (published === null) return "scheduling-canceled";
  if (published !== undefined) return isAhead(published) ? "publish-scheduled" : "publish";
  if (unpublished === undefined) return "save";
  if (unpublished === null) return "scheduling-canceled";
  // An end that has been reached already has no message of its own.
  return isAhead(unpublished) ? "unpublish-scheduled" : undefined;
}

const isAhead = (moment: boolean | string): boolean => typeof moment === "string" && !isReached(moment);
