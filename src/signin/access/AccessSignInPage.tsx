/**
 * The page of the web access area: whoever has an access code registers here in a browser, completes the profile,
 * chooses groups, and is then sent to the app.
 */
import { api } from "../../core/api/api";
import type { HypermediaLink } from "../../core/api/HypermediaLinkStore";
import type { SessionInfo } from "../../core/api/records";
import { isBreakingException } from "../../core/api/ServerException";
import { containerBridge } from "../../core/adapters/containerBridge";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { i18n } from "../../core/i18n/i18n";
import type { SignInOptions } from "../../core/page/pages";
import { authMgr } from "../../core/session/authMgr";
import { reload } from "../../core/session/reload";
import { yq } from "../../core/yq";
import { setBtnLoading } from "../../ui-kit/dom/buttonState";
import { createElement } from "../../ui-kit/dom/createElement";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { toErrorRecord } from "../../ui-kit/errors/errorText";
import { encodeHTML, sanitize } from "../../ui-kit/html/sanitize";
import { setHtml } from "../../ui-kit/html/writeHtml";
import { signsInByCookie } from "../../ui-kit/links/cookieSignIn";
import { openLink } from "../../ui-kit/links/openLink";
import { name } from "../../ui-kit/people/userNames";
import { isGroupChoiceDue } from "../afterSignupStep";
import { FloatingLabelField, type FloatingLabelOptions } from "../fields/FloatingLabelField";
import { inTime } from "../../core/api/inTime";
import { showFailure } from "../frame/showFailure";
import { clearProblem } from "../frame/showProblem";
import { SignInFrame } from "../frame/SignInFrame";
import { groupManager } from "../groups/GroupManager";
import { leaveGroupsToUser } from "../groups/leaveGroupsToUser";
import "./access.css";
import { profileFields, readProfile } from "./profileFields";
import { Success } from "./Success";

/**
 * Keyed by slug. The submit handlers read their values by these keys, and showFailure receives the
 * same record.
 */
type Fields = Record<string, FloatingLabelField>;

/**
 * What #showView needs for one step. A title or description given here wins over the text found
 * under the id of the view.
 */
interface ViewDescription {
  title?: string;
  description?: string;
  /** With their slugs, which name their texts. */
  inputs?: FloatingLabelOptions[];
  /** Stands in the view in place of a form of its own. */
  form?: HTMLElement;
  /**
   * The button shows as loading until this promise settles. A rejection is shown at the fields,
   * unless it is a breaking exception.
   */
  submit?: (fields: Fields) => Promise<unknown>;
}

const accessCode = { id: "access-code" };

/**
 * Shows one view at a time inside a fixed frame. fill picks the first: the access code without a
 * user, the profile if the server has left a link for it, otherwise success. A submitted code or
 * profile leads through #afterSignup to the group choice or to a reload. With cookie sign-in the
 * browser posts the code form itself and comes back to this page, where fill decides anew.
 */
export class AccessSignInPage extends SignInFrame {
  /** The form for the code goes to the server by itself, and the browser takes the session as a cookie. */
  isRedirectForm = false;
  /**
   * Stays in the page while views change; only its children are replaced, so the help and legal
   * links around it remain.
   */
  #place = createElement("div", "access-view");
  #fields: Fields = {};

  constructor() {
    super("signin", "signin.title");
  }

  override show(options: SignInOptions = {}): Promise<void> {
    // asPage comes after the spread, so a caller cannot switch it off.
    return super.show({ ...options, asPage: true });
  }

  /** The area belongs to the platform, not to one tenant. */
  protected override createLogo(): HTMLElement {
    const logo = createElement("div", "logo access-logo");
    const image = containerBridge().getMutableStaticFilePath("/img/shared/logo_en.png");
    // JSON.stringify puts the path in quotes and escapes quotes inside it, so it cannot end the
    // url() early.
    logo.style.backgroundImage = `url(${JSON.stringify(image)})`;
    return logo;
  }

