/**
 * The sign-in page that the server describes: a list of ways to sign in, of which some are opened first and then
 * stand alone. What the server still wants to know of a user is asked here, too.
 */
import { api } from "../../core/api/api";
import { HypermediaLinkStore, type HypermediaLink } from "../../core/api/HypermediaLinkStore";
import type { SessionInfo } from "../../core/api/records";
import {
  isBreakingException,
  isInputRequiredException,
  isPasswordRequiredException,
  type ServerException,
} from "../../core/api/ServerException";
import { containerBridge } from "../../core/adapters/containerBridge";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import { razo } from "../../core/razo";
import { authMgr } from "../../core/session/authMgr";
import { removeQuery } from "../../core/session/startAddress";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { yq } from "../../core/yq";
import { setBtnLoading } from "../../ui-kit/dom/buttonState";
import { createElement } from "../../ui-kit/dom/createElement";
import { toErrorRecord } from "../../ui-kit/errors/errorText";
import { encodeHTML, sanitize } from "../../ui-kit/html/sanitize";
import { setHtml } from "../../ui-kit/html/writeHtml";
import { signsInByCookie } from "../../ui-kit/links/cookieSignIn";
import { openLink } from "../../ui-kit/links/openLink";
import { isGroupChoiceDue } from "../afterSignupStep";
import { forgetForcedSteps, takeForcedStep } from "../frame/forcedSteps";
import { inTime } from "../../core/api/inTime";
import { showFailure } from "../frame/showFailure";
import { clearProblem, showHint, showProblem } from "../frame/showProblem";
import { SignInFrame } from "../frame/SignInFrame";
import { startAnew } from "../frame/startAnew";
import { groupManager } from "../groups/GroupManager";
import { leaveGroupsToUser } from "../groups/leaveGroupsToUser";
import { exceptionView, type InterruptingAnswer } from "./exceptionView";
import { firstStepField } from "./fieldOptions";
import "./server-driven.css";
import { createSignOn, type ShownView } from "./ShownView";
import { configuredViews, type SignInView, type SignInViews } from "./signInViews";
import { type StartParameters, valuesForAction, viewForAction } from "./startActions";
import { storedIdentifiers, storeIdentifiers } from "./storedIdentifiers";
import { readValues, type Submission } from "./submission";
import { ViewList, type ViewListPage } from "./ViewList";
import { signInText } from "./viewTexts";

/** The page needs so long to come up. */
const SHOW_TIME = 50;
/**
 * Counted from the start address to filling in its view. It must stay well above SHOW_TIME,
 * because a page that is only now coming up has to have its views by then.
 */
const ACTION_TIME = 500;
/**
 * Sending follows filling in as a task of its own, about 510 ms after the start address was
 * handled.
 */
const SUBMIT_TIME = 10;

/** What was sent, and by which view. */
interface Sent {
  /**
   * The id of the view, under which its identifiers are stored and its first-step field is looked
   * up.
   */
  view: string;
  values: Submission;
  /** The session that the server's link was performed with. */
  sessionID?: string;
}

/** The answer to a step. The first of two only says where the code was sent. */
type StepAnswer = SessionInfo & { identifier?: unknown };

/**
 * Works in a circle: views are rendered, one of them calls submit, and _afterSignin either lets
 * the app start or renders the next thing the server wants to know, whose form calls submit again.
 * Single sign-on and the group chooser join the circle at _afterSignin, with a session but without
 * a sent view.
 */
export class ServerDrivenSignInPage extends SignInFrame implements ViewListPage {
  /**
   * One list serves the page for good. dispose empties it with forget(), and the next show fills
   * the same object again.
   */
  readonly views = new ViewList(this);

  constructor() {
    super("signin", "new-signin.title");
  }

  protected fill(content: HTMLElement): void {
    content.append(
      createElement("div", "signin-container", this.views.element),
      createHelp(),
      this.createLegalLinks("legal-link-container", "legal-link", true),
    );

    const { params } = this.views;
    // Values already in params, for example from a start address, are spread last and win over the
    // stored ones. A stored "nina" gives way to a "lena" from the link.
    params.signin = { ...storedIdentifiers(), ...params.signin };
    const profileLink = yq._completeProfileLink;
    // The order is a ranking: a profile that has to be completed comes before a forced change of
    // password, and that before the ordinary list. The forced step is not even looked up while
    // there is no user.
    if (profileLink?.entity) this._handleForcedCompleteProfile(profileLink.entity as InterruptingAnswer);
    else if (authMgr.hasUser() && takeForcedStep("enforce-change-password")) {
      this._renderViewFromException({ type: "PasswordRequiredException" });
    } else this._renderViews({ views: configuredViews() });
  }

