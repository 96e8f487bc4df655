/** Takes the app from its loaded services to the first page: which session, which look, where to. */
import { containerBridge } from "../../core/adapters/containerBridge";
import { api } from "../../core/api/api";
import type { ServerException } from "../../core/api/ServerException";
import { wait } from "../../core/common/debounce";
import { App, SystemEnvironment } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { isChunkFailure, showChunkFailure } from "../../core/failures/chunkFailure";
import { showFailedStart } from "../../core/failures/failedStart";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr, type RouteFunction } from "../../core/page/navigationMgr";
import { signInPage, pages } from "../../core/page/pages";
import { ActivityTracker } from "../../core/reporting/ActivityTracker";
import { ClientErrorHandler } from "../../core/reporting/ClientErrorHandler";
import { Measurement, PerformanceTracker } from "../../core/reporting/PerformanceTracker";
import { authMgr } from "../../core/session/authMgr";
import { inFrame } from "../../core/session/embedMode";
import { getHomeLink } from "../../core/session/homeLink";
import { followOtherTabs } from "../../core/session/otherTabs";
import {
  forgetSignInTarget,
  isFullAddress,
  isTrusted,
  leadsToAdmin,
  leadsToServer,
  setAfterSigninUrlBasedOnUrlParams,
  signInTarget,
} from "../../core/session/signInTarget";
import { startParameters } from "../../core/session/startParameters";
import { queryCache } from "../../core/state/queryCache";
import { UnreadMgr } from "../../core/state/UnreadMgr";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { PauseResumeMgr } from "../../core/visibility/PauseResumeMgr";
import { isNotificationCenterEnabled } from "../../navigation/inbox/isNotificationCenterEnabled";
import { shellParts } from "../../navigation/shellParts";
import { leaveFor } from "../../ui-kit/links/leaveFor";
import { getEmbedModeLink } from "../../ui-kit/links/shareLinks";
import { applyNavigationRules } from "../routes/applyNavigationRules";
import { prefetchFirstPage } from "../routes/prefetchFirstPage";
import { handleAppPause, handleAppResume } from "./appResume";
import { BackendUrlMigrator } from "./BackendUrlMigrator";
import { checkUpdateAvailable } from "./checkUpdateAvailable";
import { connectAdapters } from "./connectAdapters";
import { CustomScriptLoader } from "./CustomScriptLoader";
import { tellOfEndedSessions } from "./endedSession";
import { finished, findSession, type StartResult } from "./loginState";
import { tellOfLongWaits } from "./longWaits";
import { initSessionRecording } from "./sessionRecording";

/** Start addresses that ask the sign-in page for something. */
const signInActions = ["verify-email", "use-invitation", "signin", "restart-SSO", "recovery"];

const previewSystems: string[] = [SystemEnvironment.dev, SystemEnvironment.testDE, SystemEnvironment.local];

const OUTSIDE_FUNCTIONS_DELAY = 2000;

const FIRST_CONTENT_TIME = 300;

/** Tenant scripts change the menu, which therefore comes after them, but comes in any case. */
const CUSTOM_SCRIPTS_TIME = 3000;

/** Tenant scripts find the functions for outside code in place, which can wait where there are none. */
async function loadCustomScripts(): Promise<void> {
  const loadFunctions = () => import("../outside/uiUtil");
  if (authMgr.getBranchConfig()?.customJS?.length)
    await loadFunctions().catch(ClientErrorHandler.handleError);
  else setTimeout(() => loadFunctions().catch(() => undefined), OUTSIDE_FUNCTIONS_DELAY);
  new CustomScriptLoader();
}

/** What the first page shows comes before what stands around it, unless its answers are slow. */
function firstContent(): Promise<void> {
  return new Promise((resolve) => {
    const stop = queryCache.getQueryCache().subscribe(check);
    setTimeout(resolve, FIRST_CONTENT_TIME);
    check();

    function check(): void {
      if (queryCache.isFetching() > 0) return;
      stop();
      // The next frame draws the answers; the one after it begins when they are on screen.
      requestAnimationFrame(() => requestAnimationFrame(() => setTimeout(resolve)));
    }
  });
}

/** The start page asks for the styles of the first page, and for lost ones again. */
async function whenStyled(): Promise<void> {
  const styles = document.body.getElementsByTagName("link");
  while (Array.from(styles).some(({ sheet, dataset }) => !sheet || dataset.isLost)) {
    await new Promise((resolve) => document.addEventListener("load", resolve, { capture: true, once: true }));
  }
}

export class Bootstrap {
  /** The measurement of this start, while it runs. */
  appInitTrackingID?: string;
  #firstContent?: Promise<void>;

