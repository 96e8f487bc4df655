/**
 * Brings up the services in their order, each step after the one before has succeeded. Code of a later step is
 * run no earlier, so that it finds what it needs.
 */
import { installContainerBridge } from "../adapters/containerBridge";
import { App } from "../config/App";
import { Deferred } from "../deferred";
import { loadMessages, type Messages } from "../i18n/loadMessages";
import "../razo";
import { sizeof } from "../sizeof";
import { undefsafe } from "../undefsafe";
import { nameChunkFailures } from "./chunkFailure";

/** Fails when the app cannot start. What goes wrong after the last step, the pages tell the user. */
export async function start(): Promise<void> {
  Object.assign(globalThis, { Deferred, undefsafe, sizeof });
  nameChunkFailures();

  await installContainerBridge();
  await App.initialize();
  // The texts come while the next code does.
  const messages = loadMessages();

  const { ClientErrorHandler } = await import("../reporting/ClientErrorHandler");
  ClientErrorHandler.register();
  try {
    await startServices(messages);
  } catch (error) {
    void ClientErrorHandler.handleError(error);
    throw error;
  }
}

async function startServices(messages: Promise<Messages>): Promise<void> {
  const [{ authMgr }, { initializeI18n }] = await Promise.all([
    import("../session/authMgr"),
    import("../i18n/i18n"),
    import("../interruptions/errorMgr"),
  ]);
  authMgr.initialize();
  await initializeI18n(messages);
  await import("./namespace");
  const { bootstrap } = await import("./Bootstrap");
  bootstrap.start();
}
