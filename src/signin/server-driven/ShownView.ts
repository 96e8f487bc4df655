/** The elements of one of the server's views: its form, or the button or link that opens it. */
import { HypermediaLinkStore, type HypermediaLink } from "../../core/api/HypermediaLinkStore";
import { AppHeaderValues } from "../../core/api/AppHeaderValues";
import type { OnboardingLink } from "../../core/api/records";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { createElement } from "../../ui-kit/dom/createElement";
import { sanitize, sanitizeURL } from "../../ui-kit/html/sanitize";
import { setHtml } from "../../ui-kit/html/writeHtml";
import { signsInByCookie } from "../../ui-kit/links/cookieSignIn";
import { getAbsoluteURL, openLink } from "../../ui-kit/links/openLink";
import { FloatingLabelField } from "../fields/FloatingLabelField";
import { type AskForTerms, SSOForm } from "../single-sign-on/SSOForm";
import { addParameters } from "../../core/common/addParameters";
import { describeFields } from "./fieldOptions";
import { configuredViews, type FieldValues, getRecoveryView, linksOf, type SignInView } from "./signInViews";
import { buttonText, providerName, signInText, viewDescription, viewLabel, viewTitle } from "./viewTexts";

/** What the views need of their page. */
export interface ViewActions {
  /** Known values, by view and field. */
  readonly params: Record<string, FieldValues>;
  /**
   * Kept by field name and not by view, so that a name typed in one form turns up in the next one
   * that asks for it.
   */
  readonly typedTexts: FieldValues;
  readonly askForTerms?: AskForTerms;
  submit(view: ShownView, link?: HypermediaLink): unknown;
  open(view: SignInView): void;
  goBack(views: SignInView[]): void;
}

export interface Heading {
  title?: string;
  description?: string;
}

/**
 * Draws itself completely in the constructor: first the heading, then either the open form or one
 * control that opens it. It keeps no state of being open or closed; the page makes a new ShownView
 * from the same record, and previousViews in that record decides how it looks.
 */
export class ShownView {
  readonly element = createElement("div", "signin-view");
  /**
   * Stays empty as long as the view is just a button or link, and for single sign-on.
   */
  readonly fields: Record<string, FloatingLabelField> = {};
  /** By the name of their link. */
  readonly buttons: Record<string, HTMLElement> = {};
  /**
   * Undefined for a view that is not opened. It is not necessarily a form element: single sign-on
   * and the group chooser bring widgets of their own.
   */
  form?: HTMLElement;

  constructor(
    readonly view: SignInView,
    private readonly page: ViewActions,
    isAlone: boolean,
    heading: Heading = isAlone ? { title: viewTitle(view), description: viewDescription(view) } : {},
  ) {
    // Comes first, since the form looks up its link in the store by the view's id when it is sent.
    HypermediaLinkStore.addLinksFromEntity(view, "id");
    this.element.dataset.viewId = view.id;
    this.#addText("h3", "view-headline", heading.title);
    this.#addText("p", "view-description", heading.description);

    const { display, previousViews } = view;
    // An embedded view is open in any company. A view on its own opens if it was reached from
    // another or names no display. A lone view with display "button" thus starts as a button and
    // opens after the click.
    if (display === "embedded" || (isAlone && (previousViews || !display))) this.#expand();
    else {
      // Opened from here, the view leads back to the list. Its record keeps that.
      view.previousViews = configuredViews();
      this.element.append(this.#createViewLink(view, "type-uncollapse"));
    }
  }

  dispose(): void {
    for (const field of Object.values(this.fields)) field.dispose();
  }

  #addText(tag: "h3" | "p", className: string, text = ""): void {
    // Blank text leaves no element behind, which would otherwise be an empty headline for screen
    // readers.
    if (!text.trim()) return;
    const element = createElement(tag, className);
    // Looks like a third-level heading but is announced as one of the second level.
    if (tag === "h3") element.ariaLevel = "2";
    setHtml(element, sanitize(text));
    this.element.append(element);
  }

  #expand(): void {
    const { form, previousViews = [] } = this.view;
    // Of several links the last one makes the form. With no link and no ready form, the view ends
    // after its heading.
    const shown = linksOf(this.view).at(-1);
    this.form = form ?? (shown && this.#createForm(...shown));
    if (!this.form) return;
    if (previousViews.length > 0) this.form.append(this.#createBackLink(previousViews));
    this.element.append(this.form);
  }

  #createForm(name: string, link: OnboardingLink): HTMLElement {
    const form =
      this.view.type === "sso"
        ? createSignOn(this.view, link, this.page.askForTerms).getWidget()
        : this.#createEntries(name, link);
    form.classList.add("signin-form");
    form.dataset.formLink = name;
    return form;
  }

