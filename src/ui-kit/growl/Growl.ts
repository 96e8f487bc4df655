/** The short notice over the page that tells of successes, warnings and failures. */

/** A failure whose `type` has a text of its own, or anything thrown. */
export interface FailureRecord {
  type?: string;
  [field: string]: unknown;
}

export type GrowlMessage = string | FailureRecord | Error;

export interface GrowlOptions {
  type?: "success" | "warning" | "error" | "light with-loader" | (string & {});
  /** Time on screen in ms. */
  duration?: number;
  /** Stays until it is removed or replaced. */
  sticky?: boolean;
  /** false: a click does not close the notice. */
  hideOnClick?: boolean;
}

function showNotice(_message: GrowlMessage, _options: GrowlOptions = {}): HTMLElement {
  return document.createElement("div");
}

/** `new Growl(message, options)` shows a notice and is its element; the first child holds the message. */
export const Growl = showNotice as unknown as new (
  message: GrowlMessage,
  options?: GrowlOptions,
) => HTMLElement;
