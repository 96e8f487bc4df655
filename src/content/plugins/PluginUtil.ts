/** What the app offers to the pages of plugins, and what their hosts need to know of a plugin. */
import { containerFile } from "../../core/adapters/containerFile";
import { type TabHandle, getRuntimeAdapter } from "../../core/adapters/runtime";
import type { Language } from "../../core/i18n/languages";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import { razo } from "../../core/razo";
import { authMgr } from "../../core/session/authMgr";
import { type YqNamespace, yq } from "../../core/yq";
import { requiresNativeView } from "../../navigation/menu/requiresNativeView";
import { sanitizeURL } from "../../ui-kit/html/sanitize";
import { openLink, parseInternalLink } from "../../ui-kit/links/openLink";
import { hasProtocol, isURL } from "../../ui-kit/text/urls";

export type PluginPlatformInfo = Pick<YqNamespace, "version" | "mobile" | "native">;

export interface PluginLanguageInfo {
  contentLanguage?: Language;
  contentLanguages: Record<string, Language>;
  branchDefaultLanguage?: Language;
  branchLanguages: Language[];
  deviceLanguage: Language;
}

export interface PluginLinkOptions {
  /** Outside pages open within the app. Default: only in the iOS container. */
  inAppBrowser?: boolean;
  /** The tab in which the plugin runs. */
  nativeTab?: TabHandle;
}

/**
 * Describes what a plugin should send. Nothing guarantees these types until nativeShare has
 * filtered the values.
 */
interface SharedItem {
  url?: string;
  image?: string;
  subject?: string;
  text?: string;
}

export const PluginUtil = {
  // Picks three fields instead of handing over yq, since the answer travels to the plugin's page
  // as a message or as JSON.
  getPluginPlatformInfo: (): PluginPlatformInfo => {
    const { version, mobile, native } = yq;
    return { version, mobile, native };
  },

  getPluginLanguageInfo: (): PluginLanguageInfo => ({
    contentLanguage: i18n.getLanguage(),
    contentLanguages: i18n.getLanguages(),
    branchDefaultLanguage: i18n.getBranchDefaultLanguage(),
    branchLanguages: i18n.getBranchLanguages(),
    deviceLanguage: i18n.getClientLanguage(),
  }),

  getPreferredContentLocale: i18n.getPreferredContentLocale,

  /** Only inside the container. */
  nativeFileUpload: async (): Promise<Blob> => {
    // Where there is no request function the result is undefined too, and ends in the same error
    // as choosing nothing.
    const file = await containerFile.request?.({ type: "image" });
    if (!file) throw new Error("No file chosen.");
    return file.toBlob();
  },

  requiresNativeView,

  /** For frames that cannot tell themselves. */
  sandboxSupports: (token: string): boolean =>
    ["allow-same-origin", "allow-scripts", "allow-forms", "allow-popups"].includes(token),

  // Unknown plugins and those not marked as sandboxed get an empty list, for which OutsideFrame
  // leaves the attribute out altogether.
  getSandboxParams: (pluginId: string): string[] =>
    authMgr.getPlugin(pluginId)?.sandboxed ? sandboxTokens(pluginId) : [],

  setSandboxParams(tokens: string[], frame: HTMLIFrameElement): void {
    frame.sandbox.add(...tokens.filter((token) => isSupported(token, frame)));
  },

  // The frame is only asked what the browser supports and is not changed, so PluginFrame can pass
  // one that is not in the page.
  getSupportedSandboxParams: (pluginId: string, frame: HTMLIFrameElement): string[] =>
    PluginUtil.getSandboxParams(pluginId).filter((token) => isSupported(token, frame)),

  // Plugins call this through the dispatcher, which adds nativeTab to the options and turns each
  // error thrown here into an "ERROR" reply. Links into the app are tried first; only what is none
  // of them is treated as an outside address.
  openLink: async (url?: string, options?: PluginLinkOptions): Promise<void> => {
    if (!url) throw new Error("No url set.");
    // The value comes from a message, so its declared type proves nothing at runtime.
    if (typeof url !== "string") throw new Error("No valid url.");
    const { inAppBrowser = yq.native === "ios", nativeTab } = options ?? {};
    const path = parseInternalLink(null, url);
    if (path) {
      // Tabs lie over the app and would hide the page it goes to.
      if (yq.native) navigationMgr()?.hideAllTabs();
      navigationMgr()?.goTo(path);
      return;
    }
    // An address without a protocol gets https before it is sanitized. Text that is no address and
    // an address that sanitizing rejects end in the same error.
    const address = isURL(url) ? sanitizeURL(hasProtocol(url) ? url : `https://${url}`) : undefined;
    if (!address) throw new Error("No valid url.");
    if (!yq.native) window.open(address, "_blank", "noopener");
    else if (inAppBrowser && nativeTab) await nativeTab.open({ url: address });
    else {
      // Has to come before the opening: it throws if something was opened less than a second ago,
      // and the link then stays closed.
      coverApp();
      openLink({ useDefault: !inAppBrowser }, address);
    }
  },

  nativeShare: async (item?: SharedItem): Promise<void> => {
    // Keeps strings only: { url: 5, text: "Hi" } shares just the text.
    const texts = Object.entries(item ?? {}).filter(([, value]) => typeof value === "string");
    const { url, image, subject, text } = Object.fromEntries(texts) as SharedItem;
    // Empty strings count as missing.
    if (!url && !image && !subject && !text) throw new Error("No sharing infos available");
    // Comes after the check of the item, so a refused one does not use up the interval.
    if (yq.native) coverApp();
    // The image's address is passed only where there is no url; given both, the image is dropped.
    await getRuntimeAdapter().share({ url: url || image, title: subject, text });
  },

  /** What the plugin's frame may use of the browser. */
  getPluginFramePermissions(pluginId: string): string | undefined {
    // Other plugins get undefined, and so no allow attribute. The result is the name of the
    // permission followed by the origins that may use it.
    const origins = pluginId === "saml" ? authMgr.getPlugin(pluginId)?.trustedOrigins : undefined;
    return origins && ["clipboard-write", ...origins].join(" ");
  },
};

/**
 * Browsers let a page open one thing for each click. A native shell would lay as many tabs and sheets over the app as
 * it is told to.
 */
const COVER_INTERVAL = 1000;
/**
 * Lets the first call through at any time. With 0 it would be refused during the page's first
 * second, as performance.now() counts from about then.
 */
let lastCover = -Infinity;

/**
 * openLink and nativeShare share this one interval. After an opening at 5000, a call at 5600
 * throws and leaves the time as it is, so one at 6000 passes.
 */
function coverApp(): void {
  const now = performance.now();
  if (now - lastCover < COVER_INTERVAL) throw new Error("Something else has just been opened.");
  lastCover = now;
}

/** "embed" stands for any page from outside. */
export function sandboxTokens(pluginId: string): string[] {
  // From three tokens, for "embed" in the iOS container, to six for other plugins elsewhere.
  return [
    "allow-same-origin",
    "allow-scripts",
    "allow-forms",
    ...(pluginId === "embed" ? [] : ["allow-downloads", "allow-storage-access-by-user-activation"]),
    ...(yq.native === "ios" ? [] : ["allow-popups"]),
  ];
}

/**
 * Browsers that cannot tell fall back to the fixed list of four, which leaves out the tokens for
 * downloads and storage access.
 */
function isSupported(token: string, { sandbox }: HTMLIFrameElement): boolean {
  return typeof sandbox?.supports === "function"
    ? sandbox.supports(token)
    : PluginUtil.sandboxSupports(token);
}

razo.setModule("quillmere.plugin.util", PluginUtil);