  #createEntries(name: string, link: OnboardingLink): HTMLFormElement {
    const form = document.createElement("form");
    // Keeps the browser from blocking the submit event with its own messages; the page checks the
    // values and shows the problems.
    form.noValidate = true;
    if (this.view.type === "external") {
      // An external view consists of its link alone: no fields, no submit button and no submit
      // handler.
      form.append(this.#createOutsideLink(name, link));
      return form;
    }
    this.#addFields(link, form);
    const recovery = getRecoveryView(this.view);
    // Placed between the fields and the button, and opened through the page like any other view.
    if (recovery) form.append(this.#createViewLink(recovery, "recovery"));
    const text = buttonText(this.view.id, name, link);
    const button = createElement("button", `clickable ${name} type-submit positive`, text);
    button.type = "submit";
    // Filed under the link's name, because submit finds the button to lock by the action of the
    // link.
    this.buttons[name] = button;
    form.append(button);
    // Just prepares the form. The handler below still sends by script, and the page decides after
    // the answer whether the browser sends too.
    if (signsInByCookie(this.view, this.page.params)) this.#addressToServer(form, link);
    form.addEventListener("submit", (event) => {
      event.preventDefault();
      // The link is fetched at the moment of sending, so one that was replaced in the store since
      // drawing is used in its newer form.
      this.page.submit(this, HypermediaLinkStore.getLink(this.view.id, name));
    });
    return form;
  }

  #addFields(link: OnboardingLink, form: HTMLElement): void {
    for (const options of describeFields(this.view.id, link, this.page.params[this.view.id] ?? {})) {
      const { name = "", required, disabled } = options;
      // A known value goes before a typed one, and an empty string counts as no value: "" and a
      // typed "nina" give "nina".
      const value = options.value || this.page.typedTexts[name] || "";
      const field = new FloatingLabelField({ ...options, value }, form);
      field.required = required;
      this.fields[name] = field;
      // Browsers leave out what cannot be changed.
      if (disabled && FlagMgr.has(FeatureFlag.USE_SESSION_COOKIE)) form.append(hiddenInput(name, value));
    }
    // Applies to a password as the only field, as when a new one is set. With a second field
    // beside it, nothing is added.
    const [first, ...others] = Object.values(this.fields);
    if (first?.field?.type === "password" && others.length === 0) form.prepend(this.#createOwner());
  }

  /** Password managers ask whose password it is. */
  #createOwner(): HTMLInputElement {
    const { identifier, "emails/primary": email } = this.page.typedTexts;
    const owner = document.createElement("input");
    // The name typed in an earlier view is used, or else the email. Having no name attribute, the
    // input is left out when the browser sends the form.
    Object.assign(owner, { autocomplete: "username", value: identifier || email || "" });
    owner.readOnly = owner.hidden = true;
    return owner;
  }

  /** The browser itself can send the form, and takes the session as a cookie. */
  #addressToServer(form: HTMLFormElement, { href }: OnboardingLink): void {
    form.action = sanitizeURL(addParameters(href, { deployedSlug: App.branchSlug ?? "" })) ?? "";
    form.method = "post";
    // The script sends what readValues returns; these inputs are for the browser's own submission,
    // which cannot set headers.
    form.append(
      hiddenInput("returnURL", location.origin),
      hiddenInput("appinfo", AppHeaderValues.quillmereApp),
    );
  }

  #createOutsideLink(name: string, link: OnboardingLink): HTMLElement {
    const text = buttonText(this.view.id, name, link);
    const anchor = createElement("a", `button clickable ${name} type-external`, text);
    anchor.href = sanitizeURL(getAbsoluteURL(link.href)) ?? "";
    anchor.addEventListener("click", (event) => {
      // In the native app on iOS the default handling of the link is switched off; everywhere else
      // it stays on.
      openLink({ useDefault: !(App.isNative && App.isIOS), useBrandedTab: true }, event);
    });
    this.buttons[name] = anchor;
    return anchor;
  }

  #createViewLink(view: SignInView, className: string): HTMLElement {
    const link = createControl(view.display === "button", className, viewLabel(view));
    // The id marks the target, not the view that contains the link. A recovery link inside
    // "signin" carries the id of the recovery view.
    link.dataset.viewLink = view.id;
    link.addEventListener("click", () => this.page.open(view));
    return link;
  }

  #createBackLink(views: SignInView[]): HTMLElement {
    const [first, ...others] = views;
    // A single way back is called by its name, such as "Sign in?" for a label "Sign in"; for
    // several there is a general text.
    const text = first && others.length === 0 ? `${viewLabel(first)}?` : signInText("other-signin-options");
    const link = createControl(false, "back-link", text);
    link.addEventListener("click", () => this.page.goBack(views));
    return link;
  }
}

/** Single sign-on with the provider of the view. */
export function createSignOn(view: SignInView, link: OnboardingLink, askForTerms?: AskForTerms): SSOForm {
  // A view without a configKey, or one that the configuration does not list, counts as not using
  // basicAuth.
  const { basicAuth = false } = App.ssoConfig?.[view.configKey ?? ""] ?? {};
  return new SSOForm({ name: providerName(view, link), baseURL: link.href, basicAuth }, askForTerms);
}

/** Leads to another view of the page. */
function createControl(asButton: boolean, className: string, text: string): HTMLElement {
  const classes = `${className} clickable${asButton ? " button" : ""}`;
  const control = createElement(asButton ? "button" : "a", classes, text);
  control.role = "button";
  // An anchor without an address cannot be reached by keyboard, so it is put into the tab order
  // and announced as a button.
  control.tabIndex = 0;
  return control;
}

function hiddenInput(name: string, value: string): HTMLInputElement {
  const input = document.createElement("input");
  Object.assign(input, { type: "hidden", name, value });
  return input;
}
