/** One pair of events for every way in which the app is put away and taken up again: browser tab or native shell. */
import { nanoid } from "nanoid";
import { containerBridge } from "../adapters/containerBridge";
import { getLogger } from "../reporting/loggers";

type Callback = () => unknown;

class PauseResumeManager {
  readonly resumeCallbacks = new Map<string, Callback>();
  readonly pauseCallbacks = new Map<string, Callback>();
  #isListening = false;

  subscribeToResume(callback: Callback): string {
    return this.subscribe("resume", callback);
  }

  subscribeToPause(callback: Callback): string {
    return this.subscribe("pause", callback);
  }

  subscribe(kind: "pause" | "resume", callback: Callback): string {
    this.#listen();
    const id = nanoid();
    (kind === "pause" ? this.pauseCallbacks : this.resumeCallbacks).set(id, callback);
    return id;
  }

  /** False when there is no such subscription. */
  unsubscribe(id: string): boolean {
    return this.resumeCallbacks.delete(id) || this.pauseCallbacks.delete(id);
  }

  executeResumeCallbacks = (): void => execute(this.resumeCallbacks);
  executePauseCallbacks = (): void => execute(this.pauseCallbacks);

  onVisibilityChange = (): void => {
    if (document.hidden) this.executePauseCallbacks();
    else this.executeResumeCallbacks();
  };

  #listen(): void {
    if (this.#isListening) return;
    this.#isListening = true;
    const bridge = containerBridge();
    if (bridge.isContainer) {
      bridge.addListener("appResumed", this.executeResumeCallbacks);
      bridge.addListener("appPaused", this.executePauseCallbacks);
    } else {
      document.addEventListener("visibilitychange", this.onVisibilityChange);
    }
  }
}

/** One failing callback does not keep the others from running. */
function execute(callbacks: Map<string, Callback>): void {
  for (const callback of callbacks.values()) {
    try {
      callback();
    } catch (error) {
      getLogger().warn("Visibility change handler execution failed!", error);
    }
  }
}

export const PauseResumeMgr = new PauseResumeManager();
