import { api } from "../../core/api/api";
import type { UserConfig } from "../../core/api/records";

/** Fails also when something on the way has answered in the server's place. */
export const saveSettings = (change: Partial<UserConfig>): PromiseLike<unknown> =>
  api.updateUserConfig(change, { needsAnswer: true });
