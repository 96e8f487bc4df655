/**
 * The classic sign-in and sign-up page: several small forms, one shown at a time. Which of them there are is decided
 * once in the page's life, by single sign-on, the server's flags and the white-label options.
 */
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { api } from "../../core/api/api";
import type { HypermediaLink } from "../../core/api/HypermediaLinkStore";
import type { SessionInfo } from "../../core/api/records";
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import { razo } from "../../core/razo";
import { removeQuery } from "../../core/session/startAddress";
import { PrefixedStorage } from "../../core/storage/PrefixedStorage";
import { yq } from "../../core/yq";
import { createElement } from "../../ui-kit/dom/createElement";
import { unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { settings } from "../../ui-kit/links/settings";
import { confirmTerms } from "../frame/confirmTerms";
import { clearProblem } from "../frame/showProblem";
import { SignInFrame } from "../frame/SignInFrame";
import { groupManager } from "../groups/GroupManager";
import { allowedViews, type ViewName, viewNames } from "./allowedViews";
import { type Choice, createChooser, markChoice } from "./chooser";
import { createView } from "./createView";
import { fillView } from "./fillView";
import { beginGroupStep, createGroupStep } from "./groupStep";
import { createLoginForm } from "./LoginForm";
import { LoginView, type ViewDescription } from "./LoginView";
import { acceptsAction, applyAction, type StartParameters } from "./startActions";
import { createSubmissions, type SignInSteps } from "./submissions";
import { submitView } from "./submitView";

/** The page may still be coming up when it is asked to fill in a form. */
const actionDelay = 10;

export class ClassicSignInPage extends SignInFrame implements SignInSteps {
  allowedViews: ViewName[] = [];
  /** In the order in which they were made. */
  views: Record<string, LoginView> = {};
  /** Name of the shown view. */
  curView?: string;
  lastSignupView?: string;
  /** Holds the tabs, the shown form and the legal links. */
  loginContainer: HTMLElement | null = null;
  chooser: HTMLElement | null = null;
  /** The last step of a sign-up has begun. */
  isChoosingGroups = false;
  /** What a start address asked for, until the page's elements are there. */
  _tempParams?: StartParameters;
  readonly #submissions = createSubmissions(this);

  constructor() {
    super("login", "login.title");
  }

  // The views

  #prepareViews(): void {
    if (this.allowedViews.length === 0) {
      this.allowedViews = allowedViews({
        forcedView: this.options.forcedView as ViewName | undefined,
        forcedSSO: api.getForcedSSO(),
        hasFlag: (flag) => FlagMgr.has(flag),
        disableSignupView: App.getWhitelabelOption("disableSignupView"),
        hasSimpleCodes: Boolean(settings().simpleCode),
        isIOSContainer: App.isNative && App.isIOS,
      });
    }
    // The server may have asked for a step since the views were first needed.
    for (const name of viewNames) {
      if (!this.views[name] && (this.#offers(name) || isDue(name))) this.#addView(name);
    }
  }

  #offers = (name: ViewName): boolean => this.allowedViews.includes(name);

  #addView(name: ViewName): void {
    const view = createView(name, {
      offers: this.#offers,
      submissions: this.#submissions,
      askForTerms: this.askForTerms,
    });
    if (view) this.views[name] = view;
  }

  /** The form for a profile that the server wants completed. */
  initCompleteProfileView(link: HypermediaLink): void {
    if (this.views.complete_profile) return;
    yq._completeProfileLink = link;
    this.#addView("complete_profile");
  }

  /** Adds a view that exists only from now on, and shows it. */
  addView(name: string, description: ViewDescription): void {
    this.views[name] = new LoginView(description);
    this.showView(name);
  }

  /** Without a view of that name the first one is shown. */
  showView(name: string, event?: Event): void {
    event?.preventDefault();
    const shownName = this.views[name] ? name : this.#firstView;
    const view = shownName && this.views[shownName];
    if (!this.loginContainer || !view || shownName === this.curView) return;

    const previous = this.curView ? this.views[this.curView] : undefined;
    view.form ??= this.#createForm(shownName, view);
    fillView(shownName, view, previous);
    clearProblem();
    if (this.chooser) markChoice(this.chooser, shownName);
    previous?.form?.remove();
    this.loginContainer.lastElementChild?.before(view.form);
    this.curView = shownName;
    if (shownName.includes("signup")) this.lastSignupView = shownName;
    this.dialog?.recalcPos();
    this.setFocus();
  }

  get #firstView(): string | undefined {
    return this.allowedViews.find((name) => this.views[name]);
  }

  get #initialView(): string | undefined {
    const stored = PrefixedStorage.getItem<string>("login_view") ?? "";
    const { complete_profile: profile, sso } = this.views;
    if (profile && (stored === "complete_profile" || yq._completeProfileLink)) return "complete_profile";
    if (sso) return "sso";
    return this.views[stored] ? stored : this.#firstView;
  }

  #createForm(name: string, view: LoginView): HTMLElement {
    const form = createLoginForm(view.description, (target, event) => this.showView(target, event));
    const marks = ["sso", "simple_code", "signin"].filter((mark) => this.views[mark]);
    form.classList.add(`${name}-form`, ...marks);
    view.submitAction ??= (event) => {
      event?.preventDefault();
      return submitView(view, {
        acceptTerms: this.acceptTerms,
        askForPassword: () => {
          this.#addView("change_password");
          this.showView("change_password");
        },
      });
    };
    form.addEventListener("submit", view.submitAction);
    return form;
  }

  // The page

  protected fill(content: HTMLElement): void {
    this.#prepareViews();
    const container = createElement("div", "login-container", this.createLegalLinks("legal"));
    this.loginContainer = container;
    if (this.#offers("signup_email") || this.#offers("signup_code")) {
      this.chooser = createChooser(this.#choose);
      container.prepend(this.chooser);
    }
    content.append(container);
    if (this.#initialView) this.showView(this.#initialView);
    if (this._tempParams) this.#applyLater(this._tempParams);
    this._tempParams = undefined;
  }

  /** Leads to where the sign-up was left, and from there back to its beginning. */
  #choose = (choice: Choice): void => {
    const isUnderWay = choice === "signup" && this.lastSignupView !== this.curView;
    this.showView((isUnderWay && this.lastSignupView) || choice);
  };

  override dispose(): void {
    for (const { form } of Object.values(this.views)) unmountSafely(form);
    super.dispose();
    yq._completeProfileLink = null;
    this.views = {};
    this.allowedViews = [];
    this.isChoosingGroups = false;
    this.loginContainer = this.chooser = null;
    this.curView = this.lastSignupView = this._tempParams = undefined;
  }

  // Terms and single sign-on

  /** True when the user accepts the terms, or there are none to accept. */
  acceptTerms = (): Promise<boolean> => {
    const terms = this.terms;
    if (!terms || FlagMgr.has(FeatureFlag.PREVIEW_SIGNIN_REWORK)) return Promise.resolve(true);
    return new Promise((resolve) => {
      const accept = (hide: () => void) => {
        resolve(true);
        hide();
      };
      confirmTerms(terms, accept, () => resolve(false));
    });
  };

  canSubmitWithoutShow(): boolean {
    this.#prepareViews();
    return Object.keys(this.views).join() === "sso";
  }

  submitWithoutShow(event?: Event): void {
    this.views.sso?.submitAction?.(event);
  }

  // Start addresses

  handleURLAction(parameters: StartParameters): void {
    const { action } = parameters;
    if (!action) return;
    removeQuery();
    this.#prepareViews();
    const restart = (this.views.sso ?? this.views.signin)?.restartAction;
    if (action === "restart-SSO" && restart) restart();
    else if (!acceptsAction(parameters, this.views)) {
      if (!this.widget) this.dispose();
    } else if (this.widget) {
      const navigation = navigationMgr();
      if (App.isMobile && navigation?.getPage() !== this) navigation?.hideAllOverlays(this);
      this.#applyLater(parameters);
    } else {
      this._tempParams = parameters;
      if (App.isPublic && !App.isMobile) void this.show();
      else navigationMgr()?.goTo("/login");
    }
  }

  #applyLater(parameters: StartParameters): void {
    setTimeout(() => applyAction(parameters, this.views, (name) => this.showView(name)), actionDelay);
  }

  // After sign-in

  async showGroupChooser(session: SessionInfo): Promise<void> {
    this.isChoosingGroups = true;
    await beginGroupStep(session);
    const form = createGroupStep(groupManager, session);
    await this.show();
    this.views.signup_groups = new LoginView();
    this.views.signup_groups.form = form;
    this.showView("signup_groups");
    groupManager.init(session, { skipDiscoverProcessing: true });
  }
}

/** What the server asks of the user has its form, whatever else the page offers. */
function isDue(name: ViewName): boolean {
  if (name === "complete_profile") return Boolean(yq._completeProfileLink);
  return name === "change_password" && PrefixedStorage.getItem("enforce-change-password") === true;
}

export const classicSignInPage = new ClassicSignInPage();

razo.setModule("yq.ui.login", classicSignInPage);
