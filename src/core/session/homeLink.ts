/*
 * Picks the path from the signed-in user, `App.isPublic` and the menu's home item.
 */
import { App } from "../config/App";
import { authMgr } from "./authMgr";

/** The in-app path of the home page. */
export function getHomeLink(): string {
  const user = authMgr.getUser();
  if (!user && !App.isPublic) return "/";
  const home = authMgr.getHomeMenuItem();
  if (home?.nodeType === "folder") return `/content/${home.restrictedPluginID ?? "menu"}/${home.id}`;
  if (home?.installation) return `/content/${home.installation.pluginID}/${home.id}`;
  // Also reached when the home item is neither a folder nor has an installation.
  return user && !App.getWhitelabelOption("disableProfile") ? `/profile/${user.id}` : "/about";
}
