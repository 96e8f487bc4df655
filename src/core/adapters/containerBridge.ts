/**
 * The way to the native shell. In a browser every operation answers harmlessly, so callers need not ask where
 * they run; inside a shell the start installs the bridge that talks to it.
 */
import { photoViewer } from "../page/photoViewer";

export interface DeviceInfo {
  osVersion: string;
  model: string;
}

export interface NetworkStatus {
  connected: boolean;
  connectionType: "wifi" | "cellular";
}

export enum StatusBarStyle {
  Dark = "dark",
  Light = "light",
  Default = "default",
  LIGHT_CONTENT = "light_content",
  DARK_CONTENT = "dark_content",
}

export interface GalleryItem {
  src: string;
  w: number;
  h: number;
  /** May hold markup. */
  title?: string;
}

export interface PushMessage {
  notificationID?: string;
  link?: string;
}

export interface ContainerEvents {
  messagePushed: (message: PushMessage) => void;
  appResumed: () => void;
  appPaused: () => void;
  backButtonPressed: (closeApp: () => void) => void;
  appUrlOpen: (opened: { url: string }) => void;
}

export interface ContainerBridge {
  /** True inside the hybrid container. */
  readonly isContainer: boolean;
  /** True only inside the second kind of container. */
  readonly isShell: boolean;
  /** Absent in a browser. */
  getDeviceInfo(): Promise<DeviceInfo | undefined>;
  initConnectionStateDetection(): Promise<void>;
  getNetworkStatus(): NetworkStatus;
  hideSplashScreen(): Promise<void>;
  getMutableStaticFilePath(name: string): string;
  getImmutableStaticFilePath(name: string): string;
  deviceHasPasscode(): Promise<boolean>;
  openPasscodeSettings(): Promise<void>;
  setState(key: string, value: unknown): Promise<void>;
  getState(key: string): Promise<unknown>;
  setStatusBarVisible(visible: boolean): Promise<void>;
  setStatusBarTransparent(): Promise<void>;
  setStatusBarStyle(style: `${StatusBarStyle}`): Promise<void>;
  composeMail(mail: { to?: string; subject?: string; body?: string }): Promise<void>;
  allowAnyOrientation(): Promise<void>;
  forcePortrait(): Promise<void>;
  disableScrolling(): Promise<void>;
  registerForNotifications(): Promise<unknown>;
  setBadgeNumber(count: number): Promise<unknown>;
  getSubscribedChannels(): Promise<string[]>;
  subscribe(channel: string): Promise<unknown>;
  unsubscribe(channel: string): Promise<unknown>;
  getPushStatus(): Promise<unknown>;
  /** Listeners stay for the life of the document. */
  addListener<E extends keyof ContainerEvents>(event: E, listener: ContainerEvents[E]): void;
  pickContact(): Promise<unknown>;
  openGallery(items: GalleryItem[], index?: number, options?: object): Promise<void>;
  preloadImages(urls: string[]): Promise<void>;
  canOpenUrl(url: string): Promise<boolean>;
  openUrl(url: string): Promise<boolean>;
  /** Installs the container's runtime adapter where there is one. */
  initializeRuntime(): Promise<void>;
}

/** Files that change without a new build lie in one folder, in a browser as in a container. */
export function staticFilePath(name: string): string {
  return `/src/${name.replace(/^\//, "")}`;
}

/** The photo viewer is the app's own, wherever the app runs. */
export async function openGallery(items: GalleryItem[], index = 0, options?: object): Promise<void> {
  await photoViewer.show?.(items, { ...options, index });
}

export async function preloadImages(urls: string[]): Promise<void> {
  for (const url of urls) new Image().src = url;
}

const nothing = () => Promise.resolve();

const browserBridge: ContainerBridge = {
  isContainer: false,
  isShell: false,
  getDeviceInfo: () => Promise.resolve(undefined),
  initConnectionStateDetection: nothing,
  getNetworkStatus: () => ({ connected: navigator.onLine, connectionType: "wifi" }),
  hideSplashScreen: nothing,
  getMutableStaticFilePath: staticFilePath,
  getImmutableStaticFilePath: staticFilePath,
  deviceHasPasscode: () => Promise.resolve(true),
  openPasscodeSettings: nothing,
  setState: nothing,
  getState: nothing,
  setStatusBarVisible: nothing,
  setStatusBarTransparent: nothing,
  setStatusBarStyle: nothing,
  composeMail: nothing,
  allowAnyOrientation: nothing,
  forcePortrait: nothing,
  disableScrolling: nothing,
  registerForNotifications: nothing,
  setBadgeNumber: nothing,
  getSubscribedChannels: () => Promise.resolve([]),
  subscribe: nothing,
  unsubscribe: nothing,
  getPushStatus: nothing,
  addListener: () => undefined,
  pickContact: () => Promise.reject(new Error("There is no contact list to pick from")),
  openGallery,
  preloadImages,
  canOpenUrl: () => Promise.resolve(false),
  openUrl: () => Promise.resolve(false),
  initializeRuntime: nothing,
};

let bridge = browserBridge;

export function provideContainerBridge(containerBridge: ContainerBridge): void {
  bridge = containerBridge;
}

export function containerBridge(): ContainerBridge {
  return bridge;
}
