/** The languages of what is edited: shows one of them, adds and removes some. */
import type { Locale } from "../../../core/api/records";
import { i18n } from "../../../core/i18n/i18n";
import { Dialog } from "../../../ui-kit/dialog/Dialog";
import { createElement } from "../../../ui-kit/dom/createElement";
import { renderInto, unmountSafely } from "../../../ui-kit/dom/renderToFragment";
import { openAddLanguageDialog } from "./openAddLanguageDialog";
import { LanguageSelect, LanguageTabs } from "./SwitcherView";
import "./translation-switcher.css";

export interface TranslationSwitcherOptions {
  parent: HTMLElement;
  mode: "tabbar" | "select";
  /** Those in use. */
  locales: Locale[];
  currentLocale: Locale;
  /** Those that the tenant offers. */
  availableLocales: Locale[];
  /**
   * copyContent is true exactly when a source is given.
   */
  onAdd: (locale: Locale, copyContent?: boolean, source?: Locale) => unknown;
  onRemove: (locale: Locale) => unknown;
  /** After a removal, what is shown no longer counts. */
  onSwitch: (locale: Locale, afterRemoval: boolean) => unknown;
}

/**
 * Holds the state in private fields and redraws the React view after a change, so that code
 * outside React can use it by method calls.
 */
export class TranslationSwitcher {
  #locales: Locale[];
  #current: Locale;
  #isEnabled = true;
  readonly #element = createElement("div");

  constructor(readonly options: TranslationSwitcherOptions) {
    // Sorted into a new array, so the caller's list keeps its order.
    this.#locales = options.locales.toSorted();
    this.#current = options.currentLocale;
    this.#element.dataset.snapIgnore = "true";
    options.parent.append(this.#element);
    this.#draw();
  }

  getCurrentLocale(): Locale {
    return this.#current;
  }

  /**
   * The list itself, not a copy. Changes in this class replace the array instead of altering it,
   * so one fetched earlier keeps its contents.
   */
  getLocales(): Locale[] {
    return this.#locales;
  }

  /** The contents were loaded anew. */
  setLocales(locales: Locale[]): void {
    // Without a language there would be nothing to show, so an empty list leaves the former state.
    if (locales.length === 0) return;
    this.#locales = locales.toSorted();
    // If the current language is gone, the first in sorted order follows: with fr current, [en,
    // de] leads to de.
    if (!locales.includes(this.#current)) this.#show(this.#locales[0] as Locale, true);
    this.#draw();
  }

  switchTo(locale: Locale): void {
    if (this.#isEnabled && locale !== this.#current) this.#show(locale);
  }

  enable(isEnabled = true): void {
    if (isEnabled === this.#isEnabled) return;
    this.#isEnabled = isEnabled;
    this.#draw();
  }

  disable(): void {
    this.enable(false);
  }

  dispose(): void {
    unmountSafely(this.#element);
    this.#element.remove();
  }

  /**
   * The new language is set before onSwitch runs, so getCurrentLocale already answers with it in
   * there.
   */
  #show(locale: Locale, afterRemoval = false): void {
    this.#current = locale;
    this.options.onSwitch(locale, afterRemoval);
    this.#draw();
  }

  #add = (): void => {
    const { availableLocales, onAdd } = this.options;
    openAddLanguageDialog({
      offered: availableLocales.filter((locale) => !this.#locales.includes(locale)),
      // What is in sight is copied most often.
      used: [this.#current, ...this.#locales.filter((locale) => locale !== this.#current)],
      onAdd: (locale, source) => {
        // The host hears of the addition first, then of the switch to the new language. Its result
        // is not awaited.
        onAdd(locale, source !== undefined, source);
        this.#locales = [...this.#locales, locale].sort();
        this.#show(locale);
      },
    });
  };

  /**
   * Asks first; the list changes when the dialog is confirmed. At least one other language must
   * remain, which the views see to by not offering removal of the last.
   */
  #remove = (locale: Locale): void => {
    const text = (key: string, value?: string) => i18n.get(`TranslationSwitcher.remove.${key}`, value);
    const options = {
      type: "confirm",
      headline: text("headline"),
      content: text("description", i18n.getLanguage(locale)?.localizedName),
      okButtonText: text("okay"),
      okButtonClass: "negative",
      cancelButtonText: text("cancel"),
    } as const;
    new Dialog(options, () => {
      this.#locales = this.#locales.filter((other) => other !== locale);
      this.options.onRemove(locale);
      // Removing de from [de, en, fr] while it is shown leads to en. If another language is shown
      // by then, it stays, and afterRemoval is false.
      const next = locale === this.#current ? (this.#locales[0] as Locale) : this.#current;
      this.#show(next, locale === this.#current);
    });
  };

  #draw(): void {
    const View = this.options.mode === "tabbar" ? LanguageTabs : LanguageSelect;
    renderInto(
      this.#element,
      <View
        locales={this.#locales}
        current={this.#current}
        available={this.options.availableLocales}
        isDisabled={!this.#isEnabled}
        onSwitch={(locale) => this.switchTo(locale)}
        onAdd={this.#add}
        onRemove={this.#remove}
      />,
    );
  }
}
