/** Whether a click asks the browser for a new tab or window, which the app must leave to it. */
export const opensNewTab = (event: object): boolean =>
  ["ctrlKey", "metaKey", "shiftKey"].some((key) => (event as Record<string, unknown>)[key] === true) ||
  (event as { button?: number }).button === 1;
