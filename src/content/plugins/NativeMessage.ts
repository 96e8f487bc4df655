/**
 * Talks to the page of a plugin in a tab of the container. Such a tab tells of no messages, so the page is asked for
 * them again and again, and gets the answers by calls.
 */
import type { TabHandle } from "../../core/adapters/runtime";
import { wait } from "../../core/common/debounce";
import type { PluginChannel } from "./PluginCommunicator";
import { type PluginMessage, PluginMessageDispatcher } from "./PluginMessageDispatcher";
import { PluginUtil } from "./PluginUtil";

/** All of it, or only a place for what the app knows. */
const findInterface = `(function () {
  var quillmere = window.Quillmere;
  if (!quillmere) return null;
  return quillmere.plugins && quillmere.plugins.getMessages ? "full" : "simple";
})()`;

const takeMessages = `(function () {
  var plugins = window.Quillmere && window.Quillmere.plugins;
  var messages = plugins && plugins.getMessages && plugins.getMessages();
  return messages ? JSON.stringify(messages) : null;
})()`;

/** Scripts of older web views may not hold these two signs. */
const literal = (value: unknown) =>
  (JSON.stringify(value) ?? "null").replaceAll("\u2028", "\\u2028").replaceAll("\u2029", "\\u2029");

const run = (tab: TabHandle, script: string) =>
  new Promise<unknown>((resolve, reject) => tab.executeJS(script, resolve, reject));

export class NativeMessage implements PluginChannel<TabHandle> {
  readonly POLLING_INTERVAL = 50;
  /** Further ones after the first. */
  readonly POLLING_TEST_LIMIT = 10;
  nativeTab?: TabHandle;
  pollingProcess?: ReturnType<typeof setInterval>;

  init(tab?: TabHandle): void {
    if (!tab) return;
    this.nativeTab = tab;
    PluginMessageDispatcher.environmentData = { nativeTab: tab };
    this.pollingProcess = setInterval(() => void this.#poll(tab), this.POLLING_INTERVAL);
    void this.#adapt(tab);
  }

  /** Pages without messages are not asked for them. */
  async #adapt(tab: TabHandle): Promise<void> {
    const found = await this.#findInterface(tab).catch(() => undefined);
    if (this.nativeTab !== tab || found === "full") return;
    clearInterval(this.pollingProcess);
    if (found !== "simple") return;
    await this.#provide(tab, "platform", PluginUtil.getPluginPlatformInfo());
    await this.#provide(tab, "language", PluginUtil.getPluginLanguageInfo());
  }

  async #findInterface(tab: TabHandle): Promise<unknown> {
    for (let test = 0; test <= this.POLLING_TEST_LIMIT && this.nativeTab === tab; test++) {
      if (test > 0) await wait(100);
      if (this.nativeTab !== tab) break;
      const found = await run(tab, findInterface);
      if (found) return found;
    }
    return undefined;
  }

  #provide(tab: TabHandle, name: string, info: object): Promise<unknown> {
    return this.#run(
      tab,
      `window.Quillmere = window.Quillmere || {}; window.Quillmere.${name} = ${literal(info)};`,
    );
  }

  async #poll(tab: TabHandle): Promise<void> {
    for (const request of parseList(await this.#run(tab, takeMessages))) {
      if (request) void this.#answer(tab, request as PluginMessage);
    }
  }

  async #answer(tab: TabHandle, request: PluginMessage): Promise<void> {
    const reply = await PluginMessageDispatcher.createReply(request);
    if (this.nativeTab === tab)
      await this.#run(tab, `window.Quillmere.plugins.putMessage(${literal(reply)});`);
  }

  /** The page may be on its way to another one. */
  async #run(tab: TabHandle, script: string): Promise<unknown> {
    try {
      return await run(tab, script);
    } catch {
      return undefined;
    }
  }

  dispose(): void {
    clearInterval(this.pollingProcess);
    this.nativeTab = undefined;
  }
}

function parseList(text: unknown): unknown[] {
  try {
    const list: unknown = typeof text === "string" && text ? JSON.parse(text) : [];
    return Array.isArray(list) ? list : [];
  } catch {
    return [];
  }
}

export const nativeMessage = new NativeMessage();
