/**
 * Lets the page of an intranet that frames the app open its links in dialogs, sign the user out, and hide the scroll
 * bar. The app itself stays on its first page.
 */
import { api } from "../../core/api/api";
import { wait } from "../../core/common/debounce";
import { webAddress } from "../../core/common/webAddress";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { NavigationData } from "../../core/page/Page";
import { getLogger } from "../../core/reporting/loggers";
import { authMgr } from "../../core/session/authMgr";
import { pageAddress } from "../../core/session/embedMode";
import { hearFramingPage } from "../../core/session/framingPage";
import { getHomeLink } from "../../core/session/homeLink";
import { rememberSignInPath, rememberSignInTarget, signInTarget } from "../../core/session/signInTarget";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { storable } from "../../navigation/history/browserHistory";
import { getPagePath } from "../../navigation/urls/UrlPathUtil";
import { leaveFor } from "../../ui-kit/links/leaveFor";
import { getEmbedModeLink } from "../../ui-kit/links/shareLinks";
import "./embedded.css";

interface HostMessage {
  command: string;
  url?: string;
  data?: object;
}

/** Milliseconds that a link waits for the answer whether the session still holds. */
const SESSION_CHECK_TIME = 2000;

const skipKey = "SKIP_SHAREPOINT_DIALOG_OPENING_AFTER_SSO_SIGNIN";

const commands: Record<string, (message: HostMessage) => unknown> = {
  navigate: ({ url }) => {
    const address = webAddress(url, location.href);
    if (!address) return;
    const target = address.origin === location.origin ? getEmbedModeLink(address.href) : address.href;
    // On phones, the address is that of the home page whatever is open.
    const isElsewhere = App.isMobile && openPath() !== getHomeLink();
    if (target !== location.href || isElsewhere) leaveFor(target);
  },
  qx_logout: async ({ url }) => {
    await api.logout("Sharepoint postMessage");
    const address = webAddress(url, location.href);
    // The app starts with a path. It would start once more for a full address.
    if (address?.origin === location.origin) rememberSignInPath(pageAddress(address));
    else if (url) rememberSignInTarget(url);
  },
  setScrollbar: ({ data }) => {
    const { visible } = data as { visible: boolean };
    document.documentElement.classList.toggle("embed-hide-scroll", !visible);
  },
};

class SharePointHostBridge {
  readonly targetWindow = window.parent;
  /** Of links that wait for the session's check, the one that was pressed last opens. */
  #presses = 0;

  installPostMessage(): void {
    const navigation = navigationMgr();
    if (!navigation) return;
    hearFramingPage((event) => void this.#receive(event));
    if (this.targetWindow === window || !this.#hostOrigin) {
      const missing = this.targetWindow === window ? "parent window" : "host origin";
      getLogger("SharePointHostBridge").warn(
        `Unable to install postMessage communication to SharePoint web-part: no ${missing}.`,
      );
      return;
    }
    // The start's own way back comes at once: after it, links are those that the user presses.
    setTimeout(() => PrefixedStorage.setItem(skipKey, null));
    navigation.beforeNavigation = this.#beforeNavigation;
    this.#send({ command: "register", url: location.href, data: { loggedIn: authMgr.hasUser() } });
  }

  #beforeNavigation = (url: string, data: NavigationData): boolean => {
    const staysHere = staysInFrame(url, data);
    // A sign-on has led back to where the user was.
    if (
      FlagMgr.has(FeatureFlag.SKIP_SHAREPOINT_DIALOG_OPENING_AFTER_SSO_SIGNIN) &&
      PrefixedStorage.getItem(skipKey)
    )
      PrefixedStorage.setItem(skipKey, null);
    else if (!staysHere) void this.#openDialog(url, data);
    return staysHere;
  };

  /** People sign in again in the frame, where they stay, and not in a dialog above it. */
  async #openDialog(url: string, data: NavigationData): Promise<void> {
    const press = (this.#presses += 1);
    if ((await hasSessionEnded()) || press !== this.#presses) return;
    const link = getEmbedModeLink(url, "sharepoint-dialog");
    this.#send({ command: "openDialog", url: link, data: storable(data) });
  }

  /** Without a known host there is nobody to talk to, and links open as they do elsewhere. */
  get #hostOrigin(): string | undefined {
    return App.appConfig.settings?.sharePointOrigin;
  }

  #send(message: HostMessage): void {
    if (this.#hostOrigin) this.targetWindow.postMessage(JSON.stringify(message), this.#hostOrigin);
  }

  async #receive({ source, origin, data }: MessageEvent): Promise<void> {
    if (source !== this.targetWindow || origin !== this.#hostOrigin) return;
    try {
      const message = JSON.parse(String(data)) as HostMessage;
      if (Object.hasOwn(commands, message.command)) await commands[message.command]?.(message);
    } catch {
      // The host hears nothing of what went wrong.
    }
  }
}

const openPath = () => getPagePath(navigationMgr()?.getCurrentURL() ?? "");

/** Asking tells the user as well. Without an answer, the dialog finds out. */
async function hasSessionEnded(): Promise<boolean> {
  const discovery = Promise.resolve(api.discover()).then(
    (session) => !session.user,
    () => false,
  );
  return Promise.race([discovery, wait(SESSION_CHECK_TIME).then(() => false)]);
}

/**
 * The host opens what has an address of its own. The sign-in and the way back from it, what opens above the page, such as
 * a question or a photo, and pages that need more than their address, such as the editor, stay in the frame.
 */
function staysInFrame(url: string, { forceOverlay: _look, ...needed }: NavigationData): boolean {
  const path = getPagePath(new URL(url).pathname);
  const isSigningIn = !authMgr.hasUser() || path === signInTarget();
  const needsData = Object.keys(storable(needed)).length > 0;
  // On phones, home comes by itself below a post or a channel that the frame was opened with.
  const isHomeBelow = !navigationMgr()?.page && path === getHomeLink();
  // The app's root leads on to the home page.
  return isSigningIn || needsData || isHomeBelow || [path, "/"].includes(openPath());
}

export const sharePointHostBridge = new SharePointHostBridge();
sharePointHostBridge.installPostMessage();
