/** The notification inbox and what the user has seen and read of it. */
import { path } from "./path";
import type { Id, InboxPage } from "./records";
import { RestClient } from "./RestClient";

export type ReceiptType = "seen" | "read" | "unread";

export interface InboxQuery {
  orderBy: "created" | "updated";
  limit?: number;
  cursor?: string;
}

class InboxClient extends RestClient {
  constructor() {
    super({ pathPrefix: "/api/notifications" });
  }

  inbox({ orderBy, limit, cursor }: InboxQuery): Promise<InboxPage> {
    // A limit or cursor left undefined adds no parameter to the address.
    return this.get<InboxPage>({ endpoint: "/inbox", queryParams: { orderBy, limit, cursor } });
  }

  /**
   * Concerns the inbox as a whole: the entry, if there is one, travels in the body as `newestId`,
   * whereas `sendReceipt` names a single entry in the path.
   */
  sendInboxReceipts(receipt: { type: ReceiptType; newestId?: Id }): Promise<unknown> {
    return this.post({ endpoint: "/inbox/receipts", body: receipt, needsAnswer: true });
  }

  /** Everything up to this entry counts as seen. */
  markAsSeen(newestId: Id): Promise<unknown> {
    return this.sendInboxReceipts({ type: "seen", newestId });
  }

  /**
   * Touches this one entry, unlike `markAsSeen`, which sends its id as an upper bound.
   */
  markAsRead(id: Id): Promise<unknown> {
    return this.sendReceipt(id, "read");
  }

  markAsUnread(id: Id): Promise<unknown> {
    return this.sendReceipt(id, "unread");
  }

  private sendReceipt(id: Id, type: ReceiptType): Promise<unknown> {
    return this.post({ endpoint: path`/inbox/${id}/receipts`, body: { type }, needsAnswer: true });
  }
}

/**
 * The class stays private to the module, so importers share this one client.
 */
export const NotificationsInboxClient = new InboxClient();
