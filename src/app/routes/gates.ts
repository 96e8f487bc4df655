/** Rules that come before every page: downloads and documents for everybody, failures, locks and the sign-in. */
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import { signInPage } from "../../core/page/pages";
import { ActivityTracker } from "../../core/reporting/ActivityTracker";
import { authMgr } from "../../core/session/authMgr";
import { rememberSignInPath, waitForHome } from "../../core/session/signInTarget";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { yq } from "../../core/yq";
import { leaveFor } from "../../ui-kit/links/leaveFor";
import { pageLoaders } from "./pageLoaders";
import { join, pathWithoutDialogs, type Rule, type Visit } from "./Rule";

/**
 * An empty path has no first segment; the default makes it an empty area, which is no download.
 */
const isDownload = ({ segments: [area = ""] }: Visit) => ["download", "install", "get"].includes(area);

/** The business store hands out the iOS app by a page of its own. */
const redemption: Rule = (visit) => {
  const offersStore = !App.isNative && !App.isAndroid && authMgr.hasABMDistributionEnabled();
  if (!isDownload(visit) || visit.segments[1] !== "redeem" || !offersStore) return undefined;
  const link = authMgr.getABMRedemptionLink();
  // Without a link the rule gives way and `download` answers the same address. `redeem` is no
  // platform there, so the download page opens with an empty one.
  return link ? { take: () => leaveFor(link) } : undefined;
};

const download: Rule = (visit) => {
  if (!isDownload(visit) || App.isNative) return undefined;
  const named = visit.segments[1]?.toLowerCase() ?? "";
  // `/download/iOS` gives `ios` unless App.isMobile is set; then, as with an unknown name, the
  // platform stays empty.
  const platform = !App.isMobile && ["ios", "android"].includes(named) ? named : "";
  return { page: pageLoaders.download, data: { platform }, url: join("/download", platform) };
};

const legal: Rule = ({ segments: [area, documentSlug] }) =>
  area === "legal"
    ? { page: pageLoaders.legal, data: { documentSlug }, url: join("/legal", documentSlug) }
    : undefined;

/** The web access area is a front end of its own, with this page and the documents. */
const access: Rule = () =>
  authMgr.isAccessPage() ? { page: pageLoaders.accessSignIn, url: "/access" } : undefined;

/**
 * Has to come before `about`, which answers every address under `/about` and would open the
 * settings for `/about/recommend`. That is also what happens when this rule declines, for instance
 * without a user.
 */
const recommend: Rule = ({ segments: [area, topic] }) => {
  const asked = area === "recommend" || (area === "about" && topic === "recommend");
  if (!asked || !authMgr.getUser() || App.getWhitelabelOption("disableRecommend")) return undefined;
  return { page: pageLoaders.recommend, url: "/about/recommend" };
};

const about: Rule = ({ path, segments: [area, topic], data }) => {
  if (area !== "about") return undefined;
  if (topic === "feedback") return { page: pageLoaders.feedback, url: "/about/feedback" };
  const isHosted = (topic === "app" || topic === "dependencies") && !prefersOlderPages(data);
  if (!isHosted) return { page: pageLoaders.settings, url: "/about" };
  const url = `/${path}`;
  // A forceOverlay given with the visit wins, even when it is false; App.isMobile counts only if
  // it is null or undefined.
  const hostData = { url, forceOverlay: data.forceOverlay ?? App.isMobile };
  // The host is opened with all data of the visit, while the data of the route itself holds just
  // the url and forceOverlay.
  return { page: () => pageLoaders.contentHost(url, { ...data, ...hostData }), data: hostData, url };
};

const haltedStart: Rule = ({ segments }) => {
  const failure = App.haltLoadErrorOrUpdate;
  // An empty object counts as no failure.
  if (!failure || Object.keys(failure).length === 0) return undefined;
  return {
    take: async (load) => {
      const page = await pageLoaders.error();
      page.show(failure);
      ActivityTracker.trackPageView(segments, navigationMgr()?.getPage()?.id);
      // Comes last, so the error page is already up and the view tracked when loading goes on.
      await load();
    },
  };
};

/**
 * While the app is locked, any address that gets this far leads to the lock. Without a user the
 * rule passes, so that `signIn` can answer.
 */
const lock: Rule = ({ segments: [area] }) =>
  App.isNative && authMgr.getUser() && (area === "lock" || App.isLocked)
    ? { page: pageLoaders.lock, url: "/lock" }
    : undefined;

const signIn: Rule = ({ path, segments: [area] }) => {
  const mustChangePassword = PrefixedStorage.getItem("enforce-change-password");
  // Without the server's link there is no form: the profile was completed elsewhere.
  const mustCompleteProfile =
    PrefixedStorage.getItem("enforce-complete-profile") && (yq._completeProfileLink || !authMgr.getUser());
  // A public app lets visitors without a user through, except on mobile when they ask for
  // `/login`.
  const isStranger = !authMgr.getUser() && (!App.isPublic || (App.isMobile && area === "login"));
  if (!isStranger && !mustChangePassword && !mustCompleteProfile) return undefined;

  // The sign-in address itself is not remembered, as it would lead back to the sign-in.
  const place = area !== "login" && pathWithoutDialogs(path);
  if (!App.isNative && place) rememberSignInPath(place);
  else if (isStranger) waitForHome();
  // The profile goes first if both are due. A plain stranger leaves the stored view as it is.
  if (mustCompleteProfile) PrefixedStorage.setItem("login_view", "complete_profile");
  else if (mustChangePassword) PrefixedStorage.setItem("login_view", "change_password");
  return { page: signInPage, url: "/" };
};

/** Like lists and comment links lead to the older pages, which the newer ones open over themselves. */
export function prefersOlderPages(data: Visit["data"]): boolean {
  // The first setting decides as soon as it is there: false there outweighs true in the second.
  // Only a real true counts, not a truthy value.
  return (data.preventRouterNavigation ?? data.preventInPageRouting) === true;
}

/**
 * The order matters where two rules fit one visit: `redemption` before `download`, `recommend`
 * before `about`. Downloads, documents and the about pages stand before `haltedStart`, `lock` and
 * `signIn`, so they are answered without a session.
 */
export const gates: Rule[] = [
  redemption,
  download,
  legal,
  access,
  recommend,
  about,
  haltedStart,
  lock,
  signIn,
];
