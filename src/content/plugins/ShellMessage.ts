/** Talks to the page of a plugin in a tab of the second kind of container, which tells of messages itself. */
import type { TabHandle } from "../../core/adapters/runtime";
import { answerMessage } from "./answerMessage";
import type { PluginChannel } from "./PluginCommunicator";

interface TabMessage {
  source?: { postMessage(answer: unknown): void };
  data?: unknown;
}

type MessagingTab = Omit<TabHandle, "addListener"> & {
  addListener(event: "message", listener: (message: TabMessage) => void): void;
};

export class ShellMessage implements PluginChannel<TabHandle> {
  nativeTab?: TabHandle;

  init(tab: TabHandle): void {
    this.nativeTab = tab;
    (tab as unknown as MessagingTab).addListener("message", this.receiveMessage);
  }

  receiveMessage = ({ source, data }: TabMessage): void => {
    if (source && data) void answerMessage(data, (answer) => source.postMessage(answer));
  };

  /** A tab is answered until it closes. */
  dispose(): void {
    this.nativeTab = undefined;
  }
}

export const shellMessage = new ShellMessage();
