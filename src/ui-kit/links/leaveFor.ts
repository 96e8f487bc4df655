import { sanitizeURL } from "../html/sanitize";

/** Sends the window to another address. One that could run a script leads nowhere. */
export function leaveFor(address: string | undefined): void {
  const url = sanitizeURL(address);
  if (url) location.assign(url);
}
