/**
 * The base of every editor field: one value per language, the copy that was last saved, and what differs between
 * the two. A subclass shows the value of the current language in a control of its own.
 */
import type { Locale } from "../../core/api/records";
import { DomUtil } from "../../ui-kit/dom/DomUtil";
import { trim } from "../../ui-kit/text/trim";

/** null: removed when the saved copy holds the language, else added and still empty. */
export type FieldContents<Value> = Record<Locale, Value | null | undefined>;

export interface LocalizedFieldOptions<Value> {
  slug?: string;
  contents?: FieldContents<Value>;
  required?: boolean;
  headline?: string;
  tooltip?: string;
  placeholder?: string;
  /** Told whenever the field starts or ends an operation that a save has to wait for. */
  parentForm?: { onBlockStateChange(): unknown };
}

const isSet = (value: unknown) => value !== undefined && value !== null && value !== "";

export abstract class LocalizedField<
  Value,
  Options extends LocalizedFieldOptions<Value> = LocalizedFieldOptions<Value>,
> {
  contents: FieldContents<Value>;
  protected saved: FieldContents<Value>;
  /** Unset until the first `switchLanguage`. */
  protected locale?: Locale;
  readonly #holds = new Set<object>();

  constructor(readonly options: Options) {
    this.contents = options.contents ?? {};
    this.saved = structuredClone(this.contents);
  }

  /** The value in the control; undefined when it has none. */
  abstract getValue(): Value | undefined;
  /** Shows the value; none clears the control. */
  abstract setValue(value?: Value | null): void;
  /** Replaces the comparison of a language's values. */
  hasContentChanged?(locale: Locale): boolean;

  saveValue(locale = this.locale): void {
    if (!locale) return;
    const value = this.getValue();
    if (value === undefined) delete this.contents[locale];
    else this.contents[locale] = value;
  }

  getContents(skipSave = false): FieldContents<Value> {
    if (!skipSave) this.saveValue();
    return this.contents;
  }

  /** Languages that changed; null for those that were emptied or removed. */
  getUpdatedContents(skipSave = false): FieldContents<Value> {
    if (!skipSave) this.saveValue();
    const updated: FieldContents<Value> = {};
    for (const locale of this.getAllLocales()) {
      const [value, saved] = [this.contents[locale], this.saved[locale]];
      if (isSet(value) && !isSet(saved)) updated[locale] = value;
      else if (!isSet(value) && isSet(saved)) updated[locale] = null;
      else if (this.#differs(locale)) updated[locale] = value;
    }
    return updated;
  }

  hasChanged(skipSave = false): boolean {
    return Object.keys(this.getUpdatedContents(skipSave)).length > 0;
  }

  addLanguage(locale: Locale, copy = false, source?: Locale, skipSave = false): void {
    if (!locale) return;
    if (!skipSave) this.saveValue();
    const copied = copy && source ? this.contents[source] : undefined;
    this.contents[locale] = isSet(copied) ? structuredClone(copied) : (this.contents[locale] ?? null);
  }

  switchLanguage(locale: Locale, skipSave = false): void {
    if (!locale || locale === this.locale) return;
    if (!skipSave) this.saveValue();
    this.locale = locale;
    this.setValue(this.contents[locale]);
  }

  removeLanguage(locale: Locale, skipSave = false): void {
    if (!locale) return;
    if (!skipSave) this.saveValue();
    if (isSet(this.saved[locale])) this.contents[locale] = null;
    else delete this.contents[locale];
  }

  /** Keeps the form from being saved until the returned function is called. Calling it again does nothing. */
  block(): () => void {
    const hold = {};
    this.#holds.add(hold);
    this.onBlockStateChange();
    return () => {
      if (this.#holds.delete(hold)) this.onBlockStateChange();
    };
  }

  isBlocked(): boolean {
    return this.#holds.size > 0;
  }

  /** What is uploaded belongs to the language that is shown. */
  holdsLanguage(): boolean {
    return this.isBlocked();
  }

  onBlockStateChange(): void {
    this.options.parentForm?.onBlockStateChange();
  }

  checkRequired(skipSave = false): boolean {
    if (!this.options.required) return true;
    if (!skipSave) this.saveValue();
    const values = Object.values(this.contents);
    return values.length > 0 && values.every((value) => value == null || !this.isBlank(String(value)));
  }

  protected isBlank(text: string): boolean {
    return trim(text) === "";
  }

  /** The language in which a required value is missing, where it has one at all. */
  findMissingLocale(): Locale | undefined {
    return Object.keys(this.contents).find((locale) => {
      const value = this.contents[locale];
      return typeof value === "string" && this.isBlank(value);
    });
  }

  refreshContents(contents: FieldContents<Value>): void {
    this.contents = structuredClone(contents);
    this.applyChanges();
    if (this.locale) this.setValue(this.contents[this.locale]);
  }

  /** Does not show the value. */
  setContentsForLocale(locale: Locale, value: Value | null | undefined): void {
    if (locale && isSet(value)) this.contents[locale] = value;
  }

  compareWith(saved: FieldContents<Value>): void {
    this.saved = structuredClone(saved);
  }

  /** What the field holds now counts as saved. */
  applyChanges(): void {
    this.saved = structuredClone(this.contents);
  }

  getAllLocales(): Locale[] {
    return [...new Set([...Object.keys(this.contents), ...Object.keys(this.saved)])];
  }

  #differs(locale: Locale): boolean {
    if (this.hasContentChanged) return this.hasContentChanged(locale);
    const [value, saved] = [this.contents[locale], this.saved[locale]];
    if (typeof value === "string" && typeof saved === "string") return !DomUtil.isHTMLEqual(value, saved);
    return isSet(value) && JSON.stringify(value) !== JSON.stringify(saved);
  }
}