  // The views

  _renderViews({ views }: SignInViews): void {
    if (this.widget) this.views.render(views);
    else {
      void this.show();
      // Showing the page renders its ordinary views first, and these then take their place. The
      // widget is checked again because the page may have been disposed of in the meantime.
      setTimeout(() => this.widget && this.views.render(views), SHOW_TIME);
    }
  }

  viewsChanged(): void {
    clearProblem();
    this.dialog?.recalcPos();
    // An element outside the document cannot take the focus, so a page still being built is left
    // alone.
    if (this.widget?.isConnected) this.setFocus();
  }

  /** Asks for what the server wants to know before it lets the user in. */
  _renderViewFromException(exception: InterruptingAnswer): void {
    this._renderViews({ views: [exceptionView(exception)] });
  }

  _handleForcedCompleteProfile(exception: InterruptingAnswer): void {
    this._renderViewFromException(exception);
    // Both reminders are dropped once the form is up. Were the link kept, _afterSignin would find
    // it after the user's answer and show the same form without end.
    yq._completeProfileLink = null;
    takeForcedStep("enforce-complete-profile");
  }

  // Sending a view

  async submit(view: ShownView, link?: HypermediaLink): Promise<void> {
    const button = link && view.buttons[link.action];
    // The disabled button is the guard against sending twice: it is locked from here until the
    // answer or the time limit. The link of an external view is an anchor, not a button, and stops
    // here too.
    if (!link || !(button instanceof HTMLButtonElement) || button.disabled) return;
    const values = readValues(view);
    if (!values) return;

    clearProblem();
    setBtnLoading(button, true, `${button.textContent} ...`);
    const sent: Sent = { view: view.view.id, values, sessionID: link.sessionID };
    try {
      const locale = i18n.getLanguage()?.locale;
      // The locale is added to the request alone and not to values, so it does not get into the
      // stored identifiers.
      const answer = await inTime(link.performPromise<StepAnswer>({ ...values, locale }));
      // The request has already succeeded here; the form then goes out a second time by the
      // browser, so that the session arrives as a cookie. Inside a container's shell the page goes
      // on by itself.
      if (signsInByCookie(view.view, this.views.params, answer) && !containerBridge().isShell) {
        storeIdentifiers(sent.view, values);
        submitByBrowser(view);
      } else await this._afterSignin(answer, sent);
    } catch (error) {
      const failure = toErrorRecord(error);
      // Refusals of the server are plain records and are just shown. A real Error is reported as
      // well, since it would otherwise vanish in this catch.
      if (error instanceof Error) reportError(error);
      if (isBreakingException(failure)) {
        storeIdentifiers(sent.view, values);
        if (this.#letsBrowserGoOn(view, failure)) return;
      }
      this._onError(failure, view);
    } finally {
      // Runs on the early return above as well, so no outcome leaves the button locked.
      setBtnLoading(button, false);
    }
  }

  /** With a session in a cookie, the browser has to bring the form to the server itself. */
  #letsBrowserGoOn(view: ShownView, { sessionID, csrfToken, user }: ServerException): boolean {
    if (!FlagMgr.has(FeatureFlag.USE_SESSION_COOKIE)) return false;
    // Session and token are taken over before the question whether the browser can go on. They are
    // needed either way: if it cannot, the form for the missing data is sent with them.
    if (sessionID && sessionID !== authMgr.getSessionID()) authMgr.patchSessionID(sessionID);
    if (csrfToken) authMgr.setCsrfToken(csrfToken);
    if (!signsInByCookie(view.view, this.views.params, { user })) return false;
    submitByBrowser(view);
    return true;
  }

