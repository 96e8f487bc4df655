/** Keeps the device subscribed to the push channel of its user. */
import { containerBridge } from "../../core/adapters/containerBridge";
import { authMgr } from "../../core/session/authMgr";

type Action = "subscribe" | "unsubscribe";

class PushChannelSubscriptions {
  /** The shell mixes up subscribing and unsubscribing at the same time: one kind waits for the other. */
  #running?: Action;
  #runningCount = 0;
  #waiting: [Action, string][] = [];

  async update(): Promise<void> {
    const channels = await containerBridge()
      .getSubscribedChannels()
      // The shell may answer nothing for none.
      .then((subscribed) => (subscribed as string[] | undefined) || [])
      .catch(() => undefined);
    if (!channels) return;
    const own = ownChannel();
    if (channels.includes(own)) return;
    for (const channel of channels) this.perform("unsubscribe", channel);
    this.perform("subscribe", own);
  }

  perform(action: Action, channel: string): void {
    if (!channel) return;
    if (this.#running && this.#running !== action) {
      this.#waiting.push([action, channel]);
      return;
    }
    this.#running = action;
    this.#runningCount += 1;
    const settle = () => this.#settle();
    containerBridge()[action](channel).then(settle, settle);
  }

  #settle(): void {
    this.#runningCount -= 1;
    if (this.#runningCount > 0) return;
    this.#running = undefined;
    for (const [action, channel] of this.#waiting.splice(0)) this.perform(action, channel);
  }
}

function ownChannel(): string {
  const user = authMgr.getUser();
  return user ? user.pushChannel || `user_${user.id}` : "no-credentials";
}

export const pushChannels = new PushChannelSubscriptions();
