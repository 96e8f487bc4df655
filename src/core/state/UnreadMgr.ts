/** The global unread count and the unseen-notifications flag; marks things read on the server. */
import { EventEmitter } from "eventemitter3";
import { type HypermediaLink, HypermediaLinkStore } from "../api/HypermediaLinkStore";
import type { Linked, MenuNode, UnreadMarker } from "../api/records";
import { UnreadsClient } from "./UnreadsClient";

export const ACTIONS = { HAS_UNREADS_CHANGED: "hasUnreadsChanged" } as const;

export interface UnreadChange {
  oldValue?: string;
  newValue?: string;
}

type MarkedNode = Partial<Pick<MenuNode, "unreadMarker" | "installation" | "children">>;

/** What refreshes the menu, which carries the counts. */
export interface UnreadSource {
  refreshMenu(): PromiseLike<unknown>;
  on(event: "menuRefreshed", listener: (menu: MarkedNode | undefined, askedAt: number) => void): unknown;
}

/** Pause between the end of one menu refresh and the start of the next. */
const REFRESH_PAUSE = 1000;

/** In ms. After a pause, menu, channel and sidebar ask one after the other. */
const SAME_MOMENT = 10_000;

export class UnreadManager extends EventEmitter<{ hasUnreadsChanged: [UnreadChange] }> {
  private globalCount?: string;
  private unseenNotifications = false;
  private lastPollTime = 0;
  private lastMenuTime = 0;
  private lastReadTime = 0;
  private pollTimeout?: ReturnType<typeof setTimeout>;
  private source?: UnreadSource;
  /** When the record was asked for that brought a marker, or when the marker was seen first. */
  private readonly appearedAt = new WeakMap<UnreadMarker, number>();
  /** The last marker of each place, until it is marked as read, by its reference. */
  private readonly latest = new Map<string, UnreadMarker>();
  /** When each marker was marked as read last, by its reference. */
  private readonly readAt = new Map<string, number>();
  private readonly unreadsApi = new UnreadsClient();

  /** The session holder enters itself here; the counts come with the menus that it loads. */
  connect(source: UnreadSource): void {
    this.source = source;
    source.on("menuRefreshed", (menu, askedAt) => {
      this.lastMenuTime = Date.now();
      this.noteMarkers(menu);
      this.refreshGlobalUnreadCount(menu);
      // It still counts what was read while it was on its way.
      if (askedAt < this.lastReadTime) setTimeout(() => this.pollUnreads());
    });
  }

  getGlobalUnreadCount(): string | undefined {
    return this.globalCount;
  }

  getGlobalUnreadCountNumber(): number | undefined {
    const count = Number.parseInt(this.globalCount ?? "", 10);
    return Number.isNaN(count) ? undefined : count;
  }

  hasUnseenNotifications(): boolean {
    return this.unseenNotifications;
  }

  toggleUnseenNotifications(hasUnseen: boolean): void {
    if (this.unseenNotifications === hasUnseen) return;
    this.unseenNotifications = hasUnseen;
    this.emit("hasUnreadsChanged", { oldValue: this.globalCount, newValue: this.globalCount });
  }

  refreshGlobalUnreadCount(menu?: Pick<MenuNode, "unreadMarker">): void {
    const oldValue = this.globalCount;
    const newValue = menu?.unreadMarker?.label;
    if (newValue === oldValue) return;
    this.globalCount = newValue;
    this.emit("hasUnreadsChanged", { oldValue, newValue });
  }

  /** Asks for fresh counts. Requests made while a refresh waits or runs are covered by it. */
  pollUnreads(): void {
    if (this.pollTimeout !== undefined) return;
    const elapsed = Date.now() - this.lastPollTime;
    this.pollTimeout = setTimeout(() => void this.poll(), Math.max(0, REFRESH_PAUSE - elapsed));
  }

  private async poll(): Promise<void> {
    try {
      await this.source?.refreshMenu();
    } catch {
      // The counts stay as they are until the next refresh.
    } finally {
      this.lastPollTime = Date.now();
      this.pollTimeout = undefined;
    }
  }

  private countAfterReading(): void {
    this.lastReadTime = Date.now();
    this.pollUnreads();
  }

  private noteMarkers({ unreadMarker, installation, children }: MarkedNode = {}): void {
    this.noteMarker(unreadMarker);
    this.noteMarker(installation?.unreadMarker);
    children?.data?.forEach((child) => this.noteMarkers(child));
  }

  /**
   * For whoever loads the record of a place together with what is unread there. An empty marker brings no news, nor
   * does another record that tells the same a moment later.
   */
  noteMarker(marker?: UnreadMarker, askedAt = Date.now()): void {
    if (!marker || marker.number === 0 || marker.present === false || this.appearedAt.has(marker)) return;
    const last = this.latest.get(marker.ref);
    const lastAppeared = (last && marker.number <= last.number && this.appearedAt.get(last)) || 0;
    const isKnown = askedAt - lastAppeared < SAME_MOMENT;
    this.appearedAt.set(marker, isKnown ? Math.min(askedAt, lastAppeared) : askedAt);
    this.latest.set(marker.ref, marker);
  }

  /** Whether an answer that was asked for at the given time holds what a marker speaks of, and it still counts as new. */
  lookFor(marker: UnreadMarker, askedAt: number): "missing" | "there" | "read" {
    this.noteMarker(marker);
    const appearedAt = this.appearedAt.get(marker);
    if (appearedAt === undefined) return "read";
    if (appearedAt > askedAt) return "missing";
    return (this.readAt.get(marker.ref) ?? 0) < askedAt ? "there" : "read";
  }

  /** Marks as read what an answer has shown. Answers false, and does nothing, when it is missing there. */
  markShown(marker: UnreadMarker, askedAt: number): boolean {
    const unread = this.lookFor(marker, askedAt);
    if (unread === "there") {
      this.readAt.set(marker.ref, Date.now());
      this.latest.delete(marker.ref);
      this.markAsRead(marker);
    }
    return unread !== "missing";
  }

  /** One that is drawn from a fresh menu brings no news. */
  discoveredUnreadMarker(marker: UnreadMarker): void {
    this.noteMarker(marker);
    if (Date.now() - this.lastMenuTime > REFRESH_PAUSE) this.pollUnreads();
    HypermediaLinkStore.addLinksFromEntity(marker, "ref");
  }

  /** Answers whether the marker could be marked read. */
  markRead(ref: string): boolean {
    return this.removeMarker(HypermediaLinkStore.getLink(ref, "delete"));
  }

  markAsRead(entity: Linked): void {
    this.removeMarker(HypermediaLinkStore.getAction(entity, "delete"));
  }

  /** Nobody waits for it: a marker that stays is tried again when the user comes back to what it marks. */
  private removeMarker(link?: HypermediaLink | null): boolean {
    link?.perform().done(() => this.countAfterReading());
    return Boolean(link);
  }

  async markPostAsRead(unreadId: string, installationId: string): Promise<void> {
    const answer = await this.unreadsApi.markAsRead({ installationId, unreadId, type: "markAsRead" });
    if (answer?.count !== 0) this.countAfterReading();
  }

  handleUnread(marker?: UnreadMarker): void {
    if (!marker) return;
    this.discoveredUnreadMarker(marker);
    if (marker.ref) this.markRead(marker.ref);
  }
}

export const UnreadMgr = new UnreadManager();
