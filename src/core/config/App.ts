/**
 * The tenant's configuration (app.json), the platform flags of the entry script, and the few facts about the
 * running app that start and resume keep. `initialize` comes first: reading the configuration earlier fails.
 */
import { setClientAdapter, type ClientAdapter } from "../adapters/client";
import { containerBridge, type DeviceInfo } from "../adapters/containerBridge";
import type { AppConfig, BranchRecord } from "../api/records";
import type { ServerException } from "../api/ServerException";
import { yq, type Platform as PlatformName, type YqNamespace } from "../yq";
import { builtInTestConfig } from "./builtInTestConfig";
import { fetchWithRetry } from "./fetchWithRetry";

export { fetchWithRetry };

export const Platform = { android: "android", ios: "ios", web: "web" } as const;
export type Platform = PlatformName;

/** Values of `systemSlug`. */
export const SystemEnvironment = {
  live: "live",
  liveDE: "liveDE",
  testDE: "testDE",
  dev: "dev",
  local: "local",
} as const;

/** Test tenants whose configuration a tester may replace in the local storage. */
const testTenants = ["quillmeretest", "quillmerepreview"];

class AppState implements ClientAdapter {
  /** The app runs in the public area. */
  isPublic = false;
  /** The device lacks a screen lock that the tenant asks for. */
  isLocked = false;
  isPreview = false;
  /** Each of the two keeps a resume from refreshing the app. */
  skipResume = false;
  completeProfileLink?: unknown;
  /** Set when the start ended with a failure; an empty record has no message for the user. */
  haltLoadErrorOrUpdate?: Partial<ServerException> | null;
  isLoading = true;
  deviceInfo?: DeviceInfo;

  #config?: AppConfig;
  #osVersion?: string;
  #allowsPublicArea = true;
  #whitelabelConfig?: { secureCdnURL?: string };

  async initialize(): Promise<AppConfig> {
    const config = await this.fetchConfig().catch((cause: unknown) => {
      throw new Error("App config could not be loaded.", { cause });
    });
    if (!config) throw new Error("App config is empty.");
    this.deviceInfo = await containerBridge().getDeviceInfo();
    this.#config = testerConfig(config) ?? config;
    return this.#config;
  }

  async fetchConfig(): Promise<AppConfig | null> {
    const response = await fetchWithRetry(containerBridge().getMutableStaticFilePath("app.json"));
    if (!response.ok) throw new Error(`app.json was answered with status ${response.status}`);
    return (await response.json()) as AppConfig | null;
  }

