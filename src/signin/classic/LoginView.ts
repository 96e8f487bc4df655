/** One of the forms of the classic sign-in page: what it asks, and its elements once it has been shown. */
import type { ViewName } from "./allowedViews";

export interface LoginField {
  type: "text" | "email" | "password" | "person";
  /** Key of the text above the field; without one the placeholder's text stands there. */
  title?: string;
  /** Key of the text inside the empty field. */
  placeholder: string;
  /** Key of a hint below the field. */
  tooltip?: string;
  value?: string;
  readonly?: boolean;
  disabled?: boolean;
  /** Default: true. */
  isRequired?: boolean;
  /** Key of the notice that the empty field gets. */
  emptyNotice?: string;
  /** What the browser may fill in. "off" also keeps it from correcting identifiers and codes. */
  autoComplete?: string;
}

export interface LoginButton {
  /** Key of its text. */
  text: string;
  /** The view that it leads to. Without one it sends the form. */
  opens?: ViewName;
  asLink?: boolean;
  cssClass?: string;
  /** Key of a word between this button and the next. */
  separator?: string;
}

export type Values = Record<string, string | undefined>;

/** What a failure is about. */
export interface Blame {
  /** Slugs of the fields to mark. */
  fields?: string[];
  /** Stands in the text of the notice. */
  input?: string;
  /** Type of a text that says it better. */
  type?: string;
}

export interface Submission {
  /** Key of the button's text while the server is at work. */
  loading: string;
  asksForTerms?: boolean;
  /** Settles when the user can go on with the form. */
  send: (values: Values) => PromiseLike<unknown>;
  /** By type of failure. */
  blame?: (values: Values) => Record<string, Blame>;
}

export interface ViewDescription {
  /** Messages that may hold markup. */
  headline?: string;
  description?: string;
  /** Elements of single sign-on; above fields, each is set apart from what follows. */
  signOns?: HTMLElement[];
  fields?: Record<string, LoginField>;
  buttons?: LoginButton[];
}

export class LoginView {
  /** Made when the view is first shown, unless it brings an element of its own. */
  form?: HTMLElement;
  submitAction?: (event?: Event) => unknown;
  /** Single sign-on only. */
  restartAction?: (event?: Event) => unknown;

  constructor(
    readonly description: ViewDescription = {},
    readonly submission?: Submission,
  ) {}

  get primaryButton(): HTMLButtonElement | null {
    return this.form?.querySelector<HTMLButtonElement>("button[type=submit]") ?? null;
  }

  field(slug: string): HTMLInputElement | undefined {
    return this.inputs.find(({ name }) => name === slug);
  }

  get inputs(): HTMLInputElement[] {
    return [...(this.form?.querySelectorAll("input") ?? [])];
  }

  /** The element around a field and its label. */
  group(slug: string): HTMLElement | undefined {
    return this.field(slug)?.closest<HTMLElement>(".input-group") ?? undefined;
  }

  /** What is typed; nothing for a field that is empty or does not exist. */
  value(slug: string): string | undefined {
    return this.field(slug)?.value || undefined;
  }

  setValue(slug: string, value = ""): void {
    const field = this.field(slug);
    if (field) field.value = value;
  }

  /** A value that is known can be read, but not changed. */
  setReadonly(slug: string, isReadonly: boolean): void {
    const field = this.field(slug);
    if (!field) return;
    field.readOnly = isReadonly;
    if (isReadonly) field.tabIndex = -1;
    else field.removeAttribute("tabindex");
    this.group(slug)?.classList.toggle("readonly", isReadonly);
  }
}