  /** Goes on until the app can start with the session. */
  async _afterSignin(answer?: StepAnswer, sent?: Sent): Promise<void> {
    // A profile link that is already waiting goes before a demand in the answer itself. Either way
    // nothing is stored and no session is asked for until the user has replied.
    const due = yq._completeProfileLink?.entity ?? (isBreakingException(answer) ? answer : undefined);
    if (due) {
      this._handleForcedCompleteProfile(due as InterruptingAnswer);
      return;
    }
    // Comes before storing: after a first step the user has merely named an account and is not
    // signed in.
    if (sent && this.#takeFirstStep(sent, answer)) return;
    if (sent) storeIdentifiers(sent.view, sent.values);

    // An answer with a user is a complete session. Otherwise the server is asked, with the session
    // of the link that was performed or, after single sign-on, with the one handed in.
    const session = answer?.user ? answer : await this.#discover(sent?.sessionID ?? answer?.sessionID);
    if (isBreakingException(session)) {
      this._handleForcedCompleteProfile(session);
      return;
    }
    // Thrown as a plain record for the callers, submit and #goOnWith, which turn it into a notice.
    // Going on without a user would start the app with nobody signed in.
    if (!session.user) throw { type: "NotAuthenticatedException" };
    forgetForcedSteps();
    if (this.returnToApp(session.user)) return;
    if (isGroupChoiceDue(session)) {
      await this.showGroupChooser(session);
      return;
    }
    authMgr.resetTemporarySessionInfo();
    api.obtainSessionInfo(session);
    await startAnew();
  }

  async #discover(sessionID?: string): Promise<SessionInfo> {
    const session = await inTime(api.discover({ sessionID, skipToken: true }, { sessionProcessing: false }));
    // The answer is spread last, so a session ID of its own wins; if it brings none, the one asked
    // with is kept.
    return { sessionID, ...session };
  }

