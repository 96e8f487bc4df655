/** Where a link leads: `parseInternalLink` finds the app's own routes, `openLink` opens everything else. */
import { containerBridge } from "../../core/adapters/containerBridge";
import { getRuntimeAdapter } from "../../core/adapters/runtime";
import { api } from "../../core/api/api";
import { addParameters } from "../../core/common/addParameters";
import { decodeURLText } from "../../core/common/decodeURLText";
import { parseURL } from "../../core/common/parseURL";
import { parseURLParams } from "../../core/common/urlParams";
import { webAddress } from "../../core/common/webAddress";
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import { authMgr } from "../../core/session/authMgr";
import { startParameters } from "../../core/session/startParameters";
import { defaultOnError } from "../errors/defaultOnError";
import { sanitizeURL } from "../html/sanitize";
import { ImageUtil, secureMediaUrlRegex } from "../images/ImageUtil";
import { leaveFor } from "./leaveFor";
import { addressPattern, settings } from "./settings";
import { UrlPatterns } from "./UrlPatterns";

export interface LinkOpenOptions {
  /** The browser follows the link itself; in the native shell the system opens it. */
  useDefault?: boolean;
  title?: string;
  animation?: string;
  /** false: no navigation bar in the tab of an iOS shell. */
  iosNavbar?: boolean;
  /** Shows the address inside the app, in the native shell too. */
  iframe?: boolean;
  callback?: (...args: unknown[]) => unknown;
  /** The tab carries the tenant's look. */
  useBrandedTab?: boolean;
}

/** The click on or inside a link element, from the browser or from a component. */
export interface LinkEvent {
  target: EventTarget | null;
  currentTarget?: EventTarget | null;
  preventDefault(): void;
}

/**
 * The app route that a link leads to, or null. The path comes in lower case, the query as written. A given link
 * wins over the element's own address.
 */
export function parseInternalLink(
  element: Element | null | undefined,
  link?: string | null,
  allowAnyArea?: boolean,
): string | null {
  const address = link || element?.getAttribute("href");
  if (!address) return null;
  const route = toRoute(address.replace(/^[^?]+/, (path) => path.toLowerCase()));
  const isRoute = route.startsWith("/") || element?.classList.contains("internal-link");
  if (!isRoute || leadsOutside(route)) return null;
  return allowAnyArea === true || belongsToThisArea(route) ? route : null;
}

function toRoute(address: string): string {
  const link = tryMakingRelativeLink(address);
  const path = link.replace(UrlPatterns.appUrlScheme, "");
  const route = path === link || path.startsWith("/") ? path : `/${path}`;
  return route.startsWith("/openlink/") ? route.slice("/openlink".length) : route;
}

/**
 * "//host" and "/\host" name another host, also with the tabs and line breaks that browsers leave out; "/external/"
 * shows an address from outside.
 */
const leadsOutside = (route: string) => /^\/[\t\r\n]*[/\\]/.test(route) || route.includes("/external/");

function belongsToThisArea(route: string): boolean {
  if (/^\/(?:admin|control)/.test(route)) return !authMgr.isClient();
  return !authMgr.isPrivilegedArea();
}

/** The origin under which people reach the app. Inside a native shell that is not the document's own. */
export function getOrigin(): string {
  return App.isNative ? new URL(authMgr.getWebURL()).origin : location.origin;
}

/** A link to the app's own web address as a path; any other link as it is. */
export function tryMakingRelativeLink(link: string): string {
  const own = [getOrigin(), authMgr.getWebURL()].find((address) => isBelow(address, link));
  if (!own) return link;
  const path = link.slice(own.replace(/\/$/, "").length);
  return path.startsWith("/") ? path : `/${path}`;
}

