/**
 * The button that starts a single sign-on with one provider. The flow runs where the app's surroundings let it: in
 * this window, in a popup, in a window of Microsoft Teams or in a tab of the native shell.
 */
import { createElement } from "../../ui-kit/dom/createElement";
import { leaveFor } from "../../ui-kit/links/leaveFor";
import { getRuntimeAdapter, type TabHandle } from "../../core/adapters/runtime";
import type { ServerException } from "../../core/api/ServerException";
import { readErrorRecord } from "../../core/api/toServerException";
import { parseURLParams } from "../../core/common/urlParams";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { i18n } from "../../core/i18n/i18n";
import { razo } from "../../core/razo";
import { pages } from "../../core/page/pages";
import { authMgr } from "../../core/session/authMgr";
import { decodeURLText } from "../../core/common/decodeURLText";
import { loadMicrosoftTeams } from "./microsoftTeams";
import { afterSignupStep } from "../afterSignupStep";
import { inFrame } from "../../core/session/embedMode";
import { reload } from "../../core/session/reload";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { yq } from "../../core/yq";
import { setBtnLoading } from "../../ui-kit/dom/buttonState";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { startParameters } from "../../core/session/startParameters";
import type { AfterTerms } from "../frame/confirmTerms";
import { integrationLoginReturnURL, opensInPopup, type SSOProvider, startAddress } from "./startAddress";

/** Asks for the terms. `isExplicit`: also where other ways of signing in do without them. */
export type AskForTerms = (goOn: AfterTerms, isExplicit: boolean) => unknown;

const popupLook = "toolbar=no,menubar=no,resizable=yes,width=250,height=500";
const popupCheckInterval = 1000;
const generalFailure: ServerException = { type: "SSOAuthenticationFailedException" };

export class SSOForm {
  /** Where the sign-on starts. */
  readonly link: string;
  readonly showAsLinkButton: boolean;
  widget?: HTMLElement;
  /** The tab of the native shell, while it is open. */
  nativeTab?: TabHandle;
  readonly #askForTerms?: AskForTerms;

  constructor(
    readonly config: SSOProvider,
    askForTerms?: AskForTerms | null,
    asLinkButton?: boolean,
  ) {
    this.link = startAddress(config);
    this.showAsLinkButton = asLinkButton === true;
    if (askForTerms && !FlagMgr.has(FeatureFlag.NO_PRE_SSO_LEGAL_CONFIRM)) this.#askForTerms = askForTerms;
  }

  getWidget(): HTMLElement {
    if (this.widget) return this.widget;
    // Fetched early: a browser opens the window only right after the click.
    if (startParameters.openSSOFlowInTeamsPopup) void loadMicrosoftTeams().catch(() => undefined);
    this.widget = createElement("div", "sso", this.#createControl());
    return this.widget;
  }

  #createControl(): HTMLElement {
    const control = document.createElement(this.showAsLinkButton ? "a" : "button");
    control.textContent = i18n.get("sso.button.title", this.#name);
    if (control instanceof HTMLButtonElement) {
      control.type = "button";
      control.className = "positive";
    } else {
      control.className = "button clickable";
      control.tabIndex = 0;
      control.setAttribute("role", "button");
    }
    control.addEventListener("click", this.submit);
    return control;
  }

  get #name(): string {
    return this.config.name ?? "SSO";
  }

