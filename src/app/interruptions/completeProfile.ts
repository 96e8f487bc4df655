/** The session goes on once the user has completed the profile, in a view of the sign-in page made from a link. */
import { HypermediaLinkStore, type HypermediaLink } from "../../core/api/HypermediaLinkStore";
import type { ApiCallInfo } from "../../core/api/serverCall";
import type { ServerException } from "../../core/api/ServerException";
import { wait } from "../../core/common/debounce";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { Page } from "../../core/page/Page";
import { signInPage, pages } from "../../core/page/pages";
import { authMgr } from "../../core/session/authMgr";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { yq } from "../../core/yq";
import { continueInClient, getApiCall, isAppInitialized, stopsFirstPage } from "./interruptedCall";

/** The first case that applies decides. The caller sees the failure unless the start has to stop for it. */
export async function completeProfile(exception: ServerException, call: ApiCallInfo): Promise<unknown> {
  const link = HypermediaLinkStore.addLinksFromEntity(exception).find(({ action }) => action === "update");
  const name = getApiCall(call);
  // The form itself shows what is still wrong.
  if (!link || name === `POST ${pathOf(link)}` || name === "POST /tracking/event") throw exception;
  if (authMgr.isPrivilegedArea()) return continueInClient(exception);

  const isDiscovery = name === "GET /auth/discover";
  if (isDiscovery && yq._completeProfileLink) throw exception;
  if (isUsingTheApp()) {
    enforceCompletion(link);
    await showFormOverPage();
    throw exception;
  }
  if (isOnSignInPage() && authMgr.hasOnboardingConfig()) throw exception;
  if (name === "POST /api/sessions" && !authMgr.isAccessPage()) authMgr.applyTemporarySessionInfo(exception);
  if (stopsFirstPage(call)) enforceCompletion(link);
  if (name === "GET /api/menu") throw exception;

  if (isOnLoginPage()) {
    enforceCompletion(link);
    await showFormInPlace(link);
  } else if (isDiscovery && !isAppInitialized()) {
    enforceCompletion(link);
    return exception;
  } else if (isDiscovery && App.isPublic && authMgr.isClient() && !authMgr.hasOnboardingConfig()) {
    enforceCompletion(link);
    const page = await pages().classicSignIn();
    await page.show({ preventHide: true });
    await showFormInPlace(link);
  }
  throw exception;
}

const pathOf = ({ data }: HypermediaLink) => data.href.replace(/^https?:\/\/[^/]+/, "");

function isUsingTheApp(): boolean {
  const hasPage = !authMgr.isClient() || Boolean(navigationMgr()?.getPage());
  const isSignedIn = document.documentElement.classList.contains("loggedin");
  return isSignedIn && hasPage && !isOnLoginPage() && !isOnSignInPage();
}

/** The web access area has a sign-in page of its own, which goes by the other one's name. */
const isOnLoginPage = () => (authMgr.isAccessPage() ? isShown("signin") : isOpen("login"));
const isOnSignInPage = () => authMgr.isClient() && isOpen("signin");

const isShown = (pageID: string) => navigationMgr()?.getPage()?.id === pageID;
const isOpen = (pageID: string) => isShown(pageID) || document.querySelector(`.dialog.${pageID}`) !== null;

/** Until the profile is complete, the route table leads to the form, also after a reload. */
function enforceCompletion(link: HypermediaLink): void {
  const usesCookie = FlagMgr.has(FeatureFlag.USE_SESSION_COOKIE);
  const isReadingDocument = usesCookie && !App.isMobile && location.pathname.includes("/legal/");
  const isEnforced = !authMgr.isAccessPage() && !isReadingDocument;
  if (isEnforced || usesCookie) yq._completeProfileLink = link;
  if (isEnforced) PrefixedStorage.setItem("enforce-complete-profile", true);
}

/** The page below keeps what was typed there. */
async function showFormOverPage(): Promise<void> {
  for (let round = 0; round < 4 && navigationMgr()?.isTransitioning; round++) await wait(200);
  const page = await signInPage();
  await page.show({
    asDialog: !App.isMobile,
    asPage: false,
    forcedView: "complete_profile",
    preventHide: true,
  });
}

type AccessPage = Page & { _renderCompleteProfileView?(link: HypermediaLink): void };

async function showFormInPlace(link: HypermediaLink): Promise<void> {
  if (authMgr.isAccessPage()) {
    const page = navigationMgr()?.getPage() as AccessPage | undefined;
    page?._renderCompleteProfileView?.(link);
    return;
  }
  const page = await pages().classicSignIn();
  page.initCompleteProfileView?.(link);
  page.showView?.("complete_profile");
}
