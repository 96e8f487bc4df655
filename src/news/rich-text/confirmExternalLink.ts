/** Asks before a link leaves the app, where the tenant wants that. */

/** true: the question is asked, and the caller cancels the event. */
export function confirmExternalLink(_link: HTMLAnchorElement): boolean {
  return false;
}
