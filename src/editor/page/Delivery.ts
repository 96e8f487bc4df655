/** Brings what was written to the server. A new post arrives there once, however often somebody tries. */
import { hashKey } from "@tanstack/react-query";
import { api } from "../../core/api/api";
import { inTime } from "../../core/api/inTime";
import type { Installation, Iso, Post, SaveRecord } from "../../core/api/records";
import { type Attempt, beginAttempt, findEarlier, sendNew } from "../../core/api/sendOnce";
import type { ServerCall } from "../../core/api/serverCall";
import { authMgr } from "../../core/session/authMgr";
import { store } from "../../core/state/store";
import { plainText } from "../../ui-kit/html/sanitize";
import type { LocalizedContents } from "../fields/Form";
import { type EditedItem, holdsContents, isNewPost } from "./EditedItem";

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
  async send(item: EditedItem, record: SaveRecord, remember: () => void): Promise<Post | Installation> {
    const { postID, channelID = "", installationID = "" } = item;
    const sent = { ...beginAttempt(getKnownTimes()), record };
    this.sent = sent;
    remember();
    if (isNewPost(item)) {
      const create = () => (this.#call = api.createArticle(channelID, record));
      return sendNew(sent, create, () => findSentPost(item, sent));
    }
    this.#call = postID ? api.updateArticle(postID, record) : api.updateInstallation(installationID, record);
    try {
      return await inTime(this.#call as ServerCall<Post | Installation>);
    } finally {
      // What comes late would undo the next save.
      this.abort();
    }
  }

  abort(): void {
    api.abortCall(this.#call);
  }
}

/** Whether a text that comes back was sent as a new post, and is there. */
export async function isPublished(
  item: EditedItem,
  sent: SentRecord,
  contents: LocalizedContents,
): Promise<boolean> {
  const post = await inTime(findSentPost(item, sent)).catch(() => undefined);
  return post !== undefined && saysTheSame(item, post, contents);
}

async function findSentPost(item: EditedItem, { record, since }: SentRecord): Promise<Post | undefined> {
  const { channelID = "", channel } = item;
  const { data } = await api.getChannelArticles(channelID, { limit: 20 });
  const arrived = data?.find(
    (post) =>
      (post.published ?? post.updated) > since &&
      (post.creatorId ?? post.authorID) === authMgr.getUserId() &&
      saysTheSame(item, post, record.contents),
  );
  return arrived && { ...arrived, channel };
}

const getKnownTimes = (): Iso[] =>
  Object.values(store.getState().post.posts).flatMap(({ updated }) => updated ?? []);

const saysTheSame = (item: EditedItem, post: Post, contents?: LocalizedContents): boolean =>
  holdsContents({ ...item, post }, contents, inWords);

/** Servers may store markup in their own way. */
const inWords = (value: unknown): string =>
  typeof value === "string" ? plainText(value).replace(/\s/g, "") : hashKey([value ?? null]);
