/**
 * The content of one post, page or comment while it is edited: a field for each part of it, in every language that it
 * has.
 */
import type { Locale, Localized } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { razo } from "../../core/razo";
import { App } from "../../core/config/App";
import { createElement } from "../../ui-kit/dom/createElement";
import { createFields, type FieldOptions, type FormContentType, type FormField } from "./createFields";
import type { FieldContents } from "./LocalizedField";
import { readField } from "./readField";
import type { RichTextField } from "../rich-text/RichTextField";
import { TranslationSwitcher } from "./languages/TranslationSwitcher";
import "./form.css";

/** By language, then by field. null: the language is removed. */
export type LocalizedContents = Localized<Record<string, unknown> | null>;

export interface FormOptions extends FieldOptions {
  contentType: FormContentType;
  contents: LocalizedContents;
  /** What was written earlier and never saved. */
  unsaved?: LocalizedContents;
  parent: HTMLElement;
  /** Is shown first, if the contents have it. */
  locale?: Locale;
  /** The only language is that of the contents, whatever they are written in. */
  disableMultiLang?: boolean;
  onBlockStateChange?: () => unknown;
}

export class Form {
  readonly element: HTMLElement;
  #fields: FormField[] = [];
  readonly #switcher?: TranslationSwitcher;
  #stored: LocalizedContents;

  constructor(readonly options: FormOptions) {
    const { contentType, contents, unsaved = {}, parent } = options;
    this.#stored = contents;
    this.element = createElement("div", "editor-form");
    parent.append(this.element);
    this.#fields = createFields(contentType, contents, { ...options, parentForm: this });
    const locales = this.#fillIn(unsaved);
    const preferred = i18n.getPreferredContentLocale(locales.length > 0 ? locales : i18n.getBranchLocales());
    const locale = locales.find((known) => known === options.locale) ?? preferred;
    if (!options.disableMultiLang) {
      this.#switcher = this.#createSwitcher(locales.length > 0 ? locales : [locale], locale);
    }
    for (const field of this.#fields) field.render(this.element);
    for (const field of this.#fields) field.switchLanguage(locale, true);
    this.onBlockStateChange();
  }

  get locale(): Locale | undefined {
    return this.#switcher?.getCurrentLocale();
  }

  getField(slug: "content"): RichTextField | undefined;
  getField(slug: string): FormField | undefined;
  getField(slug: string): FormField | undefined {
    return this.#fields.find((field) => field.options.slug === slug);
  }

  getContents(): Localized<Record<string, unknown>> {
    return this.#merge((field) => field.getContents());
  }

  /** The languages that changed, each with all of its fields. Those that did not change are as they were stored. */
  getUpdatedContents(): LocalizedContents {
    const slugs = this.#fields.map(({ options }) => options.slug);
    const updated = Object.entries(this.getChanges()).map(([locale, changes]) => {
      const stored = Object.entries(this.#stored[locale] ?? {}).filter(([slug]) => slugs.includes(slug));
      return [locale, changes && { ...Object.fromEntries(stored), ...changes }];
    });
    return Object.fromEntries(updated) as LocalizedContents;
  }

  /** Only the fields that changed. */
  getChanges(): LocalizedContents {
    const stored = Object.keys(this.#stored);
    const locales = this.#switcher?.getLocales() ?? stored;
    const removed = stored.filter((locale) => !locales.includes(locale));
    const changed = this.#merge((field) => field.getUpdatedContents());
    return { ...changed, ...Object.fromEntries(removed.map((locale) => [locale, null])) };
  }

  hasChanged(): boolean {
    return Object.keys(this.getChanges()).length > 0;
  }

  /** Shows the user what is missing, in the language where it is. */
  checkRequiredFields(): boolean {
    const missing = this.#fields.filter((field) => !field.checkRequired());
    const [first] = missing;
    if (!first) return true;
    const locale = first.findMissingLocale();
    if (locale) this.#switcher?.switchTo(locale);
    for (const field of missing) field.highlight();
    first.element?.scrollIntoView({ block: "center" });
    first.focus?.();
    return false;
  }

  isBlocked(): boolean {
    return this.#fields.some((field) => field.isBlocked());
  }

  onBlockStateChange(): void {
    if (this.#fields.some((field) => field.holdsLanguage())) this.#switcher?.disable();
    else this.#switcher?.enable();
    this.options.onBlockStateChange?.();
  }

  /** Takes the contents as the server has them: nothing of them counts as changed. */
  refreshContents(contents: LocalizedContents): void {
    this.#stored = contents;
    this.#switcher?.setLocales(Object.keys(contents));
    for (const field of this.#fields) field.refreshContents(readField(contents, field.options.slug));
  }

  /** These contents have been stored meanwhile. The fields keep what stands in them. */
  compareWith(contents: LocalizedContents): void {
    this.#stored = contents;
    for (const field of this.#fields) field.compareWith(readField(contents, field.options.slug));
  }

  /** What the fields hold, or the given contents in its place, counts as saved. */
  applyChanges(contents?: LocalizedContents): void {
    if (contents) this.refreshContents(contents);
    else for (const field of this.#fields) field.applyChanges();
  }

  /** Changes the language that is shown, by field. */
  updateContents(values: Record<string, unknown>): void {
    const locale = this.#switcher?.getCurrentLocale() ?? Object.keys(this.#stored)[0] ?? "";
    for (const [slug, value] of Object.entries(values)) {
      const field = this.getField(slug);
      field?.setContentsForLocale(locale, value);
      field?.setValue(value);
    }
  }

  dispose(): void {
    for (const field of this.#fields) field.dispose();
    this.#switcher?.dispose();
    this.element.remove();
  }

  #createSwitcher(locales: Locale[], currentLocale: Locale): TranslationSwitcher {
    return new TranslationSwitcher({
      parent: this.element,
      mode: App.isCompact ? "select" : "tabbar",
      locales,
      currentLocale,
      availableLocales: i18n.getBranchLocales(),
      onAdd: (...added) => this.#fields.forEach((field) => field.addLanguage(...added)),
      onRemove: (removed) => this.#fields.forEach((field) => field.removeLanguage(removed)),
      onSwitch: (...shown) => this.#fields.forEach((field) => field.switchLanguage(...shown)),
    });
  }

  /** Answers the languages that the contents have then. */
  #fillIn(unsaved: LocalizedContents): Locale[] {
    for (const [locale, texts] of Object.entries(unsaved)) {
      for (const field of this.#fields) {
        const { slug = "" } = field.options;
        if (!texts) field.removeLanguage(locale, true);
        else if (slug in texts) field.contents[locale] = texts[slug];
        else field.addLanguage(locale, false, undefined, true);
      }
    }
    const locales = new Set([...Object.keys(this.#stored), ...Object.keys(unsaved)]);
    return [...locales].filter((locale) => unsaved[locale] !== null);
  }

  #merge(read: (field: FormField) => FieldContents<unknown>): Localized<Record<string, unknown>> {
    const contents: Localized<Record<string, unknown>> = {};
    for (const field of this.#fields) {
      const { slug } = field.options;
      for (const [locale, value] of slug ? Object.entries(read(field)) : []) {
        contents[locale] = { ...contents[locale], [slug as string]: value };
      }
    }
    return contents;
  }
}

razo.setModule("quillmere.editor.Form", Form);
