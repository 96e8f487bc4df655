/**
 * The address to open after sign-in, kept because a sign-in can lead through other pages. Each tab and each frame waits
 * with its own. That of the device is for a sign-in that goes on in a new tab, as from a mail. Only the app's own addresses
 * and the server's are followed, and a session id goes to the server's sign-in pages only.
 */
import { api } from "../api/api";
import type { Id } from "../api/records";
import { decodeURLText } from "../common/decodeURLText";
import { parseURL } from "../common/parseURL";
import { App } from "../config/App";
import { FeatureFlag, FlagMgr } from "../config/FlagMgr";
import { ownTabStorage, storageOfTab } from "../storage/ownTabStorage";
import { PrefixedStorage } from "../storage/PrefixedStorage";
import { authMgr } from "./authMgr";

const key = "after-signin-url";

interface OwnTarget {
  /** Empty for the home page. */
  target: string;
  /** Whose session had ended here: nobody else is led there. */
  owner?: Id;
  /** What the device held meanwhile. Anything else there is newer. */
  former?: string;
}

/** Empty when there is none. */
export function signInTarget(): string {
  const own = ownTarget();
  if (!own) return targetOfDevice();
  const userID = authMgr.getUserId();
  return own.owner && userID && own.owner !== userID ? "" : own.target;
}

export function forgetSignInTarget(): void {
  keepOwn(undefined);
  PrefixedStorage.setItem(key, null);
}

export function rememberSignInTarget(target: string): void {
  const { owner } = ownTabStorage;
  if (!owner) PrefixedStorage.setItem(key, target);
  keepOwn({ target, owner });
}

/** Stores an in-app path, whatever it looks like, as a path. */
export function rememberSignInPath(path = ""): void {
  rememberSignInTarget(`/${path.replace(/^[/\\]+/, "")}`);
}

/**
 * For whoever has opened the app without a page: what other tabs wait with is not for this one, unless a mail or the
 * control panel has sent the user here.
 */
export function waitForHome(): void {
  const own = ownTarget();
  const ofDevice = targetOfDevice();
  if (leadsToAdmin(ofDevice) && own?.former !== ofDevice) keepOwn(undefined);
  else if (!App.urlParameters.action && !own) keepOwn({ target: "" });
}

function targetOfDevice(): string {
  const target = PrefixedStorage.getItem(key);
  return typeof target === "string" ? target : "";
}

function ownTarget(): OwnTarget | undefined {
  try {
    return (JSON.parse(storageOfTab().getItem(ownKey()) ?? "null") as OwnTarget | null) ?? undefined;
  } catch {
    return undefined;
  }
}

function keepOwn(own: OwnTarget | undefined): void {
  try {
    if (own) storageOfTab().setItem(ownKey(), JSON.stringify({ ...own, former: targetOfDevice() }));
    else storageOfTab().removeItem(ownKey());
  } catch {
    // Without storage, that of the device has to do.
  }
}

/** The frames of a page share the storage of their tab, each is known by its place; native apps have one for everything. */
function ownKey(): string {
  const places: number[] = [];
  for (let view: Window = window; view.parent !== view; view = view.parent) {
    const { parent } = view;
    places.push(Array.from({ length: parent.length }, (_, index) => parent[index]).indexOf(view));
  }
  return [PrefixedStorage.getPrefixedKey(key), "own", ...places].join("/");
}

/**
 * Takes over the target that an embedding page names, and gives the server's sign-in pages the session. Without
 * an id the session of this device counts.
 */
export function setAfterSigninUrlBasedOnUrlParams(sessionID = authMgr.getSessionID()): void {
  const { embedMode, redirectAfterSignin } = App.urlParameters;
  if (embedMode && redirectAfterSignin) {
    const path = decodeURLText(redirectAfterSignin);
    if (path.startsWith("/")) rememberSignInTarget(App.system.baseURL + path);
  }
  const target = signInTarget();
  const needsSession = leadsToServer(target) && !target.includes(";yqsessid=");
  if (needsSession && sessionID && !FlagMgr.has(FeatureFlag.USE_SESSION_COOKIE)) {
    rememberSignInTarget(api.addSessionID(target, sessionID));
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