  get appConfig(): AppConfig {
    if (this.#config) return this.#config;
    if (yq._test) return builtInTestConfig;
    throw new Error(
      "App config accessed without prior initialization! Make sure to call App.initialize() before.",
    );
  }

  /** A white-label option; nothing when the tenant has not set it. */
  getWhitelabelOption = (key: string): unknown => this.appConfig.options?.[key];

  /** Holds until the app starts again. */
  disablePublicArea(): void {
    this.#allowsPublicArea = false;
  }

  get appState(): YqNamespace["appState"] {
    return yq.appState;
  }
  set appState(state) {
    yq.appState = state;
  }

  get version(): string {
    return yq.version;
  }
  get commitHash(): string {
    return yq.commitHash;
  }

  get platform(): Platform | undefined {
    return Platform[yq.platform];
  }
  get isAndroid(): boolean {
    return this.platform === Platform.android;
  }
  get isIOS(): boolean {
    return this.platform === Platform.ios;
  }
  get isWeb(): boolean {
    return this.platform === Platform.web;
  }
  /** Inside a native shell. */
  get isNative(): boolean {
    return Boolean(yq.native);
  }
  /** Phone layout. */
  get isMobile(): boolean {
    return Boolean(yq.mobile);
  }
  /** Narrow screen. */
  get isCompact(): boolean {
    return yq.compact;
  }
  get isTouchDevice(): boolean {
    return yq.touch;
  }
  get isMinimalUI(): boolean {
    return Boolean(yq.minimalUI);
  }
  get browser(): string | undefined {
    return yq.browser;
  }
  get os(): string | undefined {
    return yq.os;
  }
  get osVersion(): string | undefined {
    return this.#osVersion ?? this.deviceInfo?.osVersion;
  }
  set osVersion(version: string | undefined) {
    if (version) this.#osVersion = version;
  }

  /** Parameters of the start address, still URL-encoded. */
  get urlParameters(): Record<string, string> {
    return yq.urlParameters;
  }
  set urlParameters(parameters: Record<string, string>) {
    yq.urlParameters = parameters;
  }
  get currentURL(): string | undefined {
    return yq.currentURL;
  }
  get homeLink(): string | undefined {
    return yq.getHomeLink?.();
  }

  get isInSimulationMode(): boolean {
    return document.documentElement.classList.contains("simulated");
  }
  get isInPublicSimulationMode(): boolean {
    return yq.publicMode;
  }
  get isTestEnvironment(): boolean {
    return Boolean(yq._test);
  }
  get isDevEnvironment(): boolean {
    return false;
  }

  get system(): AppConfig["system"] {
    return this.appConfig.system;
  }
  get systemSlug(): AppConfig["system"]["systemSlug"] {
    return this.system.systemSlug;
  }
  get isProduction(): boolean {
    return this.system.type === "live";
  }
  /** The app's name per language. */
  get title(): AppConfig["appTitle"] {
    return this.appConfig.appTitle;
  }
  get distConfig(): AppConfig["distConfig"] {
    return this.appConfig.distConfig;
  }

  get branchSlug(): string | undefined {
    return this.appConfig.branchSlug;
  }
  get isWhitelabelApp(): boolean {
    return Boolean(this.branchSlug);
  }
  get sbappid(): string {
    return this.branchSlug || "quillmere";
  }
  /** The tenant as it was when the app was built. */
  get branchSnapshot(): BranchRecord {
    return this.appConfig.branchSnapshot;
  }

  get publicArea(): AppConfig["publicArea"] {
    return this.#allowsPublicArea ? this.appConfig.publicArea : undefined;
  }
  get hasPublicArea(): boolean {
    return Boolean(this.publicAreaToken);
  }
  get publicAreaToken(): string | undefined {
    return this.publicArea?.apiToken;
  }
  get publicAreaRestrictedPlatforms(): string[] | undefined {
    return this.publicArea?.restrictedPlatforms;
  }

  get ssoConfig(): AppConfig["ssoConfig"] {
    return this.appConfig.ssoConfig;
  }
  set ssoConfig(config: AppConfig["ssoConfig"]) {
    if (config) this.appConfig.ssoConfig = config;
  }
  get hasActiveDirectory(): boolean {
    return this.appConfig.activeDirectory === true;
  }
  /** Credentials: never to be shown, logged or reported. */
  get autoLoginData(): { user: string; password: string } | undefined {
    const user = this.getWhitelabelOption("autoLogin_user") as string | undefined;
    const password = this.getWhitelabelOption("autoLogin_password") as string | undefined;
    return user && password ? { user, password } : undefined;
  }
  get autoLoginEnabled(): boolean {
    return Boolean(this.autoLoginData);
  }

  set whitelabelConfig(config: { secureCdnURL?: string } | undefined) {
    this.#whitelabelConfig = config;
  }
  get secureCdnURL(): string | undefined {
    return this.#whitelabelConfig?.secureCdnURL;
  }
}

function testerConfig({ appSlug, system }: AppConfig): AppConfig | undefined {
  if (!testTenants.includes(appSlug) || system?.type !== "test") return undefined;
  try {
    return (JSON.parse(localStorage.getItem("testBranchConfig") ?? "null") as AppConfig | null) ?? undefined;
  } catch {
    return undefined;
  }
}

export const App = new AppState();

setClientAdapter(App);
(globalThis as { App?: AppState }).App = App;
