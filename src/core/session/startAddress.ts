/** What the address that started the app says: its parameters, and a failure that another page reports. */
import { parseURLParams } from "../common/urlParams";
import { App } from "../config/App";

export function readStartAddress(): void {
  const parameters = parseURLParams();
  App.urlParameters = parameters;
  if (!parameters.error) return;
  const failure = parseFailure(parameters.error);
  setTimeout(() => void showFailure(failure), 100);
  removeQuery();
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
  const { defaultOnError } = await import("../../ui-kit/errors/defaultOnError");
  defaultOnError(failure ?? {});
}
