/**
 * The door from the app to the modules of the native shell: turns its callbacks into promises and its events into
 * the app's. Loading this module puts the bridge in the place of the browser's.
 */
import {
  type ContainerBridge as Bridge,
  type ContainerEvents,
  type DeviceInfo,
  type NetworkStatus,
  openGallery,
  preloadImages,
  provideContainerBridge,
  staticFilePath,
  StatusBarStyle,
} from "../core/adapters/containerBridge";
import { debounce } from "../core/common/debounce";
import { setRuntimeAdapter } from "../core/adapters/runtime";
import { ask, type ModuleName, native, nativeModule, required, send } from "./nativeCalls";
import type { NativeCall } from "./nativeContainer";

/** Success means yes, any failure no. */
async function confirms(
  name: ModuleName,
  method: string,
  parameters?: Record<string, unknown>,
): Promise<boolean> {
  // The two handlers see only the promise. Should ask throw before it returns one, that is not a
  // no: the exception rejects the promise of confirms itself.
  const answer = ask(name, method, parameters);
  return answer.then(
    () => true,
    () => false,
  );
}

const darkContent: string[] = [StatusBarStyle.Light, StatusBarStyle.Default, StatusBarStyle.DARK_CONTENT];

export class ContainerBridge implements Bridge {
  readonly isContainer = true;
  readonly isShell = false;
  /**
   * An assumption that holds until initConnectionStateDetection has read the real state.
   */
  networkStatus: NetworkStatus = { connected: true, connectionType: "wifi" };

  async getDeviceInfo(): Promise<DeviceInfo> {
    const osVersion = await ask<string>("platform", "getVersion");
    const model = await ask<string>("platform", "getModel");
    return { osVersion, model };
  }

  /**
   * Reads the state once at the start, then again after each burst of events. Callers of
   * getNetworkStatus get the held value and do not reach the shell.
   */
  async initConnectionStateDetection(): Promise<void> {
    this.networkStatus = this.#readNetworkStatus();
    const update = debounce(() => {
      const { connected, connectionType } = this.#readNetworkStatus();
      const held = this.networkStatus;
      // The held object is replaced only when a field differs, so an unchanged state keeps its
      // identity and can be compared with ===.
      if (connected !== held.connected || connectionType !== held.connectionType) {
        this.networkStatus = { connected, connectionType };
      }
    }, 50);
    // The last argument is the way out when the shell cannot deliver the event: it hangs the same
    // update on the browser's own events. Without an event module neither is set up, and the first
    // reading stays.
    native().event?.addListener("connectionStateChange", update, () => {
      window.addEventListener("online", update);
      window.addEventListener("offline", update);
    });
  }

