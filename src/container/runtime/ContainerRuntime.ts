/** The runtime inside the native shell: its pickers, uploads, sheets and tabs in place of the browser's. */
import { BrowserFileHandle } from "../../core/adapters/BrowserFileHandle";
import type { FileHandle } from "../../core/adapters/FileHandle";
import { getI18nAdapter } from "../../core/adapters/i18n";
import { RuntimeFormData } from "../../core/adapters/RuntimeFormData";
import type {
  ActionSheetOptions,
  ConfirmOptions,
  PickerOptions,
  RuntimeAdapter,
  RuntimeRequest,
  RuntimeResponse,
  TabOptions,
} from "../../core/adapters/runtime";
import { WebRuntime } from "../../core/adapters/WebRuntime";
import { i18n } from "../../core/i18n/i18n";
import { themeStore } from "../../ui-kit/theme/windowTheme";
import { addNativeListener, ask, send } from "../nativeCalls";
import { ColorUtil } from "./ColorUtil";
import { ContainerFileHandle } from "./ContainerFileHandle";
import { ContainerTab } from "./ContainerTab";
import { getContainerFile } from "./getContainerFile";
import { nativeFetch } from "./nativeFetch";

/**
 * `saveFile` passes these as exclusions, while `share` excludes nothing.
 */
const savePictureOnly = [
  "PostToFacebook",
  "PostToTwitter",
  "PostToWeibo",
  "Message",
  "Mail",
  "Print",
  "CopyToPasteboard",
  "AssignToContact",
  "AddToReadingList",
  "PostToFlickr",
  "PostToVimeo",
  "PostToTencentWeibo",
  "AirDrop",
  "OpenInIBooks",
];

/**
 * `addListener` passes on these events and silently ignores others.
 */
const keyboardEvents = ["keyboardWillShow", "keyboardWillHide", "keyboardDidShow", "keyboardDidHide"];

/** From here on, the status bar's text is dark. */
const LIGHT_BAR = 160;

class ContainerRuntimeAdapter implements RuntimeAdapter {
  readonly webRuntime = new WebRuntime();
  /**
   * Tabs from `openTab` that are still open. A tab leaves the set on its "closed" event or through
   * `closeAllTabs`, whichever comes first.
   */
  readonly openTabs = new Set<ContainerTab>();

  /**
   * The place of the files decides who sends. A single file of the shell, or a form whose files
   * are all the shell's, goes to `nativeFetch`. Whatever holds no file of the shell goes to the
   * browser's runtime. A form with both is first made readable for the page.
   */
  async fetch(request: RuntimeRequest): Promise<RuntimeResponse> {
    const { body } = request;
    if (isOwnFile(body)) return nativeFetch(request, body);
    if (!RuntimeFormData.isRuntimeFormData(body)) return this.webRuntime.fetch(request);
    // A form keeps several values under one name, so the values of all names are laid out in one
    // list before the search.
    const values = [...body.data.values()].flatMap((entry) => [...entry]);
    if (!values.some(isOwnFile)) return this.webRuntime.fetch(request);
    if (!values.some((value) => BrowserFileHandle.isWebFileHandle(value))) return nativeFetch(request, body);
    // Neither side holds all files: the page reads those of the shell, and sends them with its own.
    return this.webRuntime.fetch({ ...request, body: await readByPage(body) });
  }

  /**
   * Returns at once. When the user cancels, the file is null and the callback is not called. The
   * caller gets no promise, so failures go to `reportError`.
   */
  requestFile({ type }: PickerOptions, callback: (file: FileHandle) => unknown): void {
    getContainerFile({ type })
      .then((file) => file && callback(file))
      .catch(reportError);
  }

  /** The shell lets the user pick one at a time. */
  requestFiles(options: PickerOptions, callback: (files: FileHandle[]) => unknown): void {
    // The callback gets a list of exactly one file, and is not called after a cancelled pick.
    this.requestFile(options, (file) => callback([file]));
  }

  showActions(options: ActionSheetOptions): Promise<unknown> {
    return this.webRuntime.showActions(options);
  }

  isShareAvailable(): boolean {
    return true;
  }

  /**
   * The promise doesn't wait for the user: it is settled once the message is handed to `send`.
   */
  async saveFile(url: string): Promise<void> {
    send("share", "item", { content: { image: url, url }, exclusions: savePictureOnly });
  }

