/** Puts a session into an address of the server, at the end of the path and before the query. */
export function addSessionID(url: string, sessionID: string): string {
  const [, path = "", rest = ""] = /^([^?#]*)(.*)$/s.exec(url) ?? [];
  return `${path};yqsessid=${encodeURIComponent(sessionID)}${rest}`;
}
