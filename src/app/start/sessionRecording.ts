/** Session recording, an outside service that a tenant can have switched on for its signed-in users. */
import { loadScript } from "../../core/common/loadScript";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { authMgr } from "../../core/session/authMgr";

const scriptAddress = "https://edge.fullstory.com/s/fs.js";

/** Loads the recorder on demand. Without an organisation id in the configuration nothing is recorded. */
export async function initSessionRecording(): Promise<void> {
  const organisation = App.appConfig.settings?.sessionRecordingID;
  if (!organisation || !authMgr.hasUser() || !FlagMgr.has(FeatureFlag.FULLSTORY)) return;
  Object.assign(window, { _fs_org: organisation, _fs_host: "fullstory.com", _fs_namespace: "FS" });
  loadScript(scriptAddress).catch(() => undefined); // Nobody misses it.
}
