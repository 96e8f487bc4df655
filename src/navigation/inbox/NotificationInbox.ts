/**
 * The user's notifications: the entries loaded so far, how many of them are new to the user, and which are read.
 * Regular checks keep them up to date. While the user looks at the list, new entries wait, so that nothing moves
 * under the finger; changes of listed entries show at once.
 */
import { EventEmitter } from "eventemitter3";
import { type InboxQuery, NotificationsInboxClient } from "../../core/api/NotificationsInboxClient";
import type { Id, InboxEntry, InboxPage, Iso } from "../../core/api/records";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { i18n } from "../../core/i18n/i18n";
import { razo } from "../../core/razo";
import { RecordWrites, startOfRead } from "../../core/state/RecordWrites";
import { Growl } from "../../ui-kit/growl/Growl";
import { LIVE_UPDATE_INTERVAL_MS } from "./NotificationConstants";
import { RowHeightCache } from "./RowHeightCache";

export type LoadType = "reload" | "loadMore" | "loadUpdates";

export interface InboxEvents {
  unseenCount: [event: { unseen: number }];
  /** `updates`: the rows whose content changed; none when rows have moved. */
  entriesUpdated: [event: { entries: readonly InboxEntry[]; updates: { id: Id; index: number }[] }];
  startedLoading: [event: { type: LoadType }];
  /** Also after a failure. */
  finishedLoading: [event: { type: LoadType }];
  pendingUpdates: [event: { hasPendingUpdates: boolean }];
}

/** One state of one entry. */
type UpdateReference = { id: Id; updatedAt: Iso };

const UPDATES_PAGE_SIZE = 10;

const isSameState = (first: UpdateReference | undefined, second: UpdateReference) =>
  first?.id === second.id && first.updatedAt === second.updatedAt;

export class NotificationInbox extends EventEmitter<InboxEvents> {
  /** Newest first. Every change brings a new list. */
  entries: readonly InboxEntry[] = [];
  /** False until there is a first list, be it an empty one. */
  isInitialized = false;
  readonly rowHeightCache = new RowHeightCache();