  #readNetworkStatus(): NetworkStatus {
    const connection = required(native().is.connection, "nativeContainer.is.connection");
    // Whatever is not wifi counts as cellular, even with no connection at all: connected false and
    // wifi false give a cellular state that is not connected.
    return { connected: connection.connected(), connectionType: connection.wifi() ? "wifi" : "cellular" };
  }

  getNetworkStatus(): NetworkStatus {
    return this.networkStatus;
  }

  /** Not waited for: the shell leaves every call after the first one unanswered. */
  async hideSplashScreen(): Promise<void> {
    send("launchimage", "hide");
  }

  getMutableStaticFilePath(name: string): string {
    return staticFilePath(name);
  }

  getImmutableStaticFilePath(name: string): string {
    return staticFilePath(name);
  }

  async deviceHasPasscode(): Promise<boolean> {
    // Reaching the success callback is the answer. The value passed to it is ignored, so even
    // undefined means that there is a lock.
    return confirms("qx_passcode", "deviceHasPasscodeFixed");
  }

  async openPasscodeSettings(): Promise<void> {
    send("qx_passcode", "openPasscodeSettings");
  }

  async setState(key: string, value: unknown): Promise<void> {
    // The result of send is neither awaited nor returned, so the promise of setState does not tell
    // whether the value was stored. The other methods built on send work the same way.
    send("prefs", "set", { key, value });
  }

  async getState(key: string): Promise<unknown> {
    try {
      return await ask("prefs", "get", { key });
    } catch (failure) {
      // The shell may fail with a plain object. Here { message: "refused" } becomes an Error with
      // that object's JSON as its text, and the object itself stays reachable as the cause.
      throw failure instanceof Error ? failure : new Error(JSON.stringify(failure), { cause: failure });
    }
  }

  async setStatusBarVisible(visible: boolean): Promise<void> {
    send("display", "setStatusBarHidden", { hidden: !visible });
  }

  async setStatusBarTransparent(): Promise<void> {
    send("display", "setStatusBarTransparent", { transparent: true });
  }

  /**
   * The two sides name opposite things: light and default are sent as dark_content, dark as
   * light_content. A style that is not in darkContent gets light content.
   */
  async setStatusBarStyle(style: `${StatusBarStyle}`): Promise<void> {
    send("display", "setStatusBarStyle", {
      style: darkContent.includes(style) ? "dark_content" : "light_content",
    });
  }

  async composeMail({
    to = "",
    subject = "",
    body = "",
  }: Parameters<Bridge["composeMail"]>[0]): Promise<void> {
    send("utils", "composeMail", { to, subject, body });
  }

  async allowAnyOrientation(): Promise<void> {
    send("display", "orientation_allowAny");
  }

  async forcePortrait(): Promise<void> {
    send("display", "orientation_forcePortrait");
  }

  async disableScrolling(): Promise<void> {
    send("utils", "disableScrolling");
  }

  async registerForNotifications(): Promise<unknown> {
    return ask("parse", "registerForNotifications");
  }

  async setBadgeNumber(number: number): Promise<unknown> {
    return ask("parse", "setBadgeNumber", { number });
  }

  async getSubscribedChannels(): Promise<string[]> {
    return ask("parse", "push_subscribedChannels");
  }

  async subscribe(channel: string): Promise<unknown> {
    return ask("parse", "push_subscribe", { channel });
  }

  async unsubscribe(channel: string): Promise<unknown> {
    return ask("parse", "push_unsubscribe", { channel });
  }

  async getPushStatus(): Promise<unknown> {
    // Asked beforehand, so that a utils module without this function gives an error that names it.
    if (!nativeModule("utils").getPushStatus) throw new Error("getPushStatus is not available");
    return ask("utils", "getPushStatus");
  }

  /**
   * Translates the app's event names into the shell's, and for some events also tells a module
   * that somebody is listening now.
   */
  addListener<E extends keyof ContainerEvents>(event: E, listener: ContainerEvents[E]): void {
    const events = required(native().event, "nativeContainer.event");
    const urlHandler = nativeModule("urlhandler");
    const listen = (name: string) => events.addListener(name, listener);
    switch (event) {
      case "appResumed":
      case "appPaused":
        listen(event);
        break;
      case "messagePushed":
        listen("messagePushed");
        // Comes after the listener is in place, so that whatever the module fires in response
        // finds it. The same order holds for the two events below.
        send("parse", "push_messagePushed");
        break;
      case "appUrlOpen":
        listen("urlLoaded");
        urlHandler.urlLoaded?.({});
        break;
      case "backButtonPressed":
        listen("backPressed");
        (events.backPressed_preventDefault as NativeCall | undefined)?.({});
        break;
    }
  }

  async pickContact(): Promise<unknown> {
    // As long as the configuration has the contact module disabled, the script object has no such
    // member and this rejects with a TypeError.
    return ask("contact", "select");
  }

  openGallery = openGallery;
  preloadImages = preloadImages;

  async canOpenUrl(url: string): Promise<boolean> {
    return confirms("utils", "canOpenURL", { url });
  }

  async openUrl(url: string): Promise<boolean> {
    return confirms("utils", "openURL", { url });
  }

  async initializeRuntime(): Promise<void> {
    // Loaded only when asked for, so the runtime's code does not come with the bridge.
    const { ContainerRuntime } = await import("./runtime/runtimeExports");
    setRuntimeAdapter(ContainerRuntime);
  }
}

// Building the bridge reads nothing from the shell, so this module can be loaded before
// window.nativeContainer is there, as its test does.
provideContainerBridge(new ContainerBridge());
