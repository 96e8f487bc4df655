/** The session of this device: its ids, its user and its tenant. Whatever changes in them is told. */
import { nanoid } from "nanoid";
import { api } from "../api/api";
import { inTime } from "../api/inTime";
import type { BranchConfig, BranchRecord, Id, SessionInfo, UserConfig, UserRecord } from "../api/records";
import { isBreakingException } from "../api/ServerException";
import { App } from "../config/App";
import { FlagMgr } from "../config/FlagMgr";
import { ownDeviceStorage } from "../storage/ownDeviceStorage";
import { ownTabStorage } from "../storage/ownTabStorage";
import { PrefixedStorage } from "../storage/PrefixedStorage";
import { installRequestSettings } from "./requestSettings";
import type { SessionEmitter } from "./SessionEvents";

/** A session for one flow only: signing up, setting a password, confirming. `type` names the answer that gave it. */
export type TemporarySession = Partial<SessionInfo> & { type?: string };

/** Whose session has ended by itself, and is gone from this device. Other front ends only remove it, to sign out. */
const endedKey = "endedSession";

export class Session {
  #held?: SessionInfo;
  #temporary?: TemporarySession;
  #csrfToken?: string;
  /** The last question whether it has ended, and when it was asked. */
  #check?: { askedAt: number; answer: Promise<boolean | undefined> };

  constructor(private readonly events: SessionEmitter) {}

  /** Takes over the stored session. The start-up calls it once, after the configuration is there. */
  initialize(): void {
    FlagMgr.setDeployedFlags(this.getBranchSnapshot()?.config?.flags);
    installRequestSettings(this);
    // A simulated visit to the public area is one without a user, whoever is signed in on this device.
    const stored = App.isInPublicSimulationMode ? null : PrefixedStorage.getItem<SessionInfo>("sessionInfo");
    this._applySessionInfo(stored);
  }

  getSessionID(): string | undefined {
    return this.#temporary?.sessionID ?? this.#held?.sessionID;
  }

  /** Replaces the id of the session, in the storage too, so that it outlives a reload. */
  patchSessionID(sessionID: string): void {
    this.#held = { ...this.#held, sessionID };
    PrefixedStorage.setItem("sessionInfo", {
      ...PrefixedStorage.getItem<SessionInfo>("sessionInfo"),
      sessionID,
    });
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
    if (sessionID && !user && !type) PrefixedStorage.setItem("sessionInfo", { sessionID });
  }

  resetTemporarySessionInfo(): void {
    this.#temporary = undefined;
  }

