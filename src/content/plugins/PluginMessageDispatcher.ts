/** Answers the requests that pages of plugins send, on whatever way these have come. */
import type { TabHandle } from "../../core/adapters/runtime";
import { App } from "../../core/config/App";
import { mergeObjects } from "../../core/common/objects";
import { PluginUtil } from "./PluginUtil";

/**
 * `["HELLO", id, arguments]` or `["INVOCATION", id, procedure, arguments]`, answered by `["SUCCESS", id, result]` or
 * `["ERROR", id, message]`.
 */
export type PluginMessage = unknown[];

type Procedure = (...parameters: never[]) => unknown;

class Dispatcher {
  /** What a procedure learns of the place in which the plugin runs. */
  environmentData?: { nativeTab: TabHandle };

  readonly whitelist: Record<string, Procedure> = {
    openLink: PluginUtil.openLink,
    getPluginPlatformInfo: PluginUtil.getPluginPlatformInfo,
    getPluginLanguageInfo: PluginUtil.getPluginLanguageInfo,
    getPreferredContentLocale: PluginUtil.getPreferredContentLocale,
    nativeShareDialog: PluginUtil.nativeShare,
    ...(App.isNative && { nativeFileUpload: PluginUtil.nativeFileUpload }),
  };

  /** Never rejects. */
  async createReply(request: PluginMessage): Promise<PluginMessage> {
    const id = request?.[1];
    try {
      const procedure = this.#findProcedure(request);
      const list = request.at(-1);
      if (!Array.isArray(list)) throw new Error("The arguments are missing.");
      const [first, second, ...others] = list as unknown[];
      const parameters = [first, mergeObjects(second as object, this.environmentData), ...others];
      return ["SUCCESS", id, await procedure(...(parameters as never[]))];
    } catch (error) {
      return ["ERROR", id, error instanceof Error ? error.message : error];
    }
  }

  #findProcedure(request: PluginMessage): Procedure {
    if (Array.isArray(request)) {
      const [kind, , name] = request;
      if (kind === "HELLO") return introduce;
      if (kind === "INVOCATION" && request.length === 4) {
        const procedure = Object.hasOwn(this.whitelist, String(name)) && this.whitelist[String(name)];
        if (procedure) return procedure;
        throw new Error(`Procedure not available: ${String(name)}`);
      }
    }
    throw new Error("No valid message type.");
  }
}

const introduce = () => ({
  platform: PluginUtil.getPluginPlatformInfo(),
  language: PluginUtil.getPluginLanguageInfo(),
});

export const PluginMessageDispatcher = new Dispatcher();
