import { api } from "../../core/api/api";
import type { UserConfig } from "../../core/api/records";
import type { ServerException } from "../../core/api/ServerException";

/** The answer tells what is stored now. Who answers nothing in the server's place has stored nothing. */
export async function saveSettings(change: Partial<UserConfig>): Promise<void> {
  const stored: UserConfig | null = await api.updateUserConfig(change);
  const failure: ServerException = { type: "req-abort-server-down" };
  if (!stored) throw failure;
}
