/** The views that the page shows: all ways to sign in, one below the other, or a single one. */
import type { HypermediaLink } from "../../core/api/HypermediaLinkStore";
import { createElement } from "../../ui-kit/dom/createElement";
import type { AskForTerms } from "../single-sign-on/SSOForm";
import { isTwoStepView } from "./fieldOptions";
import { ShownView } from "./ShownView";
import type { FieldValues, SignInView } from "./signInViews";
import { signInText } from "./viewTexts";

export interface ViewListPage {
  readonly askForTerms?: AskForTerms;
  submit(view: ShownView, link?: HypermediaLink): unknown;
  /** Other views are there now. */
  viewsChanged(): void;
}

export class ViewList {
  readonly element = createElement("div", "signin-view-container");
  /** Known values, by view and field: from the address, the device, or the first of two steps. */
  params: Record<string, FieldValues> = {};
  /** What was typed, by field. It follows from view to view, and into a form that the server asks for once more. */
  typedTexts: FieldValues = {};
  #shown: Record<string, ShownView> = {};
  #current: SignInView[] = [];

  constructor(private readonly page: ViewListPage) {}

  get askForTerms(): AskForTerms | undefined {
    return this.page.askForTerms;
  }

  get(id: string): ShownView | undefined {
    return this.#shown[id];
  }

  render(views: SignInView[]): void {
    this.#keepTexts();
    this.clear();
    this.#current = copyOf(views) ?? this.#current;
    // Visitors with a web access code have a page of their own.
    const offered = views.filter(({ id, links }) => id !== "access" && links);
    const isAlone = offered.length === 1;
    offered.forEach((view, index) => {
      const heading = { title: signInText("title"), description: signInText("description") };
      const shown = new ShownView(view, this, isAlone, !isAlone && index === 0 ? heading : undefined);
      this.#shown[view.id] = shown;
      if (index > 0) {
        this.element.append(
          createElement("div", "separator", createElement("span", "", signInText("separator"))),
        );
      }
      this.element.append(shown.element);
    });
    this.page.viewsChanged();
  }

  /** With the values that have become known since. */
  refresh(): void {
    this.render(this.#current);
  }

  open(view: SignInView): void {
    this.render([view]);
  }

  /** The steps taken so far no longer count. */
  goBack(views: SignInView[]): void {
    for (const id of Object.keys(this.params)) {
      if (isTwoStepView(id) || id === "recovery_code") delete this.params[id];
    }
    this.render(views);
  }

  submit(view: ShownView, link?: HypermediaLink): void {
    this.page.submit(view, link);
  }

  #keepTexts(): void {
    for (const { fields } of Object.values(this.#shown)) {
      for (const [id, field] of Object.entries(fields))
        if (!isSecret(id)) this.typedTexts[id] = field.getValue();
    }
  }

  clear(): void {
    for (const view of Object.values(this.#shown)) view.dispose();
    this.#shown = {};
    this.element.replaceChildren();
  }

  /** The next visitor finds nothing of this one. */
  forget(): void {
    this.clear();
    this.params = {};
    this.typedTexts = {};
  }
}

/** Also codes, which open a single door. */
const isSecret = (fieldID: string) => /secret|password|code/i.test(fieldID);

/** Nothing for views that hold an element. */
function copyOf(views: SignInView[]): SignInView[] | undefined {
  try {
    return structuredClone(views);
  } catch {
    return undefined;
  }
}
