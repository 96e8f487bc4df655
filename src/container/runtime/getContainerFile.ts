/** Lets the user take or choose a photo or a video. */
import { getRuntimeAdapter } from "../../core/adapters/runtime";
import { i18n } from "../../core/i18n/i18n";
import { ask } from "../nativeCalls";
import type { ContainerFailure } from "../nativeContainer";
import { type ContainerFile, ContainerFileHandle, hasNewerFileModule } from "./ContainerFileHandle";

/**
 * Opens a picker when called, not before. The tables below can therefore be built while the module
 * loads.
 */
type Pick = () => Promise<ContainerFile>;

/**
 * Goes along with calls for pictures, not with those for videos.
 */
const size = { width: 2000, height: 2000 };
const missingRight = /unable to locate.*asset.*reference url/i;

const take =
  (method: "getImage" | "getVideo", parameters: Record<string, unknown> = {}): Pick =>
  () =>
    ask("capture", method, parameters);

/**
 * The limit comes after the given parameters, so they cannot raise it.
 */
const choose =
  (method: "getImages" | "getVideos", parameters: Record<string, unknown> = {}): Pick =>
  () =>
    ask("file", method, { ...parameters, selectionLimit: 1 });

/**
 * Here the gallery belongs to the "file" module. In the older shell, "capture" serves both and is
 * told the source.
 */
const newerSources = {
  image: { camera: take("getImage", size), gallery: choose("getImages", size) },
  video: { camera: take("getVideo"), gallery: choose("getVideos") },
};

const olderSources = {
  image: {
    camera: take("getImage", { ...size, source: "camera" }),
    gallery: take("getImage", { ...size, source: "gallery" }),
  },
  video: { camera: take("getVideo", { source: "camera" }), gallery: take("getVideo", { source: "gallery" }) },
};

/**
 * A number and not a flag, because calls of `getContainerFile` may overlap. It covers the action
 * sheet as well as the picker. Only `getFileForPlugin` looks at it.
 */
let openPickers = 0;

/** A second picker would take the place of the first, and the plugin get what was meant for somebody else. */
export async function getFileForPlugin(options: { type?: string }): Promise<ContainerFileHandle | null> {
  return openPickers > 0 ? null : getContainerFile(options);
}

/** Answers null when the user cancels. */
export async function getContainerFile({
  type,
}: { type?: string } = {}): Promise<ContainerFileHandle | null> {
  if (type === "other") return null;
  openPickers += 1;
  try {
    const file = await pickerFor(type)();
    // Null when the sheet was left without a choice.
    return file && new ContainerFileHandle(file);
  } catch (error) {
    const failure = error as ContainerFailure | undefined;
    // A rejection without a reason counts as cancelling too.
    if (!failure || failure.type === "EXPECTED_FAILURE") return null;
    // Only a missing permission is explained to the user here. Any other failure goes on to the
    // caller as it came.
    if (!missingRight.test(failure.message)) throw error;
    await getRuntimeAdapter().alert({
      title: i18n.get("error.FileUpload.wrong-permission.title"),
      message: i18n.get("error.FileUpload.wrong-permission.message"),
    });
    return null;
  } finally {
    // Runs after success, cancelling and failure alike. If one path missed it, plugins would be
    // refused from then on.
    openPickers -= 1;
  }
}

/**
 * The older module goes straight to `take` for a known type. Otherwise a sheet offers camera and
 * gallery: two actions for one kind, four when no type is given.
 */
function pickerFor(type?: string): () => Promise<ContainerFile | null> {
  const isNewer = hasNewerFileModule();
  if (!isNewer && type === "image") return take("getImage", size);
  if (!isNewer && type === "video") return take("getVideo");
  const sources = isNewer ? newerSources : olderSources;
  const kinds = type === "image" || type === "video" ? [type] : (["image", "video"] as const);
  const actions = kinds.flatMap((kind) =>
    (["camera", "gallery"] as const).map((source) => ({
      title: i18n.get(`FileUpload.native.${kind}.${source}`),
      // Answers the pick without starting it. It starts below, once the sheet has given its
      // answer.
      action: () => sources[kind][source],
    })),
  );
  return async () => {
    const sheet = { title: i18n.get("FileUpload.native.pick"), actions };
    const pick = (await getRuntimeAdapter().showActions(sheet)) as Pick | null;
    return pick && pick();
  };
}
