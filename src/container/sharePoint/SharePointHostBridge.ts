/**
 * Lets the page of an intranet that frames the app open its links in dialogs, sign the user out, and hide the scroll
 * bar. The app itself stays on its first page.
 */
import { api } from "../../core/api/api";
import { webAddress } from "../../core/common/webAddress";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { NavigationData } from "../../core/page/Page";
import { getLogger } from "../../core/reporting/loggers";
import { authMgr } from "../../core/session/authMgr";
import { signInTarget } from "../../core/session/signInTarget";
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

const skipKey = "SKIP_SHAREPOINT_DIALOG_OPENING_AFTER_SSO_SIGNIN";

const commands: Record<string, (message: HostMessage) => unknown> = {
  navigate: ({ url }) => {
    const address = webAddress(url, location.href);
    if (!address) return;
    const target = address.origin === location.origin ? getEmbedModeLink(address.href) : address.href;
    if (target !== location.href) leaveFor(target);
  },
  qx_logout: async ({ url }) => {
    await api.logout("Sharepoint postMessage");
    PrefixedStorage.setItem("after-signin-url", url);
  },
  setScrollbar: ({ data }) => {
    const { visible } = data as { visible: boolean };
    document.documentElement.classList.toggle("embed-hide-scroll", !visible);
  },
};

class SharePointHostBridge {
  readonly targetWindow = window.parent;

  installPostMessage(): void {
    const navigation = navigationMgr();
    if (!navigation) return;
    if (this.targetWindow === window || !this.#hostOrigin) {
      const missing = this.targetWindow === window ? "parent window" : "host origin";
      getLogger("SharePointHostBridge").warn(
        `Unable to install postMessage communication to SharePoint web-part: no ${missing}.`,
      );
      return;
    }
    // The start leads nowhere: the next link is one that the user presses.
    if (!signInTarget()) PrefixedStorage.setItem(skipKey, null);
    navigation.beforeNavigation = this.#beforeNavigation;
    window.addEventListener("message", (event) => void this.#receive(event));
    this.#send({ command: "register", url: location.href, data: { loggedIn: authMgr.hasUser() } });
  }

  #beforeNavigation = (url: string, data: NavigationData): boolean => {
    const staysHere = staysInFrame(url);
    // A sign-on has led back to where the user was.
    if (
      FlagMgr.has(FeatureFlag.SKIP_SHAREPOINT_DIALOG_OPENING_AFTER_SSO_SIGNIN) &&
      PrefixedStorage.getItem(skipKey)
    )
      PrefixedStorage.setItem(skipKey, null);
    else if (!staysHere) {
      const link = getEmbedModeLink(url, "sharepoint-dialog");
      this.#send({ command: "openDialog", url: link, data: storable(data) });
    }
    return staysHere;
  };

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

/**
 * The host opens what has an address of its own. The sign-in and the way back from it, other sites, and what opens above
 * the page, such as a question or a photo, stay in the frame.
 */
function staysInFrame(url: string): boolean {
  const path = getPagePath(new URL(url).pathname);
  const openPath = getPagePath(navigationMgr()?.getCurrentURL() ?? "");
  const isSigningIn = !authMgr.hasUser() || path === signInTarget();
  // The app's root leads on to the home page.
  return isSigningIn || [openPath, "/external"].includes(path) || openPath === "/";
}

export const sharePointHostBridge = new SharePointHostBridge();
sharePointHostBridge.installPostMessage();
