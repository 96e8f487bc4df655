/** Tells the server that something unread was seen. */
import { RestClient } from "../api/RestClient";

export interface ReadReceipt {
  installationId: string;
  unreadId: string;
  type: "markAsRead";
}

export class UnreadsClient extends RestClient {
  constructor() {
    super({ pathPrefix: "/api" });
  }

  /**
   * `UnreadManager.markPostAsRead` skips fresh counts only for a count of exactly 0; an answer of
   * null makes it ask for them.
   */
  markAsRead(body: ReadReceipt): Promise<{ count: number } | null> {
    return this.post<{ count: number } | null>({ endpoint: "/unreads", body });
  }
}