  submit = (event?: Event): void => {
    // The form around the button has nothing to do with it.
    event?.preventDefault();
    event?.stopPropagation();
    if (this.#askForTerms) void this.#askForTerms((hide, acceptance) => this.#start(acceptance, hide), true);
    else this.#start(event);
  };

  /** Sends an open tab back to the beginning, else starts anew. */
  restart = (event?: Event): void => {
    if (!App.isNative || !this.nativeTab) this.submit(event);
    else Promise.resolve(this.nativeTab.open({ url: this.link })).catch(defaultOnError);
  };

  /** `hideTerms` comes with a start from the dialog of the terms, whose button the event then is about. */
  #start(event?: Event, hideTerms?: () => void): void {
    const button = event?.target instanceof Element ? event.target.closest("button") : null;
    if (button?.disabled) return;
    setBtnLoading(button, true, hideTerms ? null : i18n.get("sso.button.loading", this.#name));
    if (yq._classes) PrefixedStorage.setItem("classes", JSON.stringify(yq._classes));
    if (App.isNative) {
      void this.#openTab(button, hideTerms !== undefined);
      hideTerms?.();
    } else if (startParameters.openSSOFlowInTeamsPopup) {
      void signOnInTeams(this.link).catch((error: unknown) => {
        setBtnLoading(button, false);
        defaultOnError(error);
      });
    } else if (!opensInPopup() || !signOnInPopup(this.link)) {
      skipSharePointDialog();
      // Whoever comes back by the browser's button finds the page as it was left.
      window.addEventListener("pageshow", () => setBtnLoading(button, false), { once: true });
      leaveFor(this.link);
    }
  }

  async #openTab(button: HTMLButtonElement | null, fromTerms: boolean): Promise<void> {
    const returnURL = integrationLoginReturnURL();
    try {
      const tab = await getRuntimeAdapter().openTab({
        url: this.link,
        title: i18n.get("sso.button.title", this.#name),
        pattern: `${returnURL}*`,
        basicAuthDisabled: !this.config.basicAuth,
      });
      this.nativeTab = tab;
      tab.addListener("closed", ({ userCancelled, url = "" }) => {
        this.nativeTab = undefined;
        const { sessionID, error } = userCancelled ? {} : parseURLParams(url.slice(returnURL.length + 1));
        if (!fromTerms || sessionID) setBtnLoading(button, false);
        if (sessionID) enterWithSession(sessionID);
        else defaultOnError(readErrorRecord(decodeURLText(error ?? "")) ?? generalFailure);
      });
    } catch (error) {
      setBtnLoading(button, false);
      defaultOnError(error);
    }
  }
}

function enterWithSession(sessionID: string): void {
  if (FlagMgr.has(FeatureFlag.USE_SESSION_COOKIE)) {
    authMgr.patchSessionID(sessionID);
    PrefixedStorage.setItem("session_cookie_sso_finished", true);
    reload();
  } else if (authMgr.hasOnboardingConfig()) {
    pages()
      .serverDrivenSignIn()
      .then((page) => page.afterSSO?.(sessionID))
      .catch(defaultOnError);
  } else {
    afterSignupStep(null, sessionID, undefined, (error) => defaultOnError(error ?? generalFailure));
  }
}

async function signOnInTeams(link: string): Promise<void> {
  const teams = await loadMicrosoftTeams();
  const result = await teams.authentication.authenticate({
    url: `${location.origin}/?startSSOFlowInTeamsPopup&SSOUrl=${encodeURIComponent(link)}`,
    width: 600,
    height: 535,
  });
  const { sessionID } = JSON.parse(result) as { sessionID: string };
  authMgr.applyTemporarySessionInfo({ sessionID });
  PrefixedStorage.setItem("ADD_TEAMS_URL_PARAMETER_AFTER_LOGOUT", true);
  location.reload();
}

/** False when the browser opens no window. */
function signOnInPopup(link: string): boolean {
  const popup = window.open(link, "", popupLook);
  if (!popup) return false;
  const stopWaiting = () => {
    clearInterval(check);
    window.removeEventListener("message", onMessage);
  };
  const check = setInterval(() => {
    if (!popup.closed) return;
    stopWaiting();
    if (startParameters.embedMode) leaveFor(inFrame("/"));
    else location.reload();
  }, popupCheckInterval);
  const onMessage = ({ data, origin }: MessageEvent<string | { sessionID: string }>) => {
    if (origin !== location.origin) return;
    if (typeof data === "object" && data?.sessionID) {
      authMgr.applyTemporarySessionInfo({ sessionID: data.sessionID });
    }
    if (data !== "embeddedSSOFinished") return;
    stopWaiting();
    skipSharePointDialog();
    leaveFor(location.origin + inFrame("/?").slice(1));
  };
  window.addEventListener("message", onMessage);
  return true;
}

/** Tells the app, once it has started anew inside SharePoint, not to open itself in a dialog there. */
function skipSharePointDialog(): void {
  const flag = FeatureFlag.SKIP_SHAREPOINT_DIALOG_OPENING_AFTER_SSO_SIGNIN;
  if (startParameters.embedMode !== "sharepoint" || !FlagMgr.has(flag)) return;
  PrefixedStorage.setItem("SKIP_SHAREPOINT_DIALOG_OPENING_AFTER_SSO_SIGNIN", true);
}

razo.setModule("yq.ui.widget.SSOForm", SSOForm);