  /** True when the view now asks for the code that the server has sent. */
  #takeFirstStep({ view, values }: Sent, answer?: StepAnswer): boolean {
    const field = firstStepField(view);
    const typed = field && values[field];
    // A first step needs a typed value and an answer with neither user nor session. Any of the two
    // means that the server is already past the code.
    if (!typed || answer?.user || answer?.sessionID) return false;
    const { params } = this.views;
    // The typed value becomes a known one, so the redrawn view still has it when the code is sent.
    params[view] = { ...params[view], [field]: typed };
    this.views.refresh();
    if (field === "identifier" && answer?.identifier === "emails/primary") {
      showHint(signInText("recovery.sent-email", [encodeHTML(i18n.get("support.mailto"))]));
    }
    return true;
  }

  /** An answer that only asks for more becomes a form. */
  _onError(failure: Partial<ServerException>, view?: ShownView): void {
    // Has to be asked first, because these answers are questions to the user and not failures.
    // Other breaking answers and an abort by the user show nothing.
    if (isInputRequiredException(failure) || isPasswordRequiredException(failure)) {
      this._renderViewFromException(failure);
    } else if (!isBreakingException(failure) && failure.type !== "req-abort-by-user") {
      if (view) showFailure(view.fields, failure);
      else showProblem(failure);
    }
  }

  async afterSSO(sessionID: string): Promise<void> {
    await this.#goOnWith(sessionID);
  }

  async #goOnWith(sessionID?: string): Promise<void> {
    try {
      // Without a sent view there is no first step to recognise and nothing to store, and a
      // failure is shown for the whole page instead of at a field.
      await this._afterSignin({ sessionID });
    } catch (error) {
      this._onError(toErrorRecord(error));
    }
  }

  // Single sign-on as the only way

  get #onlySignOn(): SignInView | undefined {
    const [view, ...others] = configuredViews();
    // It must be an embedded sign-on with a start link and no other view beside it. With a second
    // way to sign in the user has a choice, and the page has to be shown.
    const isDirect = view?.type === "sso" && view.display === "embedded" && view.links.start;
    return isDirect && others.length === 0 ? view : undefined;
  }

  canSubmitWithoutShow(): boolean {
    return this.#onlySignOn !== undefined;
  }

  /**
   * The default is worked out anew at each call. A restart passes its own view, which need not be
   * the only one.
   */
  submitWithoutShow(event?: Event, view = this.#onlySignOn, restarts = false): void {
    const link = view?.links.start;
    if (!view || !link) return;
    const signOn = createSignOn(view, link, this.askForTerms);
    if (restarts) signOn.restart(event);
    else signOn.submit(event);
  }

  // Start addresses

  handleURLAction(parameters: StartParameters): void {
    const { action } = parameters;
    if (!action) return;
    // Done before anything else, so that the action and a password in it do not stay in the
    // address, even if no view fits.
    removeQuery();
    const view = viewForAction(action);
    if (!view) {
      if (!this.widget) this.dispose();
      return;
    }
    if (action === "restart-SSO") {
      this.submitWithoutShow(undefined, view, true);
      return;
    }
    for (const [id, values] of Object.entries(valuesForAction(parameters))) {
      // Must precede showing the page, which draws its fields from params. New values replace old
      // ones of the same field and leave the others.
      this.views.params[id] = { ...this.views.params[id], ...values };
    }
    const navigation = navigationMgr();
    if (!this.widget) {
      if (App.isPublic && !App.isMobile) void this.show();
      else navigation?.goTo("/login");
    } else if (App.isMobile && navigation?.getPage() !== this) navigation?.hideAllOverlays(this);
    setTimeout(() => this.#applyAndSubmit(view), ACTION_TIME);
  }

  #applyAndSubmit(view: SignInView): void {
    if (!this.widget) return;
    if (view.display !== "embedded") {
      // A way back that is already recorded is kept; a view reached straight from a link gets the
      // full list.
      view.previousViews ??= configuredViews();
      this.views.open(view);
    } else if (!this.views.get(view.id)) this.views.goBack(configuredViews());
    const shown = this.views.get(view.id);
    if (!shown) return;
    // A view that was open before the link was handled drew its fields from older values, so they
    // are set again here.
    for (const [id, field] of Object.entries(shown.fields)) {
      const value = this.views.params[view.id]?.[id];
      if (value) field.setValue(value);
    }
    // With the session in a cookie, the user has to press the button.
    if (FlagMgr.has(FeatureFlag.USE_SESSION_COOKIE)) return;
    const link = HypermediaLinkStore.getLink(view.id, "submit");
    setTimeout(() => {
      // If the list was redrawn or the page disposed of in between, get() returns something else,
      // and the outdated form is not sent.
      if (this.views.get(view.id) === shown) void this.submit(shown, link);
    }, SUBMIT_TIME);
  }

  // Groups

  /** The last step of a sign-up. A reload meanwhile starts the app with the session. */
  async showGroupChooser(session: SessionInfo): Promise<void> {
    PrefixedStorage.setItem("sessionInfo", session);
    await leaveGroupsToUser(session);
    // groupManager is shared, and a widget left from an earlier sign-up would bring its old state
    // along.
    if (groupManager.widget) groupManager.dispose();
    const form = groupManager.getWidget(true);
    form.classList.add("signin-form");
    const text = signInText("choose-groups.button.submit");
    const button = createElement("button", "clickable submit type-submit positive", text);
    button.addEventListener("click", async () => {
      setBtnLoading(button, true, `${button.textContent} ...`);
      // #goOnWith catches failures itself, so the line after it runs in any case and releases the
      // button.
      await this.#goOnWith(session.sessionID);
      setBtnLoading(button, false);
    });
    form.append(button);
    if (!this.widget) await this.show();
    // The view brings its finished form and has no links; ShownView then shows that form as it is.
    this._renderViews({
      views: [{ id: "choose-groups", type: "form", display: "embedded", links: {}, form }],
    });
    groupManager.init(session, { skipDiscoverProcessing: true });
  }

  override dispose(): void {
    // Settled while this.widget is still there, and only for a chooser inside this page: the
    // shared manager may be in use elsewhere.
    if (groupManager.widget && this.widget?.contains(groupManager.widget)) groupManager.dispose();
    this.views.forget();
    super.dispose();
  }
}

function submitByBrowser({ form }: ShownView): void {
  // submit() called on a form fires no submit event, so the handler in ShownView, which would stop
  // the browser and send by script, is not run.
  if (form instanceof HTMLFormElement) form.submit();
}

function createHelp(): HTMLElement {
  const help = createElement("p", "help-link-container");
  setHtml(help, sanitize(signInText("need-help", [encodeHTML(i18n.get("support.mailto"))])));
  // The anchors come out of the translated text, so the paragraph listens for them.
  help.addEventListener("click", (event) => {
    if (event.target instanceof Element && event.target.closest("a")) openLink({}, event);
  });
  return help;
}

export const signInPage = new ServerDrivenSignInPage();

razo.setModule("quillmere.ui.signin", signInPage);
