/** Brings what was written to the server. A new post arrives there once, however often somebody tries. */
import { hashKey } from "@tanstack/react-query";
import { answeredRecord } from "../../core/api/answeredRecord";
import { api } from "../../core/api/api";
import { inTime } from "../../core/api/inTime";
import type { Installation, Iso, Post, SaveRecord } from "../../core/api/records";
import { type Attempt, beginAttempt, findEarlier, sendNew, whenLate } from "../../core/api/sendOnce";
import type { ServerCall } from "../../core/api/serverCall";
import { authMgr } from "../../core/session/authMgr";
import { store } from "../../core/state/store";
import { plainText } from "../../ui-kit/html/sanitize";
import type { LocalizedContents } from "../fields/Form";
import { type EditedItem, holdsContents, isNewPost, loadItem, storedRecord } from "./EditedItem";

export interface SentRecord extends Attempt {
  record: SaveRecord;
}

export class Delivery {
  #call?: ServerCall;

  /** `sent`: the last save, which may have arrived without an answer. */
  constructor(public sent?: SentRecord) {}

  /** The new post of an earlier attempt. */
  async findArrived(item: EditedItem): Promise<Post | undefined> {
    const { sent } = this;
    if (!sent || !isNewPost(item)) return undefined;
    return findEarlier(sent, () => findSentPost(item, sent));
  }

  /** `remember`: nobody knows from now on whether it has arrived. */
  async send(
    item: EditedItem,
    record: SaveRecord,
    remember: () => void,
  ): Promise<Post | Installation | undefined> {
    const { postID, channelID = "", installationID = "" } = item;
    const sent = { ...beginAttempt(getKnownTimes()), record };
    this.sent = sent;
    remember();
    // One that never got an answer must not arrive beside this one.
    this.abort();
    if (isNewPost(item)) {
      const create = () => (this.#call = api.createArticle(channelID, record));
      const find = () => findSentPost(item, sent);
      return answeredRecord(await sendNew(sent, create, find), find);
    }
    this.#call = postID ? api.updateArticle(postID, record) : api.updateInstallation(installationID, record);
    try {
      const saved = await inTime(this.#call as ServerCall<Post | Installation>);
      return await answeredRecord(saved, async () => storedRecord(await loadItem(item)));
    } finally {
      // What comes late would undo the next save.
      this.abort();
    }
  }

  /** `onArrived`: the new post is there after all, with these contents. */
  awaitLate(onArrived: (sent: SentRecord) => void): void {
    const { sent } = this;
    if (sent) whenLate(sent, () => onArrived(sent));
  }

  abort(): void {
    api.abortCall(this.#call);
  }
}

export const isSame = ({ record }: SentRecord, contents: LocalizedContents): boolean =>
  hashKey([record.contents]) === hashKey([contents]);

/** Whether a text that comes back was sent as a new post, and is there. */
export async function isPublished(
  item: EditedItem,
  sent: SentRecord,
  contents: LocalizedContents,
): Promise<boolean> {
  if (!isSame(sent, contents)) return false;
  return (await inTime(findSentPost(item, sent)).catch(() => undefined)) !== undefined;
}

async function findSentPost(item: EditedItem, { record, since }: SentRecord): Promise<Post | undefined> {
  const { channelID = "", channel } = item;
  const locales = Object.entries(record.contents ?? {});
  const contents = Object.fromEntries(locales.map(([locale, texts]) => [locale, { ...nothing, ...texts }]));
  const { data } = await api.getChannelArticles(channelID, { limit: 20 });
  const arrived = data?.find(
    (post) =>
      post.updated > since &&
      (post.published ?? post.updated) > since &&
      (post.creatorId ?? post.authorID) === authMgr.getUserId() &&
      holdsContents({ ...item, post }, contents, inWords),
  );
  return arrived && { ...arrived, channel };
}

const getKnownTimes = (): Iso[] =>
  Object.values(store.getState().post.posts).flatMap(({ updated }) => updated ?? []);

/** What was left empty counts, too: the author may have another post of the same title. */
const nothing = { title: null, content: null, image: null, video: null };

/** Servers may store markup in their own way. */
const inWords = (value: unknown): string =>
  typeof value === "string" ? plainText(value).replace(/\s/g, "") : value ? hashKey([value]) : "";