  protected fill(content: HTMLElement): void {
    const help = createElement("p", "help");
    setHtml(help, sanitize(i18n.get("signin.help", encodeHTML(i18n.get("support.mailto")))));
    // The links come out of translated HTML, so one listener on the paragraph serves them. Clicks
    // beside a link do nothing.
    help.addEventListener("click", (event) => {
      if (event.target instanceof Element && event.target.closest("a")) openLink(null, event);
    });
    content.append(this.#place, help, this.createLegalLinks("legal"));

    // The link counts only with the cookie flag and, below, only when there is a user; without a
    // user the code is asked for first.
    const link = FlagMgr.has(FeatureFlag.USE_SESSION_COOKIE) && yq._completeProfileLink;
    if (!authMgr.hasUser()) this.#renderAccessCodeView();
    else if (link) this._renderCompleteProfileView(link);
    else this.#renderSuccessView();
  }

  #showView(id: string, { inputs = [], submit, ...view }: ViewDescription): HTMLElement {
    // Comes first: #disposeView looks for the old view in #place, which must still hold it, and
    // #fields must be empty before the new fields are added.
    this.#disposeView();
    clearProblem();
    const text = (kind: string) => i18n.get(`signin.${id}.${kind}`, null, "");
    const element = createElement("div", `view ${id}`);
    for (const [tag, kind] of [
      ["h2", "title"],
      ["p", "description"],
    ] as const) {
      const html = view[kind] ?? text(kind);
      if (html.trim()) setHtml(element.appendChild(createElement(tag, `view-${kind}`)), sanitize(html));
    }
    const form = view.form ?? createElement("form", "view-form");
    for (const input of inputs) {
      const { slug = "" } = input;
      // The slugs "emails.primary" and "emails/primary" share their texts, such as
      // "field.email.label".
      const key = `field.${slug.startsWith("emails") ? "email" : slug}`;
      const texts = { label: text(`${key}.label`), placeholder: text(`${key}.placeholder`) };
      // The input is spread last, so its own label or placeholder would replace the translated
      // one.
      this.#fields[slug] = new FloatingLabelField({ name: slug, ...texts, ...input }, form);
    }
    if (submit) this.#addSubmit(form, text("button.submit"), submit);
    element.append(form);
    this.#place.replaceChildren(element);
    // The first view may be built before the page is in the document, where an element cannot take
    // the focus.
    if (this.widget?.isConnected) this.setFocus();
    return form;
  }

