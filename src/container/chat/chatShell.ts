/** What the chat may use of the app around it. */
import type { Id, UnreadMarker } from "../../core/api/records";
import { path } from "../../core/api/path";
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import { pages } from "../../core/page/pages";
import { getLogger } from "../../core/reporting/loggers";
import { authMgr } from "../../core/session/authMgr";
import { UnreadMgr } from "../../core/state/UnreadMgr";
import { type PreviewImage, PreviewGallery } from "../../content/preview/PreviewGallery";
import { goToWithReferrer } from "../../navigation/referrer/goToWithReferrer";
import { shellParts } from "../../navigation/shellParts";
import type { Toolbar } from "../../navigation/toolbar/Toolbar";
import { openLink, parseInternalLink } from "../../ui-kit/links/openLink";

/**
 * These are the names of the toolbar's methods, since changeToolbar calls the action by its name.
 */
type ToolbarAction = "hide" | "show" | "disableRendering" | "enableRendering";

async function changeToolbar(action: ToolbarAction): Promise<void> {
  // Without a toolbar in the navigation, shellParts is not asked for one at all.
  if (navigationMgr()?.hasToolbar) ((await shellParts.toolbar()) as Toolbar | undefined)?.[action]();
}

/** While the chat rules over the toolbar, a profile above it shows the toolbar, and hides it again. */
async function tellProfile(method: "enableToolbarManaging" | "disableToolbarManaging"): Promise<void> {
  (await pages().profile())[method]();
}

const report = (error: unknown) => getLogger("chat").error(error);
/**
 * Lets the callbacks return at once. Each promise has its own catch, so one failure is reported
 * without hiding another, and none is left unhandled.
 */
const run = (...work: Promise<unknown>[]) => {
  for (const part of work) part.catch(report);
};

const toolbarManager = {
  hide: () => run(changeToolbar("hide")),
  show: () => run(changeToolbar("show")),
  // The two calls go opposite ways: what the chat switches off, the profile may now manage. They
  // run side by side, so neither may count on the other being done.
  disableRendering: () => run(changeToolbar("disableRendering"), tellProfile("enableToolbarManaging")),
  enableRendering: () => run(changeToolbar("enableRendering"), tellProfile("disableToolbarManaging")),
};

export const chatShell = {
  onOpenSidebar: (): unknown => navigationMgr()?.openSidebar(),
  onOpenMenu: (): unknown => navigationMgr()?.openMenu(),
  onError: report,
  toolbarManager,

  /** Answers whether the app has taken the link over. */
  openLinkFromEvent: (event: MouseEvent): boolean => {
    // The click may hit an element inside the link, such as an image, so the link is looked for
    // upwards from there.
    const link = event.target instanceof Element ? event.target.closest("a") : null;
    const route = parseInternalLink(link);
    // Not a link within the app. The answer of openLink is turned round, and useDefault is false
    // only in the native app on iOS.
    if (!route) return !openLink({ useDefault: !(App.isNative && App.isIOS) }, event);
    event.preventDefault();
    goToWithReferrer(route, event);
    return true;
  },

  onOpenProfile: (userId: Id): void => {
    const profile = path`/profile/${userId}`;
    if (authMgr.isAdminPanel()) window.open(location.origin + profile, "_blank", "noopener");
    else navigationMgr()?.goTo(profile);
  },

  onOpenImage: (image: Partial<PreviewImage> & { src: string }): PreviewGallery => {
    // The defaults stand first, so the image's own values win: one with only a src is shown with
    // width and height 0 and an empty title.
    const gallery = new PreviewGallery([{ w: 0, h: 0, title: "", ...image }]);
    // Not waited for, so the chat holds the gallery while it is still opening.
    void gallery.show(image.src);
    return gallery;
  },

  onReadConversation: (marker: UnreadMarker): void => UnreadMgr.discoveredUnreadMarker(marker),
};
