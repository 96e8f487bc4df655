/*
 * Shows the widget with stored text and without a script address, once the flag for it is set.
 */
import { FlagMgr } from "../../../core/config/FlagMgr";
import { StoredContent, storedWidget } from "../../rich-text/StoredContent";

export const title = "Content: script from outside";

/** Only users with this flag get the widget. */
const flag = "preview_external_script_widget";

const text =
  "<h3>Today at the harbour</h3><p>What the widget has stored stands here; its script fills it with life.</p>";

export default function ExternalScripts() {
  // The check keeps further renders from adding the flag twice; the flags already there are passed
  // along.
  if (!FlagMgr.has(flag)) FlagMgr.setDeployedFlags([...FlagMgr.currentFlags, flag]);
  return <StoredContent html={storedWidget("widgets.ExternalScript", {}, text)} />;
}