  start(): void {
    this.appInitTrackingID = PerformanceTracker.start(Measurement.APP_INIT);
    // Before the first menu arrives, which brings the counts.
    UnreadMgr.connect(authMgr);
    tellOfEndedSessions();
    followOtherTabs();
    tellOfLongWaits();
    void containerBridge().initConnectionStateDetection().catch(ClientErrorHandler.handleError);
    if (App.isNative) void loadNative().catch(() => undefined);
    markOSVersion();
    BackendUrlMigrator.migrateBackendUrl(this.checkLoginState).catch(giveUp);
  }

  /** Settles the session of this start and goes on with it, unless this window only served a sign-on. */
  checkLoginState = async (): Promise<void> => {
    const result = await findSession();
    if (result !== finished) await this.initializeApp(result);
  };

  async initializeApp(result: StartResult): Promise<void> {
    App.isLoading = false;
    const canGoOn = authMgr.hasUser() && !api.isBreakingException(result);
    if (canGoOn) {
      startAtSignInTarget();
      this.#firstContent = prefetchFirstPage();
    }
    await i18n.loaded;
    await defineContentBlocks().catch(ClientErrorHandler.handleError);
    await this.#dress();
    await connectAdapters();
    await this.#showPreview().catch(ClientErrorHandler.handleError);

    if (PrefixedStorage.getItem("login_view") === "change_password")
      PrefixedStorage.setItem("login_view", null);
    const target = signInTarget();
    setAfterSigninUrlBasedOnUrlParams(result?.sessionID);
    if (canGoOn && App.isWeb && leadsToAdmin(target)) {
      forgetSignInTarget();
      leaveFor(target);
      return;
    }

    await this.loadSidebar(result);
    await initSessionRecording();
  }

  /** Starts the navigation, behind the lock when the tenant asks for a device passcode and there is none. */
  async loadSidebar(result: StartResult): Promise<void> {
    if (App.isNative && FlagMgr.has(FeatureFlag.CHECK_NATIVE_PASSCODE) && authMgr.hasUser()) {
      try {
        App.isLocked = !(await containerBridge().deviceHasPasscode());
      } catch (error) {
        const { defaultOnError } = await import("../../ui-kit/errors/defaultOnError");
        defaultOnError(error);
        showFailedStart(error);
        return;
      }
    }
    if (App.haltLoadErrorOrUpdate || api.isBreakingException(result)) authMgr.skipMenu();
    const routeWithContent: RouteFunction = async (...visit) => {
      await this.#firstContent;
      return route(...visit);
    };
    await navigationMgr()?.init(routeWithContent, () =>
      this.afterLoad(result).catch(ClientErrorHandler.handleError),
    );
  }

  /** Once the first page is shown. */
  async afterLoad(result: StartResult): Promise<void> {
    await this.#uncover();
    // The web access area is that one page.
    if (authMgr.isAccessPage()) return;
    setAfterSigninUrlBasedOnUrlParams(result?.sessionID);
    const isReadingTerms =
      PrefixedStorage.getItem("ongoing-confirmation") &&
      /^legal(?:\/|$)/.test(navigationMgr()?.getCurrentURL() ?? "");
    if (App.haltLoadErrorOrUpdate || App.isLocked || api.isBreakingException(result) || isReadingTerms)
      return;

    // The page that frames the app opens its links: from the first press on.
    if (startParameters.embedMode === "sharepoint") await shellParts.sharePointBridge();
    shellParts.sidebar().catch(() => undefined); // Fails again, and counts, where it is built.
    await firstContent();
    await Promise.race([loadCustomScripts(), wait(CUSTOM_SCRIPTS_TIME)]);
    await navigationMgr()?.initMenuAndSidebar();
    followSignInTarget();
    if (App.isNative) void startNative();

    if (authMgr.getUser()) welcomeUser();
    else if (await handleSignInAction()) return;

    setTimeout(() => void checkUpdateAvailable(), 300);
    PauseResumeMgr.subscribeToResume(handleAppResume);
    PauseResumeMgr.subscribeToPause(handleAppPause);
    document.documentElement.classList.toggle("with-notification-bell", isNotificationCenterEnabled());
    if (this.appInitTrackingID) PerformanceTracker.finish(this.appInitTrackingID);
    this.appInitTrackingID = undefined;
  }

  /** The tenant's look, before anything of the app is drawn. */
  async #dress(): Promise<void> {
    await whenStyled();
    const { applyTheming, initClientTheme, injectIconFont } = await loadShell();
    const branch = authMgr.getBranch(true);
    if (branch) await applyTheming(branch, true);
    injectIconFont(document);
    initClientTheme();
  }

  async #uncover(): Promise<void> {
    const { AccessibilityHelper, applySafeAreaInsets, hideGlobalSpinner } = await loadShell();
    hideGlobalSpinner();
    applySafeAreaInsets();
    AccessibilityHelper.setupGlobalListeners();
    void containerBridge().setStatusBarTransparent().catch(ClientErrorHandler.handleError);
    hideSplashScreen();
  }

  /** Few people ever see the banner, so its code comes only with the cookie. */
  async #showPreview(): Promise<void> {
    if (!document.cookie.includes("quillmere-preview")) return;
    const { PreviewBanner } = await import("./PreviewBanner");
    const banner = PreviewBanner.getInstance();
    App.isPreview = banner.hasCookie();
    if (App.isPreview && App.isWeb && previewSystems.includes(App.systemSlug)) banner.registerBanner();
  }
}

