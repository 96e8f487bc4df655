/** Where a link leads: `parseInternalLink` finds the app's own routes, `openLink` opens everything else. */

export interface LinkOpenOptions {
  /** The browser follows the link itself; in the native shell the system opens it. */
  useDefault?: boolean;
  title?: string;
  animation?: string;
  /** false: no navigation bar in the tab of an iOS shell. */
  iosNavbar?: boolean;
  /** Shows the address inside the app, in the native shell too. */
  iframe?: boolean;
  callback?: (...args: unknown[]) => unknown;
  /** The tab carries the tenant's look. */
  useBrandedTab?: boolean;
}

/**
 * The app route that a link leads to, or null. The path comes in lower case, the query as written. A given link
 * wins over the element's own address.
 */
export function parseInternalLink(
  _element: Element | null,
  _link?: string | null,
  _allowAnyArea?: boolean,
): string | null {
  return null;
}

/** The click on or inside a link element, from the browser or from a component. */
export interface LinkEvent {
  target: EventTarget | null;
  currentTarget?: EventTarget | null;
  preventDefault(): void;
}

/**
 * Opens a link that is no route of the app. Answers true when the browser is to follow the link itself; otherwise
 * the link is handled and the event's default action prevented.
 */
export function openLink(
  _options: LinkOpenOptions | null | undefined,
  _eventOrURL: LinkEvent | string,
): boolean {
  return true;
}
