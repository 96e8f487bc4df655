/** What the address that started the app says: its parameters, and a failure that another page reports. */
import { tellFailure } from "../failures/userNotices";
import { parseURLParams } from "../common/urlParams";
import { App } from "../config/App";

export function readStartAddress(): void {
  const parameters = parseURLParams();
  App.urlParameters = parameters;
  hideSecrets(parameters);
  if (!parameters.error) return;
  const failure = parseFailure(parameters.error);
  setTimeout(() => void showFailure(failure), 100);
  removeQuery();
}

/** Links of mails and invitations carry them. */
const secrets = ["password", "recoveryCode", "code"];

/** Neither the browser's history nor a log may keep them. The sign-in page finds them in `App.urlParameters`. */
function hideSecrets(parameters: Record<string, string>): void {
  if (!parameters.action || !secrets.some((name) => name in parameters)) return;
  const harmless = Object.entries(parameters).filter(([name]) => !secrets.includes(name));
  const query = harmless.map(([name, value]) => `${name}=${value}`).join("&");
  history.replaceState(
    history.state,
    "",
    location.href.replace(/\?[^#]*/, () => `?${query}`),
  );
}

/** The address bar shows the address without its query; the parameters stay known to the app. */
export function removeQuery(): void {
  history.replaceState(history.state, "", location.href.replace(/\?[^#]*/, ""));
}

function parseFailure(text: string): { type: string } | undefined {
  try {
    return JSON.parse(decodeURIComponent(text)) as { type: string };
  } catch {
    return undefined;
  }
}

async function showFailure(failure: { type: string } | undefined): Promise<void> {
  const { i18n } = await import("../i18n/i18n");
  await i18n.loaded;
  await tellFailure(failure ?? {});
}
