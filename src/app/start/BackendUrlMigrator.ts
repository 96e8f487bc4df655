/**
 * Keeps what this device has stored when the tenant's server gets a new address: the entries move to the new
 * address, and the session becomes valid there.
 */
import { api } from "../../core/api/api";
import type { SessionInfo } from "../../core/api/records";
import { isFromStranger, type ServerException } from "../../core/api/ServerException";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { pages } from "../../core/page/pages";
import { authMgr } from "../../core/session/authMgr";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { connectAdapters } from "./connectAdapters";

class Migrator {
  /** Calls back once the stored data may be used; never when the move failed, which the user is told. */
  migrateBackendUrl = async (done: () => unknown): Promise<void> => {
    if (await this.#settle()) await done();
  };

  async #settle(): Promise<boolean> {
    const current = App.system.baseURL;
    const former = this.#formerAddress();
    if (former === current) return true;
    if (former) {
      if (!(await this.#migrateSession(former))) return false;
      PrefixedStorage.changePrefix(former);
    }
    PrefixedStorage.setItem(this.#key, current, true);
    return true;
  }

  /** The session that lies under the former address speaks for itself. Without one there is nothing to ask for. */
  async #migrateSession(former: string): Promise<boolean> {
    const session = PrefixedStorage.getItem<SessionInfo>(`${former}__sessionInfo`, null, true);
    if (!session) return true;
    authMgr._applySessionInfo(session);
    try {
      await api.migrateSession(former);
    } catch (error) {
      const exception = error as ServerException;
      // An ended session is found out, and left, by the start that follows.
      if (exception.type === "req-abort-server-down" || isFromStranger(exception)) return true;
      await showServerFailure();
      return false;
    }
    return true;
  }

  get #key(): string {
    return `${App.branchSlug ?? ""}__backendURL`;
  }

  /** Devices that never stored the address are recognised by the entries that lie under a former one. */
  #formerAddress(): string | undefined {
    const stored = PrefixedStorage.getItem<string>(this.#key, null, true);
    if (stored) return stored;
    const known = App.appConfig.settings?.formerBackendURLs ?? [];
    return known.findLast((address) => PrefixedStorage.getKeys(`${address}__`).length > 0);
  }
}

async function showServerFailure(): Promise<void> {
  const [{ hideGlobalSpinner }, errorPage] = await Promise.all([
    import("../../ui-kit/spinner/globalSpinner"),
    pages().error(),
    import("../../navigation/NavigationMgr"),
    i18n.loaded,
  ]);
  // The page takes its texts from there.
  await connectAdapters();
  hideGlobalSpinner();
  errorPage.show({ type: "req-abort-server-down" });
}

export const BackendUrlMigrator = new Migrator();
