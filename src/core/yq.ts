/**
 * The global namespace `yq`: the build's version, the platform flags that the entry script sets once, and
 * the few records that outside code reads and writes by name. Services are imported, never read from here.
 */
import type { HypermediaLink } from "./api/HypermediaLinkStore";

export type Platform = "android" | "ios" | "web";

export interface YqNamespace {
  version: string;
  commitHash: string;
  /** Name of the container's platform inside a native shell, else false. */
  native: "ios" | "android" | false;
  platform: Platform;
  touch: boolean;
  /** Phone layout. */
  mobile: boolean;
  /** Narrow screen. */
  compact: boolean;
  browser?: string;
  os?: string;
  /** The simulation fragment of the start address, as it was given. */
  simulated?: string;
  publicMode: boolean;
  minimalUI: boolean;
  component: "client" | "admin" | "access" | "control";
  _test?: boolean;
  /** Classes that the document root carried at start. */
  _classes?: string[];
  /** Open dialogs in opening order. */
  _dialogs: Record<string, unknown>;
  /** The pending link that completes the user's profile. */
  _completeProfileLink?: HypermediaLink | null;
  _appLocked?: boolean;
  appState?: "active" | "paused";
  urlParameters: Record<string, string>;
  /** Path shown last, kept by the navigation. */
  currentURL?: string;
  /** Path of the home page, once the namespace functions are installed. */
  getHomeLink?(): string;
}

declare global {
  interface Window {
    yq: YqNamespace;
  }
}

/** Fills in what the start page and the entry script have not set, so that any order of loading works. */
function openNamespace(): YqNamespace {
  const target = (globalThis as unknown as { yq?: Partial<YqNamespace> }).yq ?? {};
  const defaults: YqNamespace = {
    version: "0.0.000",
    commitHash: "",
    native: false,
    platform: "web",
    touch: false,
    mobile: false,
    compact: false,
    publicMode: false,
    minimalUI: false,
    component: "client",
    _dialogs: {},
    urlParameters: {},
  };
  const yq = Object.assign(target, { ...defaults, ...target });
  (globalThis as unknown as { yq: YqNamespace }).yq = yq;
  return yq;
}

export const yq = openNamespace();
