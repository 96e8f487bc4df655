/**
 * Who is there: the session of this device with its user, tenant, menu and plugins. Everyone asks here who the
 * user is and what the user may do, and learns of changes by events.
 */
import { EventEmitter } from "eventemitter3";
import { nanoid } from "nanoid";
import type {
  AppDistribution,
  BranchConfig,
  BranchRecord,
  Id,
  Installation,
  LegalConfig,
  LegalDocument,
  MenuNode,
  NotificationSettings,
  OnboardingConfig,
  OnboardingView,
  PluginRecord,
  ProfileField,
  Right,
  SessionInfo,
  UserConfig,
  UserRecord,
} from "../api/records";
import { provideSessionHolder } from "../api/sessionHolder";
import { App } from "../config/App";
import { FeatureFlag, FlagMgr } from "../config/FlagMgr";
import { razo } from "../razo";
import { ownTabStorage } from "../storage/ownTabStorage";
import { storageMgr } from "../storage/storageMgr";
import { yq } from "../yq";
import {
  appLinkSections,
  hasSeenUpdate,
  nativePlatform,
  newerVersion,
  rememberSeenUpdate,
  type AppLinkSection,
  type NativePlatform,
} from "./appDistribution";
import type { HeldMenuNode } from "./HeldMenu";
import { installRequestSettings } from "./requestSettings";
import { SessionMenu } from "./SessionMenu";

export interface SessionEvents {
  menuChanged: (menu: HeldMenuNode[]) => void;
  /** The root of the menu, after every refresh. */
  menuRefreshed: (root: MenuNode) => void;
  branchChanged: () => void;
  branchConfigChanged: () => void;
  branchLocalesChanged: (config: BranchConfig) => void;
  userLocaleChanged: () => void;
  notificationSettingsChanged: (settings: NotificationSettings) => void;
  userSystemProfileFieldChanged: (user: UserRecord) => void;
  /** The server no longer knows the session of somebody who is signed in. Told again with each call that finds out. */
  sessionEnded: () => void;
}

export type FeedType = "dashboard" | "posts";

/** A session for one flow only: signing up, setting a password, confirming. `type` names the answer that gave it. */
export type TemporarySession = Partial<SessionInfo> & { type?: string };

const systemProfileFields = [
  "avatar",
  "firstName",
  "lastName",
  "position",
  "department",
  "location",
  "phoneNumber",
  "publicEmailAddress",
];

const feedTypesKey = "feed_types";

