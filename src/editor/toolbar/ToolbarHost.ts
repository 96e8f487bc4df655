/** What the settings of a post ask of the page around them. The client's settings need nothing of it. */
import type { Post } from "../../core/api/records";
import type { ToolbarSettings } from "./PostSettings";

export interface ToolbarHost {
  /** Stores the post with these settings. Answering false means that nothing was stored. */
  save?(options: { target?: EventTarget | null }, settings: ToolbarSettings): unknown;
  hasChanged?(): boolean;
  /** The content form, which takes what was imported. */
  editor?: { updateContents(values: Record<string, unknown>): void };
  getSaveData?(event: null, settings: ToolbarSettings & { withFullContents: true }): Partial<Post>;
  getLatestData?(): Promise<Post>;
  /** Sends the notification of a post that is out already once more. */
  _showPushOptions?(isShown: true): unknown;
}
