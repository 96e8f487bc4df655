/**
 * Who is there: the session of this device with its user, tenant, menu and plugins. Everyone asks here who the
 * user is and what the user may do, and learns of changes by events.
 */
import { EventEmitter } from "eventemitter3";
import type {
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

export interface SessionEvents {
  menuChanged: (menu: MenuNode[]) => void;
  /** The root of the menu, after every refresh. */
  menuRefreshed: (root: MenuNode) => void;
  branchChanged: () => void;
  branchConfigChanged: () => void;
  branchLocalesChanged: (config: BranchConfig) => void;
  userLocaleChanged: () => void;
  notificationSettingsChanged: (settings: NotificationSettings) => void;
  userSystemProfileFieldChanged: (user?: UserRecord) => void;
}

export type FeedType = "dashboard" | "posts";
type NativePlatform = "ios" | "android";
export type AppLinkSection = NonNullable<BranchConfig["appDistribution"]>["sections"][number];

/** A node of the menu as it is held: nested ones name their parent. */
export type HeldMenuNode = MenuNode & { parent?: { id: Id } };

declare const todo: never;

export class AuthMgr extends EventEmitter<SessionEvents> {
  /** Reads the start address and the stored session and installs the request settings. The start-up calls it once. */
  initialize(): void {}

  getSessionID(): string | undefined {
    return todo;
  }
  patchSessionID(_sessionID: string): void {}
  getCsrfToken(): string | undefined {
    return todo;
  }
  setCsrfToken(_token: string | undefined): void {}
  createRequestId(): string {
    return todo;
  }
  applyTemporarySessionInfo(_session: Partial<SessionInfo>): void {}
  resetTemporarySessionInfo(): void {}
  hasFlag(_flag: string): boolean {
    return todo;
  }
  /** Applies a session without storing it; nothing means signed out. */
  _applySessionInfo(_session: SessionInfo | null | undefined): void {}
  /**
   * Makes the answer of a discovery or a sign-in the session of this device: applies and stores it. An answer
   * without user signs out.
   */
  takeSession(_session: SessionInfo): void {}

  hasUser(): boolean {
    return todo;
  }
  getUser(): UserRecord | undefined {
    return todo;
  }
  getUserId(): Id | undefined {
    return todo;
  }
  getUserConfig(): UserConfig | undefined;
  getUserConfig<K extends keyof UserConfig>(key: K): UserConfig[K];
  getUserConfig(_key?: keyof UserConfig): unknown {
    return todo;
  }
  /** Replaces the held user record; a record without tenant or config keeps the held ones. */
  updateUser(_user: UserRecord): void {}
  /** Replaces the user's configuration after the server has answered a change. */
  updateUserConfig(_config: UserConfig): void {}
  getUserName(): string | undefined {
    return todo;
  }
  hasCredentials(): boolean {
    return todo;
  }
  isTemporaryUser(): boolean {
    return todo;
  }
  isSimpleCodeUser(): boolean {
    return todo;
  }
  isSSOUserOnly(): boolean {
    return todo;
  }
  hasEmailAddress(): boolean {
    return todo;
  }
  hasPlaceholderEmailAddress(): boolean {
    return todo;
  }
  getPrimaryEmailAddress(_user?: UserRecord): string | undefined {
    return todo;
  }
  hasPreventTracking(): boolean {
    return todo;
  }
  isChatOptOut(): boolean {
    return todo;
  }
  getNotificationSettings(): NotificationSettings | undefined {
    return todo;
  }
  hasGroups(): boolean {
    return todo;
  }
  getGroupIDsKey(): string {
    return todo;
  }

  /** The tenant of the session; with `fallback` the build's tenant before there is a session. */
  getBranch(_fallback = false): BranchRecord | undefined {
    return todo;
  }
  getBranchConfig(_fallback = false): BranchConfig | undefined {
    return todo;
  }
  getBranchSnapshot(): BranchRecord | undefined {
    return todo;
  }
  /** Whether `rights` (of a record), or without it the user, hold the right. */
  hasRight(_right: Right, _rights?: Right[]): boolean {
    return todo;
  }
  canAccessTrash(): boolean {
    return todo;
  }
  canAccessCampaigns(): boolean {
    return todo;
  }
  getWebURL(): string {
    return todo;
  }
  isClient(): boolean {
    return todo;
  }
  isAdminPanel(): boolean {
    return todo;
  }
  isControlPanel(): boolean {
    return todo;
  }
  isAccessPage(): boolean {
    return todo;
  }
  isPrivilegedArea(): boolean {
    return todo;
  }
  setLocations(_names: string[]): void {}

  getMenu(): HeldMenuNode[] {
    return todo;
  }
  /** Settles in every start: with the menu, or empty when nobody is there or it could not be loaded. */
  getMenuAsync(): Promise<HeldMenuNode[]> {
    return todo;
  }
  getMenuItem(_id: Id): HeldMenuNode | undefined {
    return todo;
  }
  getHomeMenuItem(): HeldMenuNode | undefined {
    return todo;
  }
  /** Never rejects; answers the menu that is held afterwards. */
  refreshMenu(): Promise<HeldMenuNode[]> {
    return todo;
  }

  hasPlugin(_id: string): boolean {
    return todo;
  }
  getPlugin(_id: string): PluginRecord | undefined {
    return todo;
  }
  getInstallation(_id: Id): Installation | undefined {
    return todo;
  }

  getBranchProfileFields(): Record<string, ProfileField> {
    return todo;
  }
  getSortedBranchProfileFields(): ProfileField[] {
    return todo;
  }
  isSystemBranchProfileField(_field: ProfileField): boolean {
    return todo;
  }

  hasOnboardingConfig(): boolean {
    return todo;
  }
  setHasOnboardingConfig(): void {}
  getOnboardingConfig(): OnboardingConfig | undefined {
    return todo;
  }
  getOnboardingView(_id: string): OnboardingView | undefined {
    return todo;
  }

  getBranchLegalConfig(): LegalConfig | undefined {
    return todo;
  }
  getBranchLegalDocuments(): Record<string, LegalDocument> {
    return todo;
  }
  updateBranchLegalConfig(_config: LegalConfig): void {}

  getAppLinks(_platform?: NativePlatform): AppLinkSection[] {
    return todo;
  }
  getStoreLink(_platform?: NativePlatform): string | undefined {
    return todo;
  }
  getCustomDownloadLink(_platform?: NativePlatform): string | undefined {
    return todo;
  }
  getRecommendedAppVersion(_platform?: NativePlatform): string | undefined {
    return todo;
  }
  isUpdateAvailable(): boolean {
    return todo;
  }
  getUpdateVersion(): string | undefined {
    return todo;
  }
  hasSeenUpdateNotification(_version: string): boolean {
    return todo;
  }
  markUpdateNotificationSeen(_version: string): void {}
  getRedirectURL(_url: string): string {
    return todo;
  }
  hasABMDistributionEnabled(): boolean {
    return todo;
  }
  getABMRedemptionLink(): string | undefined {
    return todo;
  }

  getFeedTypePreference(_menuItemID: Id): FeedType | undefined {
    return todo;
  }
  setFeedTypePreference(_menuItemID: Id, _type: FeedType): void {}
}

export const authMgr = new AuthMgr();