  async share({ title, text, url }: { title?: string; text?: string; url?: string }): Promise<void> {
    send("share", "item", { content: { text, subject: title, url }, exclusions: [] });
  }

  toast(message: string): Promise<void> {
    return ask("notification", "toast", { body: message });
  }

  alert({ title, message }: { title?: string; message: string }): Promise<void> {
    return ask("notification", "alert", { title, body: message });
  }

  confirm({ title, message, confirmButtonTitle, cancelButtonTitle }: ConfirmOptions): Promise<boolean> {
    const buttons = { positive: confirmButtonTitle, negative: cancelButtonTitle };
    return ask("notification", "confirm", { title, body: message, ...buttons });
  }

  async openTab(options: TabOptions): Promise<ContainerTab> {
    // The caller's options come last and win over a field of the same name from `tabLooks`.
    const tab = new ContainerTab(await ask<string>("tabs", "open", { ...tabLooks(options), ...options }));
    this.openTabs.add(tab);
    // Without this, a tab that the user has closed would stay in the set, and `closeAllTabs` would
    // ask the shell to close it again.
    tab.addListener("closed", () => void this.openTabs.delete(tab));
    return tab;
  }

  /**
   * Closes one tab after the other. Taking an entry out of a set during the loop over it is
   * allowed, and deleting one that the "closed" listener has already removed does nothing. If a
   * tab fails to close, the loop ends with that failure, and the tabs not yet reached stay in the
   * set.
   */
  async closeAllTabs(): Promise<void> {
    for (const tab of this.openTabs) {
      await tab.close();
      this.openTabs.delete(tab);
    }
  }

  addListener(event: string, handler: () => void): void {
    if (keyboardEvents.includes(event)) addNativeListener(event, handler);
  }
}

const isOwnFile = (value: unknown): value is ContainerFileHandle =>
  ContainerFileHandle.isContainerFileHandle(value);

/**
 * Copies the form into a new one and leaves the given one as it is. Names and the order of values
 * stay. Files of the shell are read one at a time, and one that cannot be read makes the whole
 * request fail.
 */
async function readByPage(form: RuntimeFormData): Promise<RuntimeFormData> {
  const read = new RuntimeFormData();
  for (const [name, values] of form.data) {
    for (const value of values) {
      // False for texts and for files of the page, which are then appended unchanged. A name of
      // null becomes undefined, as the constructor's optional parameter expects.
      const file =
        isOwnFile(value) && new BrowserFileHandle(await value.toBlob(), value.fileName() ?? undefined);
      read.append(name, file || value);
    }
  }
  return read;
}

/**
 * Reads the theme anew for each tab, so a changed theme shows in the next tab opened. The status
 * bar's style follows the luminance of the primary colour: "#157dfb" gives 0.2126 × 21 + 0.7152 ×
 * 125 + 0.0722 × 251, about 112, which is not above 160 and so calls for light text. White gives
 * 255 and dark text.
 */
function tabLooks({ title, navbarEnabled = false, basicAuthDisabled }: TabOptions): Record<string, unknown> {
  const theme = themeStore.get();
  const primary = ColorUtil.hexToRgba(theme?.colors.clientPrimary);
  const text = ColorUtil.hexToRgba(theme?.textColor) ?? ColorUtil.DEFAULT_RGBA;
  const kit = getI18nAdapter();
  return {
    buttonText: kit.get("close"),
    tint: primary ?? ColorUtil.DEFAULT_RGBA,
    titleTint: text,
    buttonTint: text,
    statusBarStyle: ColorUtil.colorLuminance(primary) > LIGHT_BAR ? "default" : "light_content",
    opaqueTopBar: true,
    scalePagesToFit: true,
    navigationToolbar: navbarEnabled,
    basicAuth: !basicAuthDisabled,
    basicAuthConfig: {
      titleText: title,
      usernameHintText: i18n.get("sso.button.basicAuth.username"),
      passwordHintText: i18n.get("sso.button.basicAuth.password"),
      loginButtonText: i18n.get("sso.button.basicAuth.submit"),
      cancelButtonText: kit.get("cancel"),
      closeTabOnCancel: true,
      retryFailedLogin: true,
    },
  };
}

/**
 * The one instance. `applyBackwardsCompatibility` compares the current adapter with it by
 * identity, and a second instance would have an `openTabs` of its own.
 */
export const ContainerRuntime = new ContainerRuntimeAdapter();
