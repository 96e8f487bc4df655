/**
 * What depends on where the app runs: picking files, sending them, sharing, sheets, alerts and in-app tabs.
 * A window starts with the web's means; a native shell puts its own in their place.
 */
import { ValueStore, createAdapterStore } from "./adapterStore";
import type { FileHandle } from "./FileHandle";
import type { RuntimeFormData } from "./RuntimeFormData";
import { WebRuntime } from "./WebRuntime";

export interface RuntimeRequest extends Omit<RequestInit, "headers" | "body"> {
  url: URL;
  headers?: Headers;
  body?: BodyInit | FileHandle | RuntimeFormData | null;
}

export interface RuntimeResponse {
  status: number;
  headers: { get(name: string): string | null };
  text(): Promise<string>;
}

export interface PickerOptions {
  /** "image", "video" or "other"; anything else offers all kinds. */
  type?: string;
  imageAccept?: string;
  videoAccept?: string;
}

export interface ActionSheetOptions {
  /** The sheet's accessible name. */
  title: string;
  actions: { title: string; action: () => unknown }[];
}

export interface ConfirmOptions {
  title: string;
  message: string;
  confirmButtonTitle: string;
  cancelButtonTitle: string;
}

export interface TabOptions {
  url: string;
  title?: string;
  /** An address beginning, followed by "*", at which the tab reports back. */
  pattern?: string;
  basicAuthDisabled?: boolean;
  navbarEnabled?: boolean;
  [option: string]: unknown;
}

export interface TabHandle {
  isClosed: boolean;
  open(page: { url: string; title?: string }): unknown;
  openUrl(url: string): unknown;
  setTitle(title: string): unknown;
  close(): Promise<unknown>;
  addListener(event: "closed", listener: (info: { userCancelled?: boolean; url?: string }) => void): void;
  addListener(event: "loadFinished", listener: () => void): void;
  setRightButton(button: { icon: string; title: string; callback: () => void }): unknown;
  /** `onResult` gets the value of the script's last expression. */
  executeJS(script: string, onResult?: (result: unknown) => void, onError?: (failure: unknown) => void): void;
}

export interface RuntimeAdapter {
  saveFile(url: string): Promise<void>;
  /** Sends picked files and forms that hold them as files. An abort rejects with an "AbortError". */
  fetch(request: RuntimeRequest): Promise<RuntimeResponse>;
  /** Calls back only when a file was chosen. */
  requestFile(options: PickerOptions, callback: (file: FileHandle) => unknown): void;
  requestFiles(options: PickerOptions, callback: (files: FileHandle[]) => unknown): void;
  /** The chosen action's result, or null when the user cancels. */
  showActions(options: ActionSheetOptions): Promise<unknown>;
  isShareAvailable(): boolean;
  /** Rejects where sharing is impossible. */
  share(data: { url?: string; title?: string; text?: string }): Promise<void>;
  toast(message: string): Promise<void>;
  /** Settles once the alert has been dismissed. */
  alert(alert: { title?: string; message: string }): Promise<void>;
  confirm(options: ConfirmOptions): Promise<boolean>;
  /** Only inside a native shell; throws elsewhere. */
  openTab(options: TabOptions): Promise<TabHandle>;
  closeAllTabs(): Promise<void>;
  addListener(event: string, handler: () => void): void;
}

const store = createAdapterStore("runtime", () => new ValueStore<RuntimeAdapter>(new WebRuntime()));

/** Ask at every use: the start puts the native shell's runtime in place. */
export const getRuntimeAdapter = (): RuntimeAdapter => store.get();
export const setRuntimeAdapter = (adapter: RuntimeAdapter): void => store.set(adapter);