  /**
   * A real form listens for its submit event, which also covers Enter. Any other element, such as
   * the widget of the group chooser may be, gets a click listener on the button.
   */
  #addSubmit(form: HTMLElement, text: string, submit: NonNullable<ViewDescription["submit"]>): void {
    const button = createElement("button", "clickable positive", text);
    const run = async (event: Event) => {
      event.preventDefault();
      if (button.disabled) return;
      clearProblem();
      setBtnLoading(button, true);
      try {
        await submit(this.#fields);
      } catch (error) {
        const failure = toErrorRecord(error);
        // What interrupts a session has been shown by now.
        if (!isBreakingException(failure)) showFailure(this.#fields, failure);
      }
      // Reached after success and failure alike, so the user can try again. It is not reached
      // while submit stays pending, as it does after a reload has begun.
      setBtnLoading(button, false);
    };
    form.append(button);
    if (form instanceof HTMLFormElement) {
      // Turns off the browser's own checks and bubbles, so that empty or wrong fields are reported
      // by the handlers of this page.
      form.noValidate = true;
      button.type = "submit";
      form.addEventListener("submit", (event) => void run(event));
    } else button.addEventListener("click", (event) => void run(event));
  }

  #renderAccessCodeView(): void {
    // With a known slug the company field is filled in and hidden, and the description takes its
    // ".whitelabel" text. The field still exists, so its value is sent.
    const slug = authMgr.getBranch(true)?.slug;
    const description = `signin.access-code.description${slug ? ".whitelabel" : ""}`;
    const form = this.#showView(accessCode.id, {
      title: i18n.get("signin.access-code.title", encodeHTML(i18n.get("app.title"))),
      description: i18n.get(description),
      inputs: [
        { slug: "companySlug", icon: "handle", value: slug, hidden: Boolean(slug), preventCorrections: true },
        { slug: "secret", icon: "code", preventCorrections: true },
      ],
      submit: (fields) => this.#sendAccessCode(fields, form),
    });
    // From here on the form is prepared for a native POST, which only cookie sign-in needs.
    if (!signsInByCookie(accessCode) || !(form instanceof HTMLFormElement)) return;
    form.action = api.getSessionsFormURL();
    form.method = "post";
    const returnURL = createElement("input");
    // The field tells the server where to send the browser back to; there fill runs again and
    // picks the next view.
    Object.assign(returnURL, { type: "hidden", name: "returnURL", value: `${location.origin}/access` });
    form.append(returnURL);
    this.isRedirectForm = true;
  }

  async #sendAccessCode(fields: Fields, form: HTMLElement): Promise<void> {
    const companySlug = fields.companySlug?.getValue().trim() ?? "";
    const secret = fields.secret?.getValue().trim() ?? "";
    // Values are trimmed, so a code of blanks counts as empty. All empty fields are highlighted at
    // once, and the plain return frees the button.
    const empty = Object.values(fields).filter((field) => !field.getValue().trim());
    if (empty.length > 0) {
      for (const field of empty) field.highlight();
      return;
    }
    const goOnByBrowser = () => {
      // Calling submit() on a form fires no submit event, so the handler from #addSubmit does not
      // run a second time.
      if (form instanceof HTMLFormElement) form.submit();
    };
    try {
      const { locale } = i18n.getClientLanguage();
      // The code is tried by request first, even for cookie sign-in. A wrong one is thus reported
      // at the fields without leaving the page.
      const session = await inTime(api.signinAccessCode({ companySlug, secret, locale }));
      if (signsInByCookie(accessCode, {}, session)) {
        authMgr.applyTemporarySessionInfo(session);
        goOnByBrowser();
      } else await this.#afterSignup(session);
    } catch (error) {
      const failure = toErrorRecord(error);
      // A breaking exception that qualifies for cookie sign-in still lets the browser post the
      // form. Every other error goes on to the handler in #addSubmit.
      if (!isBreakingException(failure) || !signsInByCookie(accessCode, {}, failure)) throw error;
      goOnByBrowser();
    }
  }

  async #afterSignup(session: SessionInfo): Promise<void> {
    authMgr.applyTemporarySessionInfo(session);
    // The group chooser submits back into this method with the same session, so this question is
    // asked again before the session is kept.
    if (isGroupChoiceDue(session)) {
      await this.#renderGroupChooserView(session);
      return;
    }
    // Kept for the next start, which tells the newcomer how to get the app.
    authMgr.takeSession(session);
    reload();
    // Never resolves, so the button stays in its loading state until the reload replaces the page.
    await new Promise(() => undefined);
  }

  /** Called when the server wants to know more before it lets somebody in. */
  _renderCompleteProfileView(link: HypermediaLink): void {
    if (FlagMgr.has(FeatureFlag.USE_SESSION_COOKIE)) {
      // The browser is on its way to the server, and comes back with the same question.
      if (this.isRedirectForm) return;
      // Taken out once used, so that a later fill does not ask for the same profile again.
      yq._completeProfileLink = null;
    }
    this.#showView("complete-profile", {
      inputs: profileFields(link),
      submit: async (fields) => {
        const values = readProfile(fields);
        // readProfile has already pointed at the wrong field, so there is nothing to throw.
        if (!values) return;
        await inTime(link.performPromise(values));
        const { sessionID } = link;
        // Asked only after the profile has been accepted, since the answer must now contain the
        // user.
        const session = await inTime(
          api.discover({ sessionID, skipToken: true }, { sessionProcessing: false }),
        );
        if (!session.user) throw { type: "NotAuthenticatedException" };
        // The id of the link serves when the answer has none; an id in the answer replaces it.
        await this.#afterSignup({ sessionID, ...session });
      },
    });
  }

  async #renderGroupChooserView(session: SessionInfo): Promise<void> {
    await leaveGroupsToUser(session);
    // The manager is shared, and a widget left from an earlier choice must go before a new one is
    // made.
    if (groupManager.widget) groupManager.dispose();
    const form = groupManager.getWidget(true);
    form.classList.add("view-form");
    this.#showView("group-chooser", { form, submit: () => this.#afterSignup(session) });
    // Called once the widget stands in the view.
    groupManager.init(session, { skipDiscoverProcessing: true });
  }

  #renderSuccessView(): void {
    const form = createElement("div", "view-form");
    // React renders into a div that #disposeView later finds as ".success > .view-form". Renaming
    // the id or the class would leave the tree mounted.
    renderInto(form, <Success />);
    this.#showView("success", {
      title: i18n.get("signin.success.title", name(authMgr.getUser())),
      description: i18n.get("signin.success.description", encodeHTML(i18n.get("app.title"))),
      form,
    });
  }

  #disposeView(): void {
    for (const field of Object.values(this.#fields)) field.dispose();
    this.#fields = {};
    for (const form of this.#place.querySelectorAll<HTMLElement>(".success > .view-form"))
      unmountSafely(form);
  }

  override dispose(): void {
    // Must precede the emptying of #place, in which the React tree is looked up.
    this.#disposeView();
    this.#place.replaceChildren();
    super.dispose();
  }
}

/**
 * One instance serves every import, so dispose leaves #fields and #place empty but usable.
 */
export default new AccessSignInPage();
