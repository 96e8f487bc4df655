/** How calls are addressed: the path, and the session that may travel at its end. */

export const sessionCookie = "yqsession";
/** Opens secured media to somebody signed in, with the flag "secure_media_cookie". */
export const mediaCookie = "yqmedia";

const sessionPart = /;yqsessid=([^/?;]*)$/;

/** What the API answers; the chat's server trusts the same sessions. */
export function isApiPath(path: string): boolean {
  return /^\/(api|auth|tracking|chat\/conversations)(\/|$)/.test(path);
}

/** The path a call is about, without the session that travels at its end. */
export function pathOf(url: string): string {
  const start = url.indexOf("/", url.indexOf("://") + 3);
  const path = start < 0 ? "/" : url.slice(start).replace(/[?#].*$/s, "");
  return path.replace(sessionPart, "") || "/";
}

/** The session id of a call: header, end of the path, cookie; the first one found. */
export function sessionIdOf(url: string, headers: Headers): string | undefined {
  const header = headers.get("Quillmere-Session");
  if (header) return header;
  const inPath = sessionPart.exec(url.replace(/[?#].*$/s, ""))?.[1];
  if (inPath) return inPath;
  return new RegExp(`(?:^|;\\s*)${sessionCookie}=([^;]+)`).exec(headers.get("Cookie") ?? "")?.[1];
}
