/** What the full settings of a post ask of the page around them. */
import type { Post } from "../../core/api/records";
import type { ToolbarSettings } from "../toolbar/PostSettings";

export interface ToolbarHost {
  /** Stores the post with these settings. */
  save(event: { target?: EventTarget | null }, settings: ToolbarSettings): unknown;
  hasChanged(): boolean;
  /** The content form, which takes what was imported. */
  editor?: { updateContents(values: Record<string, unknown>): void };
  getSaveData(event: null, settings: ToolbarSettings & { withFullContents: true }): Partial<Post>;
  getLatestData(): Promise<Post>;
}

export type SubmitAction = "publish" | "schedule" | "unpublish" | "unschedule";