  /** Applies a session without storing it; nothing means that nobody is there. */
  _applySessionInfo(session: SessionInfo | null | undefined): void {
    if (session?.user) ownTabStorage.handTo(session.user.id);
    this.#change(() => {
      this.#held = session ?? undefined;
      this.#csrfToken = session ? (session.csrfToken ?? this.#csrfToken) : undefined;
      FlagMgr.parseFromSessionInfo(session);
      this.events.emit("sessionApplied", this.#held);
    });
  }

  /** Makes the answer of a discovery or a sign-in the session of this device; one without user signs out. */
  takeSession(session: SessionInfo): void {
    if (session.user) {
      this.resetTemporarySessionInfo();
      this._applySessionInfo(session);
      PrefixedStorage.setItem("sessionInfo", session);
      PrefixedStorage.setItem(endedKey, null);
      ownDeviceStorage.open(session.user.id);
      return;
    }
    // Somebody may have signed in in another tab meanwhile: that session is not the one that has ended.
    const stored = PrefixedStorage.getItem<SessionInfo>("sessionInfo");
    const userID = this.#held?.user?.id;
    const isOther = stored?.user && stored.user.id !== userID;
    const hasLeft = !this.isOnDevice() || !ownDeviceStorage.isOpenTo(userID);
    const ended = [this.#held?.sessionID, this.#temporary?.sessionID];
    this._applySessionInfo({ ...session, sessionID: undefined });
    if (isOther || !ended.includes(stored?.sessionID)) return;
    if (userID) PrefixedStorage.setItem(endedKey, hasLeft ? null : userID);
    PrefixedStorage.setItem("sessionInfo", null);
  }

  noticeEnd(): void {
    if (this.getUser()) this.events.emit("sessionEnded");
  }

  isOnDevice(): boolean {
    const stored = PrefixedStorage.getItem<SessionInfo>("sessionInfo");
    return (stored?.user?.id ?? PrefixedStorage.getItem(endedKey)) === this.getUserId();
  }

  async hasEnded(sentAt: number): Promise<boolean | undefined> {
    if (!this.#runningFor()) return undefined;
    if (!this.#check || this.#check.askedAt < sentAt) {
      const answer = inTime(api.discover()).then(
        (session) => !session.user && !isBreakingException(session),
        () => undefined,
      );
      this.#check = { askedAt: performance.now(), answer };
    }
    return this.#check.answer;
  }

  isUncertain(): boolean {
    return Boolean(this.#runningFor()) && !this.getSessionID() && !PrefixedStorage.getItem("sessionInfo");
  }

  givesWay(discovered?: SessionInfo): boolean {
    const userID = this.#runningFor();
    if (!userID) return false;
    if (discovered?.user && discovered.user.id !== userID) PrefixedStorage.setItem("sessionInfo", discovered);
    const stored = PrefixedStorage.getItem<SessionInfo>("sessionInfo");
    if (!stored?.user || stored.user.id === userID) return false;
    this.events.emit("sessionReplaced");
    return true;
  }

  /**
   * Whose pages are on screen. A start is still to find out, and a sign-in goes its own way. A simulated visit to the
   * public area has nothing to do with whoever is signed in on this device.
   */
  #runningFor(): Id | undefined {
    if (App.isInPublicSimulationMode) return undefined;
    return document.documentElement.classList.contains("loggedin") ? this.#held?.user?.id : undefined;
  }

  /** Whoever has signed in again in another tab goes on here, too. */
  goOnWithDevice(): void {
    const stored = PrefixedStorage.getItem<SessionInfo>("sessionInfo");
    if (!stored?.user || !this.isOnDevice()) return;
    this.#held = { ...this.#held, sessionID: stored.sessionID };
    this.#csrfToken = stored.csrfToken ?? this.#csrfToken;
    this.events.emit("sessionRenewed");
  }

  /** Also true while only the id of a user's session is known and the record is still to come. */
  hasUser(): boolean {
    return Boolean(this.getUser() ?? (this.getSessionID() && !this.#held?.token));
  }

  getUser(): UserRecord | undefined {
    return this.#temporary?.user ?? this.#held?.user;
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
      else this.#held = { ...this.#held, user: updated };
      FlagMgr.setUserFlags(updated.config?.flags);
    });
  }

  updateUserConfig(config: UserConfig): void {
    const user = this.getUser();
    if (user) this.updateUser({ ...user, config: { ...user.config, ...config } });
  }

  /** There are groups that the user may join and leave. */
  hasGroups(): boolean {
    return Boolean(this.#held?.groups?.total);
  }

  /** The tenant of the session; with `fallback` the build's own before there is a session. */
  getBranch(fallback = false): BranchRecord | undefined {
    const branch = this.getUser()?.branch ?? this.#held?.token?.branch;
    return branch ?? (fallback ? this.getBranchSnapshot() : undefined);
  }

  getBranchConfig(fallback = false): BranchConfig | undefined {
    return this.getBranch(fallback)?.config;
  }

  getBranchSnapshot(): BranchRecord | undefined {
    return App.branchSnapshot;
  }

  /** Makes a change and tells the listeners what is different after it. */
  #change(apply: () => void): void {
    const before = this.#describe();
    apply();
    const after = this.#describe();
    const differs = (aspect: keyof typeof after) =>
      JSON.stringify(before[aspect]) !== JSON.stringify(after[aspect]);

    if (differs("session")) this.events.emit("sessionChanged");
    if (differs("branch")) this.events.emit("branchChanged");
    if (differs("config")) this.events.emit("branchConfigChanged");
    if (differs("locales") && after.config) this.events.emit("branchLocalesChanged", after.config);
    if (differs("userLocale")) this.events.emit("userLocaleChanged");
    if (differs("notifications") && after.notifications) {
      this.events.emit("notificationSettingsChanged", after.notifications);
    }
    if (differs("groups")) this.events.emit("userGroupsChanged");
    const user = this.getUser();
    if (differs("profile") && user) this.events.emit("userSystemProfileFieldChanged", user);
  }

  /** The aspects of a session that have listeners of their own. */
  #describe() {
    const { sessionID, user, token } = this.#held ?? {};
    const { id, name, colors, image, config } = this.getBranch(true) ?? {};
    const { firstName, lastName, avatar, profile, groupIDs } = this.getUser() ?? {};
    return {
      session: sessionID ?? user?.id ?? (token && "public"),
      branch: [id, name, colors, image],
      config,
      locales: [config?.availableLocales, config?.defaultLocale],
      userLocale: this.getUserConfig("locale"),
      notifications: this.getUserConfig("notificationSettings"),
      groups: groupIDs,
      profile: [firstName, lastName, avatar, profile],
    };
  }
}
