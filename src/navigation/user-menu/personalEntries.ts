/** The entries of a menu that belong to the signed-in person rather than to the tenant. */
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import { getHomeLink } from "../../core/session/homeLink";
import type { FixedEntry } from "../menu/menuEntries";

export type PersonalEntry = FixedEntry & Required<Pick<FixedEntry, "config" | "title" | "link">>;

export function personalEntries(): PersonalEntry[] {
  const isTablet = App.isIOS && !App.isCompact;
  const onTablet = isTablet ? "/page" : "";
  const entries: (PersonalEntry | false)[] = [
    showsProfile() && {
      id: "profile",
      config: { icon: "p" },
      title: i18n.get("menu.profile"),
      link: `/profile/${authMgr.getUser()?.id}${onTablet}`,
    },
    !FlagMgr.has(FeatureFlag.NO_BOOKMARKING) && {
      id: "bookmarks",
      config: { icon: "{" },
      title: i18n.get("menu.bookmarks"),
      link: `/bookmarks${onTablet}`,
    },
    authMgr.hasGroups() && {
      id: "groups",
      config: { icon: "g" },
      title: i18n.get("settings.groups.manage"),
      link: `/settings/groups${onTablet}`,
    },
    {
      id: "settings",
      config: { icon: "a" },
      title: i18n.get("menu.settings"),
      link: `/settings${onTablet}`,
      marker: authMgr.isUpdateAvailable(),
    },
  ];
  return entries.filter((entry) => entry !== false);
}

/** The sidebar of iOS phones shows the user above the menu, and some tenants make the profile the home page. */
function showsProfile(): boolean {
  if (App.getWhitelabelOption("disableProfile") || (App.isIOS && App.isCompact)) return false;
  return !(App.isAndroid && getHomeLink().startsWith("/profile/"));
}
