/** Brings the navigation to life, once the start-up knows session and layout, and shows the first page. */
import { App } from "../core/config/App";
import { i18n } from "../core/i18n/i18n";
import type { RouteFunction } from "../core/page/navigationMgr";
import { authMgr } from "../core/session/authMgr";
import { inFrame, pageAddress } from "../core/session/embedMode";
import { startParameters } from "../core/session/startParameters";
import { yq } from "../core/yq";
import { browserHistory } from "./history/browserHistory";
import { usesHistory } from "./history/usesHistory";
import type { Navigator } from "./Navigator";
import type { Shell } from "./Shell";
import type { PageWatch } from "./stack/PageWatch";
import { EDGE_SLASHES_REGEX, parseUrl, splitNavigationUrl } from "./urls/UrlPathUtil";

interface Parts {
  navigator: Navigator;
  shell: Shell;
  watch: PageWatch;
}

export class FirstNavigation {
  isLoggedIn = false;
  readonly #parts: Parts;
  #initialized?: Promise<void>;

  constructor(parts: Parts) {
    this.#parts = parts;
  }

  get useHistory(): boolean {
    return usesHistory();
  }

  /** Later calls change nothing. */
  initialize(): Promise<void> {
    this.#initialized ??= this.#initialize();
    return this.#initialized;
  }

  async #initialize(): Promise<void> {
    const { navigator, shell, watch } = this.#parts;
    this.isLoggedIn = authMgr.hasUser();
    if (usesHistory()) {
      browserHistory.start();
      browserHistory.on("statechange", (isByUser) => void navigator._onStateChange(isByUser));
    }
    shell._initializeSidebarAndMenu();
    watch.bindListeners();
  }

  /** Settles when the first page's navigation has begun. */
  async init(route: RouteFunction, afterFirstPage: () => unknown): Promise<void> {
    await this.initialize();
    const { navigator } = this.#parts;
    const { classList } = document.documentElement;
    const { embedMode } = startParameters;
    if (embedMode) classList.add("embed-mode", `embed-env-${embedMode}`, "without-sidebar");
    classList.add(authMgr.hasUser() ? "loggedin" : "loggedout");
    const userID = authMgr.getUser()?.id;
    if (userID) classList.add(`user-${userID}`);

    await authMgr.getMenuAsync();
    // There is neither a home page nor a way on.
    App.haltLoadErrorOrUpdate ??= authMgr.getMenuFailure();
    navigator.applyNavigationRules = route;
    navigator.initialNavigationCallback = afterFirstPage;
    if (usesHistory()) await navigator._onStateChange();
    else this.loadInitialPageWithoutHistory();
  }

  /** The address bar of a phone shows the area's root from now on. */
  loadInitialPageWithoutHistory(): void {
    const { path, data } = splitNavigationUrl(parseUrl(pageAddress()), {});
    // A start that failed is tried again with the same address.
    if (!App.isNative && !App.haltLoadErrorOrUpdate) {
      const area = { control: "control/", access: "access/", admin: "", client: "" }[yq.component];
      const shownPath = App.isMinimalUI ? path.replace(EDGE_SLASHES_REGEX, "") : "";
      window.history.replaceState({}, "", inFrame(`/${area}${shownPath}`));
    }
    this.#parts.navigator._navigate(path, data);
    if (!App.isNative) document.title = i18n.get("app.title");
  }
}
