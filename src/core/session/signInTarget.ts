/**
 * The address to open after sign-in, kept on the device because a sign-in can lead through other pages. Only the
 * app's own addresses and the server's are followed, and a session id goes to the server's sign-in pages only.
 */
import { api } from "../api/api";
import { decodeURLText } from "../common/decodeURLText";
import { parseURL } from "../common/parseURL";
import { App } from "../config/App";
import { FeatureFlag, FlagMgr } from "../config/FlagMgr";
import { PrefixedStorage } from "../storage/PrefixedStorage";
import { authMgr } from "./authMgr";

const key = "after-signin-url";

/** Empty when there is none. */
export function signInTarget(): string {
  const target = PrefixedStorage.getItem(key);
  return typeof target === "string" ? target : "";
}

export function forgetSignInTarget(): void {
  PrefixedStorage.setItem(key, null);
}

/** Stores an in-app path, whatever it looks like, as a path. */
export function rememberSignInPath(path = ""): void {
  PrefixedStorage.setItem(key, `/${path.replace(/^[/\\]+/, "")}`);
}

/**
 * Takes over the target that an embedding page names, and gives the server's sign-in pages the session. Without
 * an id the session of this device counts.
 */
export function setAfterSigninUrlBasedOnUrlParams(sessionID = authMgr.getSessionID()): void {
  const { embedMode, redirectAfterSignin } = App.urlParameters;
  if (embedMode && redirectAfterSignin) {
    const path = decodeURLText(redirectAfterSignin);
    if (path.startsWith("/")) PrefixedStorage.setItem(key, App.system.baseURL + path);
  }
  const target = signInTarget();
  const needsSession = leadsToServer(target) && !target.includes(";yqsessid=");
  if (needsSession && sessionID && !FlagMgr.has(FeatureFlag.USE_SESSION_COOKIE)) {
    PrefixedStorage.setItem(key, api.addSessionID(target, sessionID));
  }
}

/** The server has sign-in pages of its own. */
export function leadsToServer(target: string): boolean {
  return firstSegment(target) === "auth";
}

/** The control panel is another front end under the same address. */
export function leadsToAdmin(target: string): boolean {
  return firstSegment(target) === "admin";
}

export function isFullAddress(target: string): boolean {
  return parseURL(target) !== undefined;
}

/** A path, or a full address of the app or the server. */
export function isTrusted(target: string): boolean {
  return pathWithin(target) !== undefined;
}

function firstSegment(target: string): string | undefined {
  return pathWithin(target)?.split(/[/?#;]/)[1];
}

/** The path below the app's or the server's address; nothing for other places. */
function pathWithin(target: string): string | undefined {
  const url = parseURL(target);
  if (!url) return target;
  const server = new URL(App.system.baseURL, location.origin);
  if (url.origin === server.origin && url.pathname.startsWith(server.pathname)) {
    return `/${url.pathname.slice(server.pathname.length).replace(/^\//, "")}`;
  }
  return url.origin === location.origin ? url.pathname : undefined;
}
