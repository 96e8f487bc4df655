/** Lets a plugin that is shown talk to the app, in the way that suits the place where it is shown. */
import { containerBridge } from "../../core/adapters/containerBridge";
import type { TabHandle } from "../../core/adapters/runtime";
import { App } from "../../core/config/App";

export interface PluginChannel<Target> {
  init(target: Target): void;
  dispose(): void;
}

type AnyChannel = PluginChannel<HTMLIFrameElement & TabHandle>;

async function loadChannel(isInNativeTab: boolean): Promise<AnyChannel> {
  if (!isInNativeTab || !App.isIOS) {
    return new (await import("./EmbeddedContentResponder")).EmbeddedContentResponder();
  }
  if (containerBridge().isContainer) return (await import("./NativeMessage")).nativeMessage;
  return (await import("./ShellMessage")).shellMessage;
}

export class PluginCommunicator {
  /** Calls wait for the channel, in their order. Without its code the plugin is on its own. */
  readonly #channel: Promise<AnyChannel | undefined>;

  constructor(isInNativeTab = false) {
    this.#channel = loadChannel(isInNativeTab).catch(() => undefined);
  }

  /** Its code is there, or will not come. */
  get isReady(): Promise<unknown> {
    return this.#channel;
  }

  /** `target`: the plugin's frame, or the tab that shows it. */
  async start(target: HTMLIFrameElement | TabHandle): Promise<void> {
    (await this.#channel)?.init(target as HTMLIFrameElement & TabHandle);
  }

  async dispose(): Promise<void> {
    (await this.#channel)?.dispose();
  }
}