  readonly #writes = new RecordWrites<InboxEntry>({
    get: (id) => this.getEntryById(id).entry,
    put: (entry) => this.updateEntry(entry.id, entry),
  });
  #entryIdToIndex = new Map<Id, number>();
  #unseen = 0;
  #cursor?: string;
  /** Up to here the entries can be marked as seen. */
  #newestId?: Id;
  /** The newest change on the server that the list has taken over. */
  #lastUpdated?: UpdateReference;
  #isInboxActive = false;
  #hasPendingNewEntries = false;
  #hasPendingReload = false;
  #check?: Promise<void>;
  #liveUpdateTimer?: ReturnType<typeof setTimeout>;
  /** Changes with every start and stop, so that a check under way knows whether to schedule the next one. */
  #liveUpdateRun = 0;

  get hasMore(): boolean {
    return Boolean(this.#cursor);
  }

  get unseen(): number {
    return this.#unseen;
  }

  set unseen(unseen: number) {
    if (unseen === this.#unseen) return;
    this.#unseen = unseen;
    this.emit("unseenCount", { unseen });
    if (this.isInboxActive && unseen > 0) this.hasPendingNewEntries = true;
  }

  /** Whether the user has the list before the eyes; the list tells it. */
  get isInboxActive(): boolean {
    return this.#isInboxActive;
  }

  set isInboxActive(isActive: boolean) {
    if (isActive === this.#isInboxActive) return;
    this.#isInboxActive = isActive;
    this.#reportPendingUpdates();
    if (!isActive && this.hasPendingNewEntries) void this.forceRefreshUpdates();
  }

  get hasPendingNewEntries(): boolean {
    return this.#hasPendingNewEntries;
  }

  set hasPendingNewEntries(isPending: boolean) {
    if (isPending === this.#hasPendingNewEntries) return;
    this.#hasPendingNewEntries = isPending;
    this.#reportPendingUpdates();
  }

  get hasPendingUpdates(): boolean {
    return this.isInboxActive && this.hasPendingNewEntries;
  }

  #reportPendingUpdates(): void {
    this.emit("pendingUpdates", { hasPendingUpdates: this.hasPendingUpdates });
  }

  /** Nothing after a failure: whoever waits for the list keeps what there is. */
  async #request(query: InboxQuery): Promise<Partial<InboxPage> | undefined> {
    const start = startOfRead();
    try {
      const page = await NotificationsInboxClient.inbox(query);
      return { ...page, data: page.data?.map((entry) => this.#writes.afterRead(entry, start)) };
    } catch {
      return undefined;
    }
  }

  /** Loads the first page. While the user looks at the list, that waits for `forceRefreshUpdates`. */
  async reload(force = false): Promise<void> {
    if (this.isInitialized && this.isInboxActive && !force) {
      this.#hasPendingReload = true;
      return;
    }
    this.emit("startedLoading", { type: "reload" });
    const page = await this.#request({ orderBy: "created" });
    if (page) {
      this.#cursor = page.cursor;
      this.#newestId = page.newestId;
      this.unseen = page.unseen ?? 0;
      // The first check may come a while later, and finds more than one page.
      this.#lastUpdated = page.data?.toSorted((a, b) => compare(b.updatedAt, a.updatedAt))[0];
      this.setEntries(page.data ?? []);
      this.#hasPendingReload = false;
      this.hasPendingNewEntries = false;
    }
    this.emit("finishedLoading", { type: "reload" });
  }

  loadMore = async (): Promise<void> => {
    const cursor = this.#cursor;
    if (!cursor) return;
    this.emit("startedLoading", { type: "loadMore" });
    const page = await this.#request({ cursor, orderBy: "created" });
    if (!page) showFailure("notifications.inbox.loading-error");
    // Another call may have brought the same page meanwhile, or a reload a new list.
    else if (cursor === this.#cursor) this.#append(page);
    this.emit("finishedLoading", { type: "loadMore" });
  };

  #append({ data = [], cursor, unseen }: Partial<InboxPage>): void {
    void this.refreshUnseen(unseen);
    this.#cursor = cursor;
    this.setEntries(
      [...this.entries, ...data],
      data.slice(0, 1).map(({ id }) => id),
    );
    this.#hasPendingReload = false;
  }

  /** Takes the count of another answer; unless that is 0, the newest entry has to be asked for. */
  async refreshUnseen(unseen?: number): Promise<void> {
    if (unseen === 0) {
      this.unseen = 0;
      return;
    }
    const page = await this.#request({ limit: 1, orderBy: "created" });
    if (!page) return;
    this.#newestId = page.newestId;
    this.unseen = page.unseen ?? 0;
  }

  /**
   * Looks for new and changed entries. `force` lets new ones into a list that the user looks at. Whoever asks while a
   * check is under way shares it.
   */
  refreshUpdates(force = false): Promise<void> {
    if (force) return this.#checkUpdates(true);
    this.#check ??= this.#checkUpdates(false).finally(() => (this.#check = undefined));
    return this.#check;
  }

  async #checkUpdates(force: boolean): Promise<void> {
    const page = await this.#request({ limit: 1, orderBy: "updated" });
    if (!page) return;
    void this.refreshUnseen(page.unseen);
    const newest = page.data?.[0];
    if (!newest) return;

    const isForced = force || page.unseen === 0;
    if (this.entries.length === 0) {
      void this.reload(isForced);
    } else if (isSameState(this.#lastUpdated, newest) && (isForced || !this.isInboxActive)) {
      this.hasPendingNewEntries = false;
    } else {
      this.emit("startedLoading", { type: "loadUpdates" });
      await this.loadUpdates({ id: newest.id, updatedAt: newest.updatedAt }, isForced);
    }
  }

  /** Collects what has changed since the last time, page by page, and takes it over. */
  async loadUpdates(
    reference: UpdateReference,
    force = false,
    collected: readonly InboxEntry[] = [],
    cursor?: string,
  ): Promise<void> {
    const page = await this.#request({ limit: UPDATES_PAGE_SIZE, cursor, orderBy: "updated" });
    if (page) {
      const { data = [] } = page;
      const updates = [...collected, ...data];
      const known = this.#lastUpdated ?? reference;
      const reachesKnown = data.some(
        (entry) => isSameState(known, entry) || entry.updatedAt < known.updatedAt,
      );
      if (page.cursor && data.length > 0 && !reachesKnown) {
        return this.loadUpdates(reference, force, updates, page.cursor);
      }
      this.applyEntryUpdates(updates, reference, force);
    }
    this.emit("finishedLoading", { type: "loadUpdates" });
  }

  applyEntryUpdates(updates: readonly InboxEntry[], reference: UpdateReference, force = false): void {
    const newestCreation = this.entries[0]?.createdAt;
    if (updates.length === 0 || newestCreation === undefined) return;
    // An entry that changed between two pages is on both.
    const byId = new Map(updates.map((entry) => [entry.id, entry]));
    const changed = [...byId.keys()].filter((id) => this.#entryIdToIndex.has(id));
    const entries = this.entries.map((entry) => byId.get(entry.id) ?? entry);
    const added = [...byId.values()]
      .filter(({ id, createdAt }) => !this.#entryIdToIndex.has(id) && createdAt > newestCreation)
      .sort((first, second) => compare(second.createdAt, first.createdAt));

    const keepsWaiting = this.isInboxActive && !force && added.length > 0;
    this.hasPendingNewEntries = keepsWaiting;
    if (!keepsWaiting && added.length > 0) this.setEntries([...added, ...entries]);
    else if (changed.length > 0) this.setEntries(entries, changed);
    // Otherwise the next check finds the waiting entries again.
    if (!keepsWaiting) this.#lastUpdated = reference;
  }

  /** Brings in everything that waits. */
  async forceRefreshUpdates(): Promise<void> {
    await (this.#hasPendingReload ? this.reload(true) : this.refreshUpdates(true));
  }

  /** Refreshes the list at the wish of a user who looks at it. */
  loadNew = async (): Promise<void> => {
    if (!this.isInboxActive) return;
    await this.forceRefreshUpdates();
    await this.markAsSeen();
  };

  markEntryAsRead(id: Id): Promise<void> {
    return this.#setRead(id, true);
  }

  markEntryAsUnread(id: Id): Promise<void> {
    return this.#setRead(id, false);
  }

  async #setRead(id: Id, isRead: boolean): Promise<void> {
    const { entry } = this.getEntryById(id);
    if (!entry || Boolean(entry.readAt) === isRead) return;
    try {
      if (isRead) await NotificationsInboxClient.markAsRead(id);
      else await NotificationsInboxClient.markAsUnread(id);
    } catch {
      showFailure(
        isRead ? "notifications.entry.mark-as-read.error" : "notifications.entry.mark-as-unread.error",
      );
      return;
    }
    this.#writes.change(id, () => ({ readAt: isRead ? new Date().toISOString() : undefined }));
  }

  async markAsSeen(): Promise<void> {
    if (this.unseen === 0 || !this.#newestId) return;
    try {
      await NotificationsInboxClient.markAsSeen(this.#newestId);
    } catch {
      showFailure("notifications.mark-as-seen.error");
      return;
    }
    this.#newestId = undefined;
    this.unseen = 0;
  }

  /** Checks now, and again and again until `stopLiveUpdate`. */
  startLiveUpdate = async (): Promise<void> => {
    this.stopLiveUpdate();
    if (FlagMgr.has(FeatureFlag.NO_POLLING)) return;
    const run = this.#liveUpdateRun;
    await this.refreshUpdates();
    if (run === this.#liveUpdateRun) this.goOnLater();
  };

  /** For a list that is just being loaded: its answer stands for the first check. */
  goOnLater(): void {
    this.stopLiveUpdate();
    if (FlagMgr.has(FeatureFlag.NO_POLLING)) return;
    this.#liveUpdateTimer = setTimeout(() => void this.startLiveUpdate(), LIVE_UPDATE_INTERVAL_MS);
  }

  stopLiveUpdate = (): void => {
    clearTimeout(this.#liveUpdateTimer);
    this.#liveUpdateRun += 1;
  };

  getEntryById(id: Id): { entry?: InboxEntry; index: number } {
    const index = this.#entryIdToIndex.get(id) ?? -1;
    return { entry: this.entries[index], index };
  }

  updateEntry(id: Id, patch: Partial<InboxEntry>): void {
    const { entry, index } = this.getEntryById(id);
    if (entry) this.setEntries(this.entries.with(index, { ...entry, ...patch }), [id]);
  }

  setEntries(entries: readonly InboxEntry[], updatedIds: readonly Id[] = []): void {
    this.entries = entries;
    this.isInitialized = true;
    this.#entryIdToIndex = new Map(entries.map(({ id }, index) => [id, index]));
    const updates = updatedIds
      .map((id) => ({ id, index: this.getEntryById(id).index }))
      .filter(({ index }) => index >= 0);
    for (const { index } of updates) this.rowHeightCache.clear(index);
    if (updates.length === 0) this.rowHeightCache.clearAll();
    this.emit("entriesUpdated", { entries, updates });
  }
}

/** By code unit, as the server orders its times. */
const compare = (first: string, second: string) => (first < second ? -1 : first > second ? 1 : 0);

function showFailure(key: string): void {
  new Growl(i18n.get(key), { type: "error" });
}

export const notificationInbox = new NotificationInbox();
razo.setModule("yq.notificationsMgr", notificationInbox);
