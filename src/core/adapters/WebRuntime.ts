/** The runtime of a plain browser or web view. */
import { BrowserFileHandle } from "./BrowserFileHandle";
import type { FileHandle } from "./FileHandle";
import { GrowlType, getGrowlAdapter } from "./growl";
import type {
  ActionSheetOptions,
  ConfirmOptions,
  PickerOptions,
  RuntimeAdapter,
  RuntimeRequest,
  RuntimeResponse,
  TabHandle,
} from "./runtime";

/**
 * The order matters for the joined list, which acceptedFiles builds from these values.
 */
const accept = {
  image: "image/*,.heic",
  video: "video/*",
  other: "audio/*,application/*,text/*,.pdf,.doc,.docx,.xls,.xlsx,.ppt,.pptx,.ics,.txt,.csv",
};

/**
 * A caller's own list counts only for its matching type, and an empty one falls back to the
 * default. Type "video" with "video/mp4" gives just that, while an unknown or missing type gives
 * all three defaults joined.
 */
function acceptedFiles({ type, imageAccept, videoAccept }: PickerOptions): string {
  if (type === "image") return imageAccept || accept.image;
  if (type === "video") return videoAccept || accept.video;
  if (type === "other") return accept.other;
  return Object.values(accept).join(",");
}

/** Shows a surface of the kit and answers the function that takes it away again. */
type ShowSurface<Options, Result> = (options: Options, onFinish: (result: Result) => void) => () => void;

interface Surfaces {
  showActionSheet: ShowSurface<ActionSheetOptions, unknown>;
  showConfirm: ShowSurface<ConfirmOptions, boolean>;
}

/**
 * A glob yields an object of loaders, empty if nothing matches. A build without the surfaces
 * therefore still compiles and fails only when a sheet is asked for.
 */
const surfaces = import.meta.glob<Surfaces>("../../ui-kit/action-sheet/surfaces.tsx");

/** The kit's code for them is fetched with their first use. */
async function loadSurfaces(): Promise<Surfaces> {
  const [load] = Object.values(surfaces);
  if (!load) throw new Error("This build has no action sheet");
  return load();
}

export class WebRuntime implements RuntimeAdapter {
  /**
   * The input of the latest pick, kept so that the next one can remove it.
   */
  #input?: HTMLInputElement;
  #closeActionSheet?: () => void;
  #closeConfirm?: () => void;

  async saveFile(): Promise<void> {}

  async fetch({ url, ...request }: RuntimeRequest): Promise<RuntimeResponse> {
    // addToRequest turns file handles and runtime forms into bodies that the browser's fetch
    // understands; the address is passed separately.
    return fetch(url.toString(), BrowserFileHandle.addToRequest(request));
  }

  requestFile(options: PickerOptions, callback: (file: FileHandle) => unknown): void {
    // Takes the first file out of the list and skips the callback if there is none. The callback's
    // result is returned so that #pick can wait for it.
    this.#pick(options, false, ([file]) => file && callback(file));
  }

  requestFiles(options: PickerOptions, callback: (files: FileHandle[]) => unknown): void {
    this.#pick(options, true, callback);
  }

  /** A second sheet replaces the first, which then answers null. */
  async showActions(options: ActionSheetOptions): Promise<unknown> {
    // Loaded before the old sheet is closed. From there to the new sheet nothing waits, so of two
    // overlapping calls the later one finds and closes the sheet of the earlier.
    const { showActionSheet } = await loadSurfaces();
    this.#closeActionSheet?.();
    return new Promise((resolve) => {
      // The promise settles when the surface reports its result; the returned function is kept for
      // the next call.
      this.#closeActionSheet = showActionSheet(options, resolve);
    });
  }

  isShareAvailable(): boolean {
    return typeof navigator.share === "function";
  }

  async share(data: ShareData): Promise<void> {
    if (!this.isShareAvailable()) throw new Error("Web Share API not available");
    return navigator.share(data);
  }

  async toast(message: string): Promise<void> {
    getGrowlAdapter().show(message, { type: GrowlType.Success });
  }

  async alert({ message }: { message: string }): Promise<void> {
    window.alert(message);
  }

  async confirm(options: ConfirmOptions): Promise<boolean> {
    const { showConfirm } = await loadSurfaces();
    // Confirmations have a closer of their own, so opening one leaves an action sheet alone.
    this.#closeConfirm?.();
    return new Promise((resolve) => {
      this.#closeConfirm = showConfirm(options, resolve);
    });
  }

  openTab(): Promise<TabHandle> {
    // Not an async method, so the error is thrown at once and not delivered as a rejected promise.
    throw new Error("WebRuntime.openTab is not available on Web");
  }

  async closeAllTabs(): Promise<void> {}

  addListener(): void {}

  /** Without a choice the browser reports nothing; the next pick then removes the hidden input. */
  #pick(options: PickerOptions, several: boolean, callback: (files: FileHandle[]) => unknown): void {
    this.#input?.remove();
    const input = document.createElement("input");
    this.#input = input;
    input.type = "file";
    input.hidden = true;
    input.multiple = several;
    input.accept = acceptedFiles(options);
    // The listener holds on to its own input and not to the field, which may belong to a newer
    // pick by the time a slow callback ends.
    input.addEventListener("change", () => {
      const files = [...(input.files ?? [])].map((file) => new BrowserFileHandle(file, file.name));
      // The input goes only after the callback has settled. As handOver catches its failures, the
      // removal also follows a failed upload.
      if (files.length > 0) void handOver(files, callback).then(() => input.remove());
    });
    // Browsers open a file picker only shortly after a user's action, so nothing is awaited
    // between the request and this click.
    input.click();
    document.body.append(input);
  }
}

async function handOver(files: FileHandle[], callback: (files: FileHandle[]) => unknown): Promise<void> {
  try {
    // Awaiting inside the try catches both a callback that throws and one whose promise rejects.
    // Nobody awaits the pick itself, so the error is reported globally.
    await callback(files);
  } catch (error) {
    reportError(error);
  }
}
