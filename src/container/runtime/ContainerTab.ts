/** A browser tab within the native shell. */
import type { TabHandle } from "../../core/adapters/runtime";
import { App } from "../../core/config/App";
import { themeStore } from "../../ui-kit/theme/windowTheme";
import { addNativeListener, ask } from "../nativeCalls";
import { ColorUtil } from "./ColorUtil";

type Closed = { userCancelled?: boolean; url?: string };

export class ContainerTab implements TabHandle {
  /**
   * Turns true on the shell's "closed" event or after `close`, and never back.
   */
  #isClosed = false;

  /** `modal`: the shell's name for the tab. */
  constructor(private readonly modal: string) {
    // Registered on construction, so that a tab closed by the user counts as closed too.
    this.addListener("closed", () => (this.#isClosed = true));
  }

  get isClosed(): boolean {
    return this.#isClosed;
  }

  /**
   * Does nothing on a closed tab. The title is set only after the shell has answered the call for
   * the address.
   */
  async open({ url, title }: { url: string; title?: string }): Promise<void> {
    if (this.#isClosed) return;
    await this.openUrl(url);
    if (title) await this.setTitle(title);
  }

  async openUrl(url: string): Promise<void> {
    // What is encoded already stays as it is.
    const address = encodeURI(url).replaceAll("%25", "%");
    // `JSON.stringify` makes the address a quoted string, so quotation marks and backslashes in it
    // cannot end the literal within the script.
    await this.#ask("executeJS", { script: `window.location=${JSON.stringify(address)};` });
  }

  async setTitle(title: string): Promise<void> {
    // Elsewhere than on iOS, the promise resolves without a call to the shell.
    if (App.isIOS) await this.#ask("setTitle", { title });
  }

  async close(): Promise<void> {
    await this.#ask("close");
    this.#isClosed = true;
  }

  addListener(event: "closed", listener: (info: Closed) => void): void;
  addListener(event: "loadFinished", listener: () => void): void;
  addListener(event: string, listener: (info: Closed) => void): void {
    if (event === "closed" || event === "loadFinished") this.#listen(event, listener);
  }

  async setRightButton(button: { icon: string; title: string; callback: () => void }): Promise<void> {
    const { icon, title, callback } = button;
    const tint = ColorUtil.hexToRgba(themeStore.get()?.textColor) ?? ColorUtil.DEFAULT_RGBA;
    // The shell answers with the button's id. The event below is one for the whole tab, so the id
    // tells whether this button was pressed.
    const id = await this.#ask("addButton", { params: { icon, title, position: "right", tint } });
    this.#listen("buttonPressed", (pressed: unknown) => pressed === id && callback());
  }

  executeJS(
    script: string,
    onResult?: (result: unknown) => void,
    onError: (failure: unknown) => void = () => undefined,
  ): void {
    // Without `onError`, a failure is dropped silently and leaves no unhandled rejection.
    this.#ask("executeJS", { script }).then(onResult, onError);
  }

  /**
   * The tab's name is part of the event's: for a modal "m1", "closed" is heard as
   * "tabs.m1.closed". Other tabs' events don't arrive here.
   */
  #listen(event: string, listener: (...payload: never[]) => unknown): void {
    addNativeListener(`tabs.${this.modal}.${event}`, listener);
  }

  #ask(method: string, parameters: Record<string, unknown> = {}): Promise<unknown> {
    return ask("tabs", method, { modal: this.modal, ...parameters });
  }
}
