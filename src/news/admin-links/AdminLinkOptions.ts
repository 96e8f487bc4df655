/** How callers describe a link to an admin page, and what they get. */
import type { ReactElement } from "react";
import type { Channel, Id } from "../../core/api/records";

export interface AdminLinkOptions {
  /** Path of the admin page. Without it there is no link. */
  link?: string;
  /** Path of the same page in the full admin area, for those who may use it. */
  fullEditorLink?: string;
  text?: string;
  /** Accessible name. */
  label?: string;
  textLong?: string;
  headerText?: string;
  buttonText?: string;
  asButton?: boolean;
  noIcon?: boolean;
  /** Of the icon. */
  side?: "left" | "right";
  position?: string;
  isMainPage?: boolean;
  asOverlay?: boolean;
  submitAction?: "publish";
  contentType?: "post";
  postType?: string;
  channelID?: Id;
  channelData?: Channel;
  callbackPageID?: string;
  /** Default: the plugin named in the link. */
  pluginID?: string;
  menuItemID?: Id;
  callback?: () => unknown;
  trackingEvent?: string;
  trackingData?: Record<string, unknown>;
  /** Whatever else the editor is to know, such as the post that is edited. */
  [field: string]: unknown;
}

/** An element for hand-built headers and lists, which brings the same control for component headers. */
export type AdminControl = HTMLElement & {
  /** Side of the header. */
  position: "left" | "right";
  jsx: ReactElement;
};
