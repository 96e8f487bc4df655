/** What follows from the user's record: how the user signs in, can be reached, and what the user wants. */
import type { FeedType, Id, NotificationSettings, Right } from "../api/records";
import { PrefixedStorage } from "../storage/PrefixedStorage";
import type { Session } from "./Session";

const feedTypesKey = "feed_types";

export class Account {
  constructor(private readonly session: Session) {}

  getUserName(): string | undefined {
    return this.session.getUser()?.userName;
  }

  /**
   * An explicit `hasPassword` decides, even when false. Only where it is missing does the kind of
   * sign-in count: "sso" then means no password, any other kind means one.
   */
  hasCredentials(): boolean {
    const user = this.session.getUser();
    return Boolean(user && (user.hasPassword ?? user.signInKind !== "sso"));
  }

  isTemporaryUser(): boolean {
    return this.session.getUser()?.signInKind === "temporary";
  }

  isSimpleCodeUser(): boolean {
    return this.session.getUser()?.signInKind === "simpleCode";
  }

  /**
   * A user who signs in by "sso" but has `hasPassword` set to true does not count.
   */
  isSSOUserOnly(): boolean {
    return this.session.getUser()?.signInKind === "sso" && !this.hasCredentials();
  }

  hasEmailAddress(): boolean {
    return Boolean(this.getPrimaryEmailAddress());
  }

  hasPlaceholderEmailAddress(): boolean {
    return Boolean(this.session.getUser()?.emails?.placeholder);
  }

  getPrimaryEmailAddress(user = this.session.getUser()): string | undefined {
    return user?.emails?.primary;
  }

  /** Whether the list, a record's rights, holds the right; without a list, whether the user does. */
  hasRight(right: Right, rights = this.session.getUser()?.rights): boolean {
    // Without a user or a list there is no right.
    return rights?.includes(right) ?? false;
  }

  /** Differs whenever the user's groups differ. */
  getGroupIDsKey(): string {
    // Sorting makes the order irrelevant: b,a and a,b both give "a,b". `toSorted` works on a copy,
    // so the user's record keeps its order. No groups give an empty key.
    return (this.session.getUser()?.groupIDs ?? []).toSorted().join(",");
  }

  hasPreventTracking(): boolean {
    return Boolean(this.session.getUserConfig("preventTracking"));
  }

  isChatOptOut(): boolean {
    // The configuration wins over the record, also with false; the record counts only where the
    // configuration has no value.
    return Boolean(this.session.getUserConfig("chatOptOut") ?? this.session.getUser()?.chatOptOut);
  }

  getNotificationSettings(): NotificationSettings | undefined {
    return this.session.getUserConfig("notificationSettings");
  }

  getFeedTypePreference(menuItemID: Id): FeedType | undefined {
    return PrefixedStorage.getItem<Record<Id, FeedType>>(feedTypesKey)?.[menuItemID];
  }

  setFeedTypePreference(menuItemID: Id, type: FeedType): void {
    const types = PrefixedStorage.getItem<Record<Id, FeedType>>(feedTypesKey);
    // Spreading keeps the choices for other menu items, and adds nothing when none are stored yet.
    PrefixedStorage.setItem(feedTypesKey, { ...types, [menuItemID]: type });
  }
}
