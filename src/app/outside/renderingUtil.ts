/** Activity lines and menu icons as code from outside finds them: `yq.ui.rendering.util`. */
import type { PluginRecord } from "../../core/api/records";
import { razo } from "../../core/razo";
import { authMgr } from "../../core/session/authMgr";
import { renderMenuItemIcon } from "../../ui-kit/dom/menuItemIcon";
import { getAuthorName } from "../../ui-kit/people/authorName";
import { renderPost } from "./activityLine";

/**
 * A call without an argument asks for "news". A `null` from a script does not set off the default
 * and is passed on as it is.
 */
const getBranchPlugin = (id = "news"): PluginRecord | undefined => authMgr.getPlugin(id);

export const renderingUtil = { getAuthorName, getBranchPlugin, renderMenuItemIcon, renderPost };

razo.setModule("yq.ui.rendering.util", renderingUtil);
