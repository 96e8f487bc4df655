/**
 * The kit's ways of telling the user something, for code below it. The app's start says where they are; their code
 * comes with the first use.
 */
import type { GrowlOptions } from "../adapters/growl";

export interface UserNotices {
  /** Tells that a call has failed, but not of one that was cancelled. */
  tellFailure(error?: unknown): void;
  notice(message: string | { type?: string }, options?: GrowlOptions): void;
  alert(headline: string, content: HTMLElement): void;
}

let load: (() => Promise<UserNotices>) | undefined;

export function provideUserNotices(loadNotices: () => Promise<UserNotices>): void {
  load = loadNotices;
}

export async function tellFailure(error?: unknown): Promise<void> {
  (await load?.())?.tellFailure(error);
}

export async function showNotice(...notice: Parameters<UserNotices["notice"]>): Promise<void> {
  (await load?.())?.notice(...notice);
}

export async function showAlert(...alert: Parameters<UserNotices["alert"]>): Promise<void> {
  (await load?.())?.alert(...alert);
}
