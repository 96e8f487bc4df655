/** The steps that outside code, too, calls by name on `yq`: home link, public area, end of a sign-up, update, reload. */
import type { ErrorRecord, SessionInfo } from "../api/records";

/** The in-app path of the home page. */
export function getHomeLink(): string {
  return "/";
}

export function hasPublicArea(_session: SessionInfo | null | undefined): boolean {
  return false;
}

/** False when the public area had to be switched off. */
export function checkPublicArea(_session: SessionInfo | null | undefined): boolean {
  return true;
}

/** Goes on after a sign-in, sign-up or single sign-on, until the session is the app's own. */
export function afterSignupStep(
  _session: SessionInfo | null | undefined,
  _sessionID?: string | null,
  _done?: (session: SessionInfo) => void,
  _failed?: (error?: ErrorRecord) => void,
): void {}

/** Inside a native shell, offers a recommended app version once. */
export async function checkUpdateAvailable(): Promise<void> {}

/** Starts the app afresh. */
export function reload(): void {}
