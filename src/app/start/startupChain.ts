/**
 * Brings up the services in their order, each step after the one before has succeeded.
 */
import { provideCommentEditor } from "../../content/comments/form/commentEditor";
import { configFormDirectory } from "../../content/config/configFormDirectory";
import { askAhead } from "../../core/api/askedAhead";
import { App } from "../../core/config/App";
import { Deferred } from "../../core/deferred";
import { nameChunkFailures } from "../../core/failures/chunkFailure";
import { provideUserNotices } from "../../core/failures/userNotices";
import { loadMessages } from "../../core/i18n/loadMessages";
import { createPostControl } from "../../core/page/createPostControl";
import { photoViewer } from "../../core/page/photoViewer";
import "../../core/razo";
import { authMgr } from "../../core/session/authMgr";
import { readStartAddress } from "../../core/session/startAddress";
import { sizeof } from "../../core/sizeof";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { undefsafe } from "../../core/undefsafe";
import { yq } from "../../core/yq";

/** Fails when the app cannot start. What goes wrong after the last step, the pages tell the user. */
export async function start(): Promise<void> {
  // Before the first request, which would name the address as its referrer.
  readStartAddress();
  Object.assign(globalThis, { Deferred, undefsafe, sizeof });
  nameChunkFailures();
  provideUserNotices(async () => (await import("./userNotices")).userNotices);

  photoViewer.show = async (...photos) =>
    new (await import("../../ui-kit/media/photo-viewer/PhotoViewer")).PhotoViewer(...photos);

  createPostControl.load = async (options) =>
    (await import("../../news/admin-links/getCreatePostButton")).getCreatePostButton(options);

  configFormDirectory.load = async () => (await import("../../widget-config/formLoaders")).formLoaders;

  provideCommentEditor(async () => (await import("../../editor/fields/Form")).Form);

  // The configuration is read through the bridge to the native shell.
  if (yq.native) await import("../../container/ContainerBridge");
  await App.initialize();
  authMgr.initialize();
  if (authMgr.hasUser() && !PrefixedStorage.getItem("no_discover")) {
    askAhead({ endpoint: "/auth/discover" });
    askAhead({ endpoint: "/api/menu", queryParams: { platform: yq.platform } });
  }
  // The texts come while the next code does.
  const messages = loadMessages();

  const services = import("./services");
  // After them, and while the session is looked for. A failure counts where this code is needed.
  import("./shell").catch(() => undefined);
  const { bootstrap, ClientErrorHandler, initializeI18n, translateStartPage } = await services;
  ClientErrorHandler.register();
  try {
    // Finds out who is there while the texts come, and shows nothing without them.
    bootstrap.start();
    if (!(await messages)) throw new Error("The texts could not be loaded");
    await initializeI18n(messages);
    translateStartPage();
  } catch (error) {
    void ClientErrorHandler.handleError(error);
    throw error;
  }
}
