/** Finds the page for an in-app path: gates such as the sign-in page first, then the pages by their address. */
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { type LoadPage, navigationMgr } from "../../core/page/navigationMgr";
import type { NavigationData } from "../../core/page/Page";
import { ActivityTracker } from "../../core/reporting/ActivityTracker";
import { authMgr } from "../../core/session/authMgr";
import { getHomeLink } from "../../core/session/homeLink";
import { rememberSignInPath, waitForHome } from "../../core/session/signInTarget";
import { setPageBackground } from "../../navigation/frame/pageBackground";
import { contentPages } from "./contentPages";
import { gates } from "./gates";
import { personalPages } from "./personalPages";
import { type Destination, type Detour, pathWithoutDialogs, type Rule, type Visit } from "./Rule";

/** No page has been handed on yet: the address is the one by which the user came. */
let isEntry = true;

/** Settles when the page has been handed to `load`, or the rule has done something else. */
export async function applyNavigationRules(
  path: string,
  load: LoadPage,
  data: NavigationData = {},
): Promise<void> {
  const visit = describe(path, data);
  const found = findDestination(visit);
  if (!found) goHome(visit);
  else if ("take" in found) await found.take(load);
  else await handOn(found, visit, load);
}

/** Shared links begin with "openlink/", by which phones find the installed app. */
function describe(address: string, data: NavigationData): Visit {
  const path = address.replace(/^openlink(?:\/|$)/, "");
  const segments = path.split("/");
  if (segments.at(-1) !== "overlay") return { path, segments, data };
  return {
    path,
    segments: segments.slice(0, -1),
    data: App.isMobile ? { ...data, forceOverlay: true } : data,
  };
}

/** The first rule that applies decides. */
function findDestination(visit: Visit): Destination | Detour | undefined {
  const gate = firstAnswer(gates, visit);
  if (gate) return gate;
  if (visit.segments[0] === "content") rememberEntry(pathWithoutDialogs(visit.path));
  return firstAnswer([...contentPages, ...personalPages], visit);
}

function firstAnswer(rules: Rule[], visit: Visit): ReturnType<Rule> {
  for (const rule of rules) {
    const answer = rule(visit);
    if (answer) return answer;
  }
  return undefined;
}

async function handOn({ page, data, url }: Destination, visit: Visit, load: LoadPage): Promise<void> {
  const loaded = await page();
  ActivityTracker.trackPageView(visit.segments, navigationMgr()?.getPage()?.id);
  isEntry = false;
  if (!App.isMobile || FlagMgr.has(FeatureFlag.PAGES_REWORK)) setPageBackground();
  await load(loaded, { ...visit.data, ...data }, url);
}

function goHome({ path, data }: Visit): void {
  rememberEntry(pathWithoutDialogs(path));
  isEntry = false;
  navigationMgr()?.goTo(getHomeLink(), data);
}

/** The address by which a visitor of the public area came is where a sign-in leads. */
function rememberEntry(path: string): void {
  if (!isEntry || App.isNative || authMgr.getUser()) return;
  if (path) rememberSignInPath(path);
  else waitForHome();
}