export class AuthMgr extends EventEmitter<SessionEvents> {
  #session?: SessionInfo;
  #temporary?: TemporarySession;
  #csrfToken?: string;
  #onboarding?: OnboardingConfig;
  #hasOnboarding = false;
  #legalConfig?: LegalConfig;
  readonly #menu = new SessionMenu({
    refreshed: (root) => this.emit("menuRefreshed", root),
    changed: (items) => this.emit("menuChanged", items),
  });
  #locations: string[] = [];

  /** Takes over the stored session. The start-up calls it once, after the configuration is there. */
  initialize(): void {
    FlagMgr.setDeployedFlags(this.getBranchSnapshot()?.config?.flags);
    installRequestSettings(this);
    // A simulated visit to the public area is one without a user, whoever is signed in on this device.
    const stored = App.isInPublicSimulationMode ? null : storageMgr.getItem<SessionInfo>("sessionInfo");
    this._applySessionInfo(stored);
  }

  // Session

  getSessionID(): string | undefined {
    return this.#temporary?.sessionID ?? this.#session?.sessionID;
  }

  /** Replaces the id of the session, in the storage too, so that it outlives a reload. */
  patchSessionID(sessionID: string): void {
    this.#session = { ...this.#session, sessionID };
    storageMgr.setItem("sessionInfo", { ...storageMgr.getItem<SessionInfo>("sessionInfo"), sessionID });
  }

  getCsrfToken(): string | undefined {
    return this.#temporary?.csrfToken ?? this.#csrfToken;
  }

  setCsrfToken(token: string | undefined): void {
    this.#csrfToken = token;
    if (this.#temporary) this.#temporary = { ...this.#temporary, csrfToken: undefined };
  }

  createRequestId(): string {
    return nanoid();
  }

  /**
   * Lays a session over the held one until `resetTemporarySessionInfo`. A mere id comes from a finished single
   * sign-on: it is kept for the next start, which finds out whose it is.
   */
  applyTemporarySessionInfo(session: TemporarySession): void {
    this.#temporary = session;
    const { sessionID, user, type } = session;
    if (sessionID && !user && !type) storageMgr.setItem("sessionInfo", { sessionID });
  }

  resetTemporarySessionInfo(): void {
    this.#temporary = undefined;
  }

  /** Applies a session without storing it; nothing means that nobody is there. */
  _applySessionInfo(session: SessionInfo | null | undefined): void {
    if (session?.user) ownTabStorage.handTo(session.user.id);
    this.#change(() => {
      this.#session = session ?? undefined;
      this.#csrfToken = session ? (session.csrfToken ?? this.#csrfToken) : undefined;
      this.#onboarding = session?.app?.onboarding ?? this.#onboarding;
      this.#legalConfig = undefined;
      FlagMgr.parseFromSessionInfo(session);
    });
  }

  /** Makes the answer of a discovery or a sign-in the session of this device; one without user signs out. */
  takeSession(session: SessionInfo): void {
    if (session.user) {
      this.resetTemporarySessionInfo();
      this._applySessionInfo(session);
      storageMgr.setItem("sessionInfo", session);
      return;
    }
    // Somebody may have signed in in another tab meanwhile: that session is not the one that has ended.
    const stored = storageMgr.getItem<SessionInfo>("sessionInfo")?.sessionID;
    const ended = [this.#session?.sessionID, this.#temporary?.sessionID];
    this._applySessionInfo({ ...session, sessionID: undefined });
    if (ended.includes(stored)) storageMgr.setItem("sessionInfo", null);
  }

  noticeEnd(): void {
    if (this.getUser()) this.emit("sessionEnded");
  }

  hasFlag(flag: string): boolean {
    return FlagMgr.has(flag);
  }

  // User

  /** Also true while only the id of a user's session is known and the record is still to come. */
  hasUser(): boolean {
    return Boolean(this.getUser() ?? (this.getSessionID() && !this.#session?.token));
  }

  getUser(): UserRecord | undefined {
    return this.#temporary?.user ?? this.#session?.user;
  }

  getUserId(): Id | undefined {
    return this.getUser()?.id;
  }

  getUserConfig(): UserConfig | undefined;
  getUserConfig<K extends keyof UserConfig>(key: K): UserConfig[K];
  getUserConfig(key?: keyof UserConfig): unknown {
    const config = this.getUser()?.config;
    return key ? config?.[key] : config;
  }

  /** Replaces the held record. What only a session's record carries (tenant, configuration) stays when missing. */
  updateUser(user: UserRecord): void {
    this.#change(() => {
      const updated = { ...user };
      const held = this.getUser();
      updated.branch ??= held?.branch;
      updated.config ??= held?.config;
      if (this.#temporary?.user) this.#temporary = { ...this.#temporary, user: updated };
      else this.#session = { ...this.#session, user: updated };
      FlagMgr.setUserFlags(updated.config?.flags);
    });
  }

  updateUserConfig(config: UserConfig): void {
    const user = this.getUser();
    if (user) this.updateUser({ ...user, config: { ...user.config, ...config } });
  }

  getUserName(): string | undefined {
    return this.getUser()?.userName;
  }

  hasCredentials(): boolean {
    const user = this.getUser();
    return Boolean(user && (user.hasPassword ?? user.signInKind !== "sso"));
  }

  isTemporaryUser(): boolean {
    return this.getUser()?.signInKind === "temporary";
  }

  isSimpleCodeUser(): boolean {
    return this.getUser()?.signInKind === "simpleCode";
  }

  isSSOUserOnly(): boolean {
    return this.getUser()?.signInKind === "sso" && !this.hasCredentials();
  }

  hasEmailAddress(): boolean {
    return Boolean(this.getPrimaryEmailAddress());
  }

  hasPlaceholderEmailAddress(): boolean {
    return Boolean(this.getUser()?.emails?.placeholder);
  }

  getPrimaryEmailAddress(user = this.getUser()): string | undefined {
    return user?.emails?.primary;
  }

  hasPreventTracking(): boolean {
    return Boolean(this.getUserConfig("preventTracking"));
  }

  isChatOptOut(): boolean {
    return Boolean(this.getUserConfig("chatOptOut") ?? this.getUser()?.chatOptOut);
  }

  getNotificationSettings(): NotificationSettings | undefined {
    return this.getUserConfig("notificationSettings");
  }

  /** There are groups that the user may join and leave. */
  hasGroups(): boolean {
    return Boolean(this.#session?.groups?.total);
  }

  /** Differs whenever the user's groups differ. */
  getGroupIDsKey(): string {
    return (this.getUser()?.groupIDs ?? []).toSorted().join(",");
  }

  // Tenant, rights and front end

  /** The tenant of the session; with `fallback` the build's own before there is a session. */
  getBranch(fallback = false): BranchRecord | undefined {
    const branch = this.getUser()?.branch ?? this.#session?.token?.branch;
    return branch ?? (fallback ? this.getBranchSnapshot() : undefined);
  }

  getBranchConfig(fallback = false): BranchConfig | undefined {
    return this.getBranch(fallback)?.config;
  }

  getBranchSnapshot(): BranchRecord | undefined {
    return App.branchSnapshot;
  }

  /** Whether the list, a record's rights, holds the right; without a list, whether the user does. */
  hasRight(right: Right, rights = this.getUser()?.rights): boolean {
    return rights?.includes(right) ?? false;
  }

  canAccessTrash(): boolean {
    return this.hasFlag(FeatureFlag.TRASH);
  }

  canAccessCampaigns(): boolean {
    return this.hasFlag(FeatureFlag.CAMPAIGNS) && Boolean(this.getUser());
  }

  /** The origin under which the tenant's web app is reached, also from inside a native shell. */
  getWebURL(): string {
    return App.system.webURLs.default;
  }

  isClient(): boolean {
    return yq.component === "client";
  }

  isAdminPanel(): boolean {
    return yq.component === "admin";
  }

  isControlPanel(): boolean {
    return yq.component === "control";
  }

  isAccessPage(): boolean {
    return yq.component === "access";
  }

  isPrivilegedArea(): boolean {
    return this.isAdminPanel() || this.isControlPanel();
  }

  /** Mirrors the places where the user is as classes on the document root. */
  setLocations(names: string[]): void {
    const classNames = (list: string[]) => list.map((name) => `location-${name.toLowerCase()}`);
    document.documentElement.classList.remove(...classNames(this.#locations));
    document.documentElement.classList.add(...classNames(names));
    this.#locations = [...names];
  }

  // Menu, plugins and installations

  getMenu(): HeldMenuNode[] {
    return this.#menu.items;
  }

  /** Settles in every start: with the menu, which is empty when nobody is there or it could not be loaded. */
  async getMenuAsync(): Promise<HeldMenuNode[]> {
    return this.hasUser() ? this.#menu.whenAvailable() : this.getMenu();
  }

  /** The start has found that the session cannot go on yet: nobody shall wait for its menu. */
  skipMenu(): void {
    this.#menu.skip();
  }

  getMenuItem(id: Id): HeldMenuNode | undefined {
    return this.#menu.node(id);
  }

  getHomeMenuItem(): HeldMenuNode | undefined {
    return this.#menu.home;
  }

  /** Whether something that belongs to the menu was asked for before the menu itself was. */
  isOlderThanMenu(askedAt: number): boolean {
    return askedAt < this.#menu.askedAt;
  }

  /** Never rejects: answers the menu that is held afterwards. A refresh under way is shared. */
  refreshMenu(): Promise<HeldMenuNode[]> {
    return this.#menu.refresh();
  }

  hasPlugin(id: string): boolean {
    return Boolean(this.getPlugin(id));
  }

  getPlugin(id: string): PluginRecord | undefined {
    return this.getBranch()?.plugins?.data.find((plugin) => plugin.id === id);
  }

  getInstallation(id: Id): Installation | undefined {
    return this.#menu.installation(id);
  }

  // Profile fields

  getBranchProfileFields(): Record<string, ProfileField> {
    return Object.fromEntries(this.getSortedBranchProfileFields().map((field) => [field.slug, field]));
  }

  getSortedBranchProfileFields(): ProfileField[] {
    return this.getBranchConfig()?.profileFields ?? [];
  }

  isSystemBranchProfileField({ slug }: Pick<ProfileField, "slug">): boolean {
    return systemProfileFields.includes(slug);
  }

  // Server-driven sign-in

  hasOnboardingConfig(): boolean {
    return this.#hasOnboarding || Boolean(this.#onboarding);
  }

  setHasOnboardingConfig(): void {
    this.#hasOnboarding = true;
  }

  getOnboardingConfig(): OnboardingConfig | undefined {
    return this.#onboarding;
  }

  getOnboardingView(id: string): OnboardingView | undefined {
    return this.#onboarding?.views.find((view) => view.id === id);
  }

  // Legal documents

  getBranchLegalConfig(): LegalConfig | undefined {
    return this.#legalConfig ?? this.getBranchConfig(true)?.legal;
  }

  getBranchLegalDocuments(): Record<string, LegalDocument> {
    const documents = this.getBranchLegalConfig()?.items ?? [];
    return Object.fromEntries(documents.map((document) => [document.slug, document]));
  }

  updateBranchLegalConfig(config: LegalConfig): void {
    this.#legalConfig = config;
  }

  // The native app: links and updates

  getAppLinks(platform?: NativePlatform): AppLinkSection[] {
    return appLinkSections(this.#distribution, platform);
  }

  getStoreLink(platform?: NativePlatform): string | undefined {
    return this.#forPlatform("storeLinks", platform);
  }

  getCustomDownloadLink(platform?: NativePlatform): string | undefined {
    return this.#forPlatform("downloadLinks", platform);
  }

  getRecommendedAppVersion(platform?: NativePlatform): string | undefined {
    return this.#forPlatform("recommendedVersions", platform);
  }

  isUpdateAvailable(): boolean {
    return Boolean(this.getUpdateVersion());
  }

  getUpdateVersion(): string | undefined {
    return newerVersion(this.#distribution);
  }

  hasSeenUpdateNotification(version: string): boolean {
    return hasSeenUpdate(version);
  }

  markUpdateNotificationSeen(version: string): void {
    rememberSeenUpdate(version);
  }

  /** The server's detour to a link of the app's distribution; iOS opens such links only from a web page. */
  getRedirectURL(url: string): string {
    return `${App.system.baseURL}/api/redirect?url=${encodeURIComponent(url)}`;
  }

  hasABMDistributionEnabled(): boolean {
    return this.getAppLinks().some(({ type }) => type === "appleBusinessManager");
  }

  getABMRedemptionLink(): string | undefined {
    return this.#distribution?.redemptionLink;
  }

  // Preferences

  getFeedTypePreference(menuItemID: Id): FeedType | undefined {
    return storageMgr.getItem<Record<Id, FeedType>>(feedTypesKey)?.[menuItemID];
  }

  setFeedTypePreference(menuItemID: Id, type: FeedType): void {
    const types = storageMgr.getItem<Record<Id, FeedType>>(feedTypesKey);
    storageMgr.setItem(feedTypesKey, { ...types, [menuItemID]: type });
  }

  get #distribution(): AppDistribution | undefined {
    return this.getBranchConfig(true)?.appDistribution;
  }

  #forPlatform(
    links: "storeLinks" | "downloadLinks" | "recommendedVersions",
    platform?: NativePlatform,
  ): string | undefined {
    const chosen = nativePlatform(platform);
    return chosen && this.#distribution?.[links]?.[chosen];
  }

  /** Makes a change and tells the listeners what is different after it. */
  #change(apply: () => void): void {
    const before = this.#describe();
    apply();
    const after = this.#describe();
    const differs = (...aspects: (keyof typeof after)[]) =>
      aspects.some((aspect) => JSON.stringify(before[aspect]) !== JSON.stringify(after[aspect]));

    if (differs("session")) this.#menu.begin(this.#publicMenu);
    if (differs("branch")) this.emit("branchChanged");
    if (differs("config")) this.emit("branchConfigChanged");
    if (differs("locales") && after.config) this.emit("branchLocalesChanged", after.config);
    if (differs("userLocale")) this.emit("userLocaleChanged");
    if (differs("notifications") && after.notifications) {
      this.emit("notificationSettingsChanged", after.notifications);
    }
    const user = this.getUser();
    if (differs("profile") && user) this.emit("userSystemProfileFieldChanged", user);
  }

  /** The aspects of a session that have listeners of their own. */
  #describe() {
    const { sessionID, user, token } = this.#session ?? {};
    const { id, name, colors, image, config } = this.getBranch(true) ?? {};
    const { firstName, lastName, avatar, profile } = this.getUser() ?? {};
    return {
      session: sessionID ?? user?.id ?? (token && "public"),
      branch: [id, name, colors, image],
      config,
      locales: [config?.availableLocales, config?.defaultLocale],
      userLocale: this.getUserConfig("locale"),
      notifications: this.getNotificationSettings(),
      profile: [firstName, lastName, avatar, profile],
    };
  }

  /** Nobody there means an empty menu; that of a user is still to be loaded. */
  get #publicMenu(): MenuNode[] | undefined {
    return this.hasUser() ? undefined : (this.#session?.token?.menuNodes?.data ?? []);
  }
}

export const authMgr = new AuthMgr();

provideSessionHolder(authMgr);
razo.setModule("yq.authMgr", authMgr);
