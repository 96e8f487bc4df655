/** Rules for what belongs to the signed-in user: profile, inbox, apps, lists and settings. */
import { askAhead } from "../../core/api/askedAhead";
import { path } from "../../core/api/path";
import { urlSearchString2Object } from "../../core/common/urlParams";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { Page } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import { getHomeLink } from "../../core/session/homeLink";
import { isNotificationCenterEnabled } from "../../navigation/inbox/isNotificationCenterEnabled";
import { isLaunchpadEnabled } from "../../navigation/launchpad/launchpadApps";
import { pageLoaders } from "./pageLoaders";
import { join, queryOf, type Rule } from "./Rule";

const profile: Rule = ({ segments }) => {
  // `/profile` without an id means the user's own, and the url built below then carries that id.
  const [area, userID = authMgr.getUserId(), view, commentID, last] = segments;
  if (area !== "profile" || App.getWhitelabelOption("disableProfile")) return undefined;
  const url = `/profile/${userID}`;
  // On mobile, `/profile/7/comments/9/likes` opens the list of likes for comment 9. Elsewhere the
  // same address falls through to profile 7, shown without the page form.
  if (App.isMobile && view === "comments" && last === "likes") {
    const data = { postID: commentID, type: "commentLikes" };
    return { page: pageLoaders.userList, data, url: `${url}/comments/${commentID}/likes` };
  }
  const asPage = view === "page";
  // Wrapped in a function so that the request goes out when the page is loaded, not whenever the
  // rule is merely evaluated.
  const page = () => {
    // Comes while the code does.
    if (userID && userID !== authMgr.getUserId()) askAhead({ endpoint: path`/api/users/${userID}` });
    return pageLoaders.profile();
  };
  return { page, data: { userID, asPage }, url: join(url, asPage && "page") };
};

/** A page of its own under /{area}, shown as a page instead of an overlay with /{area}/page. */
const simplePage =
  (area: string, page: () => Promise<Page>, isOffered: () => boolean, keepsForm = true): Rule =>
  ({ segments: [first, second] }) => {
    // Asked anew at each visit, so a changed flag takes effect without rebuilding the rules.
    if (first !== area || !isOffered()) return undefined;
    const asPage = second === "page";
    // With keepsForm false, `/bookmarks/page` still sets asPage, but the address becomes
    // `/bookmarks`.
    return { page, data: { asPage }, url: join(`/${area}`, keepsForm && asPage && "page") };
  };

/** A dialog whose address starts the app needs a page to stand over. Settles once the page is shown. */
async function openHomePage(): Promise<void> {
  const navigation = navigationMgr();
  // Without a navigation manager there is nothing to wait for, and the caller goes on without a
  // home page.
  if (!navigation) return;
  await new Promise<void>((resolve) => {
    const proceed = () => {
      // Removed at the first event, so later navigation does not call it again.
      navigation.off("onNavigate", proceed);
      resolve();
    };
    // Has to be registered before goTo, or an event sent during that call would be missed and the
    // promise never settle.
    navigation.on("onNavigate", proceed);
    navigation.goTo(getHomeLink());
  });
}

/** Stands over another page, and does not show itself for every tenant. */
const welcome: Rule = ({ segments: [area], data }) => {
  if (area !== "welcome") return undefined;
  return {
    take: async () => {
      // Opens the home page only if no page is there yet, as when the app starts with this
      // address. It is awaited, so the welcome page is shown after it and not beneath it.
      if (!navigationMgr()?.getPage()) await openHomePage();
      const page = await pageLoaders.welcome();
      page.show(data);
    },
  };
};

const groups: Rule = (visit) => {
  const [area, topic, last] = visit.segments;
  // For users without groups the rule passes, and `settings` answers `/settings/groups` with the
  // general settings, since it knows no such topic.
  if (area !== "settings" || topic !== "groups" || !authMgr.hasGroups()) return undefined;
  const filter = urlSearchString2Object(queryOf(visit));
  if (!App.isMobile) {
    return {
      take: async () => {
        if (!navigationMgr()?.getPage()) await openHomePage();
        const chooser = await pageLoaders.groupChooser();
        // A chooser that already has its widget is left as it is, so asking for the address again
        // does not show a second one or replace the filter.
        if (!chooser.widget) chooser.show({ filter });
      },
    };
  }
  const asPage = last === "page";
  return {
    page: pageLoaders.groupChooser,
    data: { asPage, filter },
    url: join("/settings/groups", asPage && "page"),
  };
};

const settings: Rule = ({ segments: [area, topic, target] }) => {
  if (area !== "settings") return undefined;
  // Users who sign in by SSO only get the general settings here, because `password` is not among
  // the pages below.
  if (topic === "password" && !authMgr.isSSOUserOnly()) {
    return { page: pageLoaders.password, url: "/settings/password" };
  }
  if (topic === "integration" && App.isMobile) {
    const data = { integrationTarget: target };
    return { page: pageLoaders.integration, data, url: "/settings/integration" };
  }
  const pages: Record<string, () => Promise<Page>> = {
    notifications: pageLoaders.notificationSettings,
    language: pageLoaders.language,
    account: pageLoaders.account,
    feedback: pageLoaders.feedback,
  };
  // Object.hasOwn keeps inherited names out: for `/settings/constructor` a plain lookup would find
  // a function of Object and take it for a page loader.
  const page = topic && Object.hasOwn(pages, topic) ? pages[topic] : undefined;
  if (page) return { page, url: `/settings/${topic}` };
  return { page: pageLoaders.settings, data: { asPage: topic === "page" }, url: "/settings" };
};

/** A sign-in leads back to it by an address that tells what was edited. */
const editor: Rule = ({ segments: [area], data: { search = "" } }) =>
  area === "editor" && App.isMobile
    ? { page: pageLoaders.editor, data: urlSearchString2Object(search), url: "/editor" }
    : undefined;

/**
 * `groups` has to precede `settings`, which answers every address under `/settings`.
 */
const rules: Rule[] = [
  welcome,
  profile,
  editor,
  simplePage("notifications", pageLoaders.notifications, () => App.isMobile && isNotificationCenterEnabled()),
  simplePage("launchpad", pageLoaders.launchpad, isLaunchpadEnabled),
  groups,
  settings,
  simplePage("bookmarks", pageLoaders.bookmarks, () => !FlagMgr.has(FeatureFlag.NO_BOOKMARKING), false),
  simplePage(
    "achievements",
    pageLoaders.achievements,
    () => FlagMgr.has(FeatureFlag.PREVIEW_ACHIEVEMENTS),
    false,
  ),
];

/**
 * The user is looked up at each visit and not when the list is built, so signing in or out takes
 * effect at once. Without a user every rule here passes.
 */
const forUsers =
  (rule: Rule): Rule =>
  (visit) =>
    authMgr.getUser() ? rule(visit) : undefined;

export const personalPages = rules.map(forUsers);