const loadShell = () => import("./shell");

/** What the device tells the app waits for it in the shell, for half a minute. */
const loadNative = async () => (await import("../../container/glue/native")).native;

async function startNative(): Promise<void> {
  try {
    (await loadNative()).init();
  } catch (error) {
    void ClientErrorHandler.handleError(error);
  }
}

/** Stored content finds its elements defined, also on the first page. */
async function defineContentBlocks(): Promise<void> {
  const { contentBlockRegistry } = await loadShell();
  await contentBlockRegistry.initialize();
}

/** Styles tell the versions of iOS apart. */
function markOSVersion(): void {
  const version = App.osVersion;
  if (App.isIOS && version) document.documentElement.classList.add(`ios${version.split(".")[0]}`);
}

function hideSplashScreen(): void {
  void containerBridge().hideSplashScreen().catch(ClientErrorHandler.handleError);
}

/** There is no page to go on with: the user gets a message and a way to try again. */
function giveUp(error: unknown): void {
  void ClientErrorHandler.handleError(error);
  showFailedStart(error);
}

/** A page that cannot be shown leaves the former one where it is; the user may try again. */
const route: RouteFunction = async (path, load, data) => {
  try {
    await applyNavigationRules(path, load, data);
    return true;
  } catch (error) {
    if (!navigationMgr()?.getPage()) giveUp(error);
    // The editor's address alone does not tell what to edit: a new start leads back to the open page.
    else if (isChunkFailure(error)) showChunkFailure(error, path === "editor" ? {} : { path });
    else void ClientErrorHandler.handleError(error);
    return false;
  }
};

/** The page that somebody has signed in for is the first one: home would only flash up, and count as read. */
function startAtSignInTarget(): void {
  const target = signInTarget();
  const isPage = target.startsWith("/") && !leadsToAdmin(target);
  if (!isPage || App.isNative || !authMgr.isClient() || PrefixedStorage.getItem("ongoing-confirmation"))
    return;
  history.replaceState(null, "", location.origin + inFrame(target));
}

function followSignInTarget(): void {
  const target = signInTarget();
  const isOpen = (target === "/" ? getHomeLink() : target) === `/${navigationMgr()?.getCurrentURL()}`;
  const isPending = authMgr.hasUser() && target && !isOpen && isTrusted(target) && !leadsToAdmin(target);
  if (!isPending) {
    putHomeBelow();
    return;
  }
  if (PrefixedStorage.getItem("ongoing-confirmation")) return;
  if (isFullAddress(target)) {
    forgetSignInTarget();
    if (App.isWeb || App.isMobile) {
      leaveFor(leadsToServer(target) ? target : getEmbedModeLink(target));
      return;
    }
  }
  navigationMgr()?.goTo(target);
}

/** For an overlay that the app was opened with. What the user has chosen from there comes first. */
function putHomeBelow(): void {
  const navigation = navigationMgr();
  if (!navigation?.getPage()) return;
  navigation.off("onNavigate", putHomeBelow);
  if (navigation.page) return;
  if (navigation.isUnderWay) navigation.on("onNavigate", putHomeBelow);
  else navigation.goTo(getHomeLink());
}

function welcomeUser(): void {
  forgetSignInTarget();
  ActivityTracker.trackActivity("OPEN_APP", { type: "initial" });
  const isNew = authMgr.getBranchConfig()?.tutorialActive && authMgr.getUserConfig("tutorialActive");
  if (isNew && !App.isInSimulationMode) {
    pages()
      .welcome()
      .then((page) => page.show(), ClientErrorHandler.handleError);
  }
}

/** True when the start address wants something from the sign-in page, which goes on from here. */
async function handleSignInAction(): Promise<boolean> {
  const failure = PrefixedStorage.getItem<ServerException>("showErrorAfterLogout");
  if (failure) {
    PrefixedStorage.setItem("showErrorAfterLogout", null);
    const { defaultOnError } = await import("../../ui-kit/errors/defaultOnError");
    defaultOnError(failure);
  }
  const parameters = App.urlParameters;
  if (!signInActions.includes(parameters.action ?? "")) return false;
  const page = await signInPage();
  setTimeout(() => page.handleURLAction(parameters), 10);
  return true;
}

export const bootstrap = new Bootstrap();
