/**
 * Loads the scripts that the tenant has configured for its app. Its configuration is their only source; they run
 * with the rights of the page.
 */
import { getLogger } from "../../core/reporting/loggers";
import { authMgr } from "../../core/session/authMgr";

export class CustomScriptLoader {
  readonly cache = new Map<string, HTMLScriptElement>();

  /** Loads at once. */
  constructor() {
    for (const address of authMgr.getBranchConfig()?.customJS ?? []) this.loadScript(address);
  }

  /** Each address is loaded once. */
  loadScript(address = ""): void {
    if (!address) {
      getLogger("CustomScriptLoader").warn("Empty or invalid URL. Skipping.");
      return;
    }
    if (this.cache.has(address)) return;
    const script = document.createElement("script");
    script.src = address;
    script.dataset.src = "customJS";
    document.body.append(script);
    this.cache.set(address, script);
  }
}
