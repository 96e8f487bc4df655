/** Talks to the page of a plugin in a frame of the app. Nobody else gets an answer. */
import { parseURL } from "../../core/common/parseURL";
import { answerMessage } from "./answerMessage";
import type { PluginChannel } from "./PluginCommunicator";
import { PluginMessageDispatcher } from "./PluginMessageDispatcher";

export class EmbeddedContentResponder implements PluginChannel<HTMLIFrameElement> {
  #frame?: HTMLIFrameElement;
  /** The one that holds the frame: messages to a page's surroundings arrive there. */
  #window?: Window | null;

  init(frame: HTMLIFrameElement): void {
    PluginMessageDispatcher.environmentData = undefined;
    this.#frame = frame;
    this.#window = frame.ownerDocument.defaultView;
    this.#window?.addEventListener("message", this.receiveMessage);
  }

  receiveMessage = ({ source, origin, data }: MessageEvent): void => {
    const frame = this.#frame;
    if (!frame || !source || !data || source !== frame.contentWindow) return;
    // The page may have gone elsewhere.
    if (origin !== parseURL(frame.src)?.origin) return;
    void answerMessage(data, (answer) => (source as Window).postMessage(answer, origin));
  };

  dispose(): void {
    this.#window?.removeEventListener("message", this.receiveMessage);
    this.#frame = undefined;
  }
}
