/** What the address that started the app says: its parameters, and a failure that another page reports. */
import type { ServerException } from "../api/ServerException";
import { readErrorRecord } from "../api/toServerException";
import { decodeURLText } from "../common/decodeURLText";
import { parseURLParams } from "../common/urlParams";
import { App } from "../config/App";
import { tellFailure } from "../failures/userNotices";
import { inFrame } from "./embedMode";
import { listenToFramingPage } from "./framingPage";

export function readStartAddress(): void {
  const parameters = parseURLParams();
  App.urlParameters = parameters;
  hideSecrets(parameters);
  if (parameters.embedMode === "sharepoint") listenToFramingPage();
  if (!parameters.error) return;
  // Anybody can write such an address. Nothing but a failure's record is taken from it, and its texts are text.
  const failure = readErrorRecord(decodeURLText(parameters.error)) ?? {};
  setTimeout(() => void showFailure(failure), 100);
  removeQuery();
}

/** Neither the browser's history nor a log may keep them. Whoever needs them finds them in `App.urlParameters`. */
function hideSecrets(parameters: Record<string, string>): void {
  // Links of mails and invitations carry the others.
  const secrets = ["sessionID", ...(parameters.action ? ["password", "recoveryCode", "code"] : [])];
  const harmless = Object.entries(parameters).filter(([name]) => !secrets.includes(name));
  if (harmless.length === Object.keys(parameters).length) return;
  replaceQuery(harmless.map(([name, value]) => `${name}=${value}`).join("&"));
}

/** The address bar shows the address without its query; the parameters stay known to the app. */
export const removeQuery = (): void => replaceQuery("");

function replaceQuery(query: string): void {
  const address = location.pathname + (query && `?${query}`) + location.hash;
  history.replaceState(history.state, "", location.origin + inFrame(address));
}

async function showFailure(failure: Partial<ServerException>): Promise<void> {
  const { i18n } = await import("../i18n/i18n");
  await i18n.loaded;
  await tellFailure(failure);
}
