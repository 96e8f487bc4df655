/** The control that starts a new post. It belongs to a room above those that show it, and is provided at the start. */
import type { Channel, Id } from "../api/records";

export interface CreatePostOptions {
  /** The news page, where no channels are given. */
  menuItemID?: Id;
  channels?: Channel[];
  asOverlay: boolean;
}

interface CreatePostPlace {
  /** Fails, or answers nothing, for who may not write there. */
  load?(options: CreatePostOptions): Promise<HTMLElement | undefined>;
}

export const createPostControl: CreatePostPlace = {};