function isBelow(address: string, link: string): boolean {
  const base = address.replace(/\/$/, "").toLowerCase();
  return base !== "" && link.toLowerCase().startsWith(base) && /^(?:$|[/?#])/.test(link.slice(base.length));
}

export function getAbsoluteURL(link: string): string {
  return parseURL(link, getOrigin())?.href ?? link;
}

/**
 * Opens a link that is no route of the app. Answers true when the browser is to follow the link itself; otherwise
 * the link is handled and the event's default action prevented. An address that could run a script opens nothing.
 */
export function openLink(
  options: LinkOpenOptions | null | undefined,
  eventOrURL: LinkEvent | string,
): boolean {
  const event = typeof eventOrURL === "string" ? undefined : eventOrURL;
  const url = sanitizeURL(typeof eventOrURL === "string" ? eventOrURL : addressAt(eventOrURL));
  const letsBrowserFollow = url !== undefined && follow(url, options ?? {});
  if (!letsBrowserFollow) event?.preventDefault();
  return letsBrowserFollow;
}

function addressAt({ target, currentTarget }: LinkEvent): string | null | undefined {
  const link = target instanceof Element ? target.closest("[href]") : null;
  return (link ?? (currentTarget instanceof Element ? currentTarget : null))?.getAttribute("href");
}

/** Answers whether the browser is to follow the link. */
function follow(url: string, options: LinkOpenOptions): boolean {
  if (belongsToSystem(url) || (options.useDefault && !needsToken(url))) return openByDefault(url, options);
  if (!App.isNative || options.iframe) navigationMgr()?.goTo("/external", { url, options });
  else if (needsToken(url)) void openSecureMedia(url, options);
  else if (App.isAndroid) openNativeLink(url);
  else void openNativeTab(url, options);
  return false;
}

/** Mail, telephone and maps links, and those of other apps: no page could show what they open. */
function belongsToSystem(url: string): boolean {
  return /^(?!https?:)[a-z][a-z\d+.-]*:/i.test(url) || mapsPattern().test(url);
}

function openByDefault(url: string, options: LinkOpenOptions): boolean {
  if (/^mailto:/i.test(url)) return openMail(url, options);
  if (!App.isNative) return !openBesideFrame(url);
  if (App.isIOS && mapsPattern().test(url)) void openMaps(url);
  else openNativeLink(url);
  return false;
}

/** Another site would take the app's place in the page that frames it, or refuse to stand there. */
function openBesideFrame(url: string): boolean {
  const isOutside = startParameters.embedMode !== "" && webAddress(url) !== undefined;
  if (isOutside) window.open(url, "_blank", "noopener");
  return isOutside;
}

function openMail(url: string, options: LinkOpenOptions): boolean {
  if (App.isNative && App.isIOS) {
    const [recipient = "", query = ""] = url.slice("mailto:".length).split("?");
    const { subject = "", body = "" } = parseURLParams(query);
    void containerBridge().composeMail({
      to: decodeURLText(recipient),
      subject: decodeURLText(subject),
      body: decodeURLText(body),
    });
  } else if (App.isNative) openNativeLink(url);
  else if (App.isMobile) return true;
  else window.open(url, options.title);
  return false;
}

/** A search in one of the two maps services, such as an address in a profile links to. */
export function mapsPattern(): RegExp {
  const { googleMapsURL, appleMapsURL } = settings();
  return new RegExp(`^(?:${addressPattern(googleMapsURL)}|${addressPattern(appleMapsURL)})/\\?`, "i");
}

async function openMaps(url: string): Promise<void> {
  const query = url.replace(mapsPattern(), "");
  const appleMaps = settings()
    .appleMapsURL.replace(/^https:/, "http:")
    .replace(/\/$/, "");
  const bridge = containerBridge();
  for (const app of [`comgooglemaps://?${query.replace("q=", "center=")}`, `${appleMaps}/?${query}`]) {
    if (await bridge.canOpenUrl(app)) {
      await bridge.openUrl(app);
      return;
    }
  }
}

/** Media that only signed-in people may see, opened where the session's cookie does not reach. */
function needsToken(url: string): boolean {
  return App.isNative && secureMediaUrlRegex.test(url) && ImageUtil.mediaServerUrlRegex.test(url);
}

async function openSecureMedia(url: string, options: LinkOpenOptions): Promise<void> {
  if (containerBridge().isShell && App.isIOS) return openNativeTab(url, options);
  try {
    const { token } = await api.getSecureMediaToken();
    const address = addParameters(url, { token: token || undefined });
    if (App.isAndroid) openNativeLink(address);
    else await openNativeTab(address, options);
  } catch (error) {
    defaultOnError(error);
  }
}

/** Hands an address to the system. The web view of the Android container does that itself when sent there. */
export function openNativeLink(url: string): void {
  if (containerBridge().isContainer && App.isAndroid) leaveFor(url);
  else void containerBridge().openUrl(url);
}

async function openNativeTab(url: string, options: LinkOpenOptions): Promise<void> {
  const { title, animation, iosNavbar, useBrandedTab, callback } = options;
  try {
    const tab = await getRuntimeAdapter().openTab({
      url,
      title,
      animation,
      useBrandedTab,
      navbarEnabled: iosNavbar !== false,
    });
    if (callback) tab.addListener("closed", callback);
  } catch (error) {
    defaultOnError(error);
  }
}
