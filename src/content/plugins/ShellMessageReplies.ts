/** Answers the two plain words that older plugin pages say. */
import { PluginUtil } from "./PluginUtil";

export const ShellMessageReplies = {
  /** Rejects for anything else. */
  async createReply(message: unknown): Promise<unknown> {
    if (message === "pluginLoaded")
      return { state: "platformInfo", info: PluginUtil.getPluginPlatformInfo() };
    if (message !== "startImageUploadForPlugin") throw new Error("Unknown message");
    try {
      return { state: "finishedImageUploadForPlugin", file: await PluginUtil.nativeFileUpload() };
    } catch {
      // The plugin hears that there is no picture.
      return undefined;
    }
  },
};
