/** Ties the events of the native shell to the app. Exists only inside the shell. */
import { containerBridge } from "../../core/adapters/containerBridge";
import { wait } from "../../core/common/debounce";
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import { razo } from "../../core/razo";
import { authMgr } from "../../core/session/authMgr";
import { PauseResumeMgr } from "../../core/visibility/PauseResumeMgr";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { send } from "../nativeCalls";
import { BackButton } from "./BackButton";
import { getNativeFile } from "./getNativeFile";
import { openUrl } from "./openingLinks";
import { pushChannels } from "./PushChannels";
import { PushTaps } from "./PushTaps";
import { stopVideos } from "./stopVideos";

const registrationKey = "parse_registered";
const DEBUG_LEVEL = 10;

class Native {
  lastStart = 0;
  readonly pushTaps = new PushTaps();
  readonly backButton = new BackButton();
  getNativeFile = getNativeFile;

  constructor() {
    PauseResumeMgr.subscribeToResume(this.#onResume);
    PauseResumeMgr.subscribeToPause(this.#onPause);
  }

  /** Once, after the first page has been shown. */
  init(): void {
    this.lastStart = Date.now();
    this.pushTaps.onResume();
    const bridge = containerBridge();
    if (App.isAndroid && App.isCompact) void bridge.forcePortrait();
    if (!bridge.isShell) logToShell();
    bridge.addListener("messagePushed", (message) => void this.pushTaps.receive(message));
    bridge.addListener("appUrlOpen", openUrl);
    if (App.isIOS) {
      void bridge.disableScrolling();
      this.#resetBadge();
    } else bridge.addListener("backButtonPressed", this.backButton.press);
    setTimeout(() => void this.#subscribe(), 100);
  }

  /** After each look at the session that follows a return to the app. */
  refresh(): void {
    if (App.isIOS && authMgr.hasUser()) void pushChannels.update();
  }

  getURLScheme(): string {
    return `quillmere-${App.branchSlug || "quillmere"}://`;
  }

  /** iOS asks the user first, once for all starts. */
  async #subscribe(): Promise<void> {
    if (App.isIOS && authMgr.hasUser() && !(await this.#isRegistered())) {
      const bridge = containerBridge();
      try {
        await bridge.registerForNotifications();
      } catch (error) {
        defaultOnError(error);
        return;
      }
      // The shell stores values as JSON; older versions of the app expect a text in it.
      const isStored = await bridge.setState(registrationKey, JSON.stringify(Date.now())).then(
        () => true,
        () => false,
      );
      if (isStored) await wait(2500);
    }
    await pushChannels.update();
  }

  async #isRegistered(): Promise<boolean> {
    const time = Number(await containerBridge().getState(registrationKey));
    return time > 0 && time < this.lastStart;
  }

  #resetBadge(): void {
    containerBridge()
      .setBadgeNumber(0)
      .catch(() => undefined);
  }

  #onPause = (): void => {
    App.appState = "paused";
    if (App.isAndroid) stopVideos();
  };

  #onResume = (): void => {
    App.appState = "active";
    this.pushTaps.onResume();
    if (App.isIOS) this.#resetBadge();
    const plugin = navigationMgr()?.isPageShown("plugin");
    const frame = plugin && (plugin as { iframe?: HTMLIFrameElement | null }).iframe;
    // Says nothing that others could not know.
    if (frame) frame.contentWindow?.postMessage("appResumed", "*");
  };
}

/** Where the shell's configuration decides what is kept. */
function logToShell(): void {
  const log = (...values: unknown[]) =>
    send("logging", "log", {
      message: values.map((value) => `${String(value)} `).join(""),
      level: DEBUG_LEVEL,
    });
  Object.assign(console, { log, warn: log, error: log });
}

export const native = new Native();

razo.setModule("yq.util.native", native);
