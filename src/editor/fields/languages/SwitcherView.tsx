/** The two shapes of the language switcher: a bar of tabs, and a select for narrow screens. */
import type { ReactNode } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import type { Locale } from "../../../core/api/records";
import { i18n } from "../../../core/i18n/i18n";
import { _getFlagKey, getFlagElement } from "../../../ui-kit/dom/languageFlag";
import { Icon } from "../../../ui-kit/icons/Icon";
import { languageLabel } from "./languageLabel";

/**
 * Both views take the same props, so the owner can swap one for the other. Neither keeps state: a
 * click goes out through a callback, and the view changes when new props come in.
 */
export interface SwitcherViewProps {
  locales: Locale[];
  current: Locale;
  /**
   * May lack a language that is in use; its name is then put in parentheses.
   */
  available: Locale[];
  isDisabled: boolean;
  onSwitch: (locale: Locale) => void;
  onAdd: () => void;
  onRemove: (locale: Locale) => void;
}

export function LanguageTabs(props: SwitcherViewProps): ReactNode {
  const { locales, current, available, isDisabled, onSwitch, onAdd, onRemove } = props;
  const t = useTranslate();
  // True as soon as one offered language is not in use yet: locales [de] with available [de, en]
  // gives true, [de, en] with [de] gives false.
  const canAdd = available.some((locale) => !locales.includes(locale));
  // One language and none to add leaves nothing to choose, so no switcher appears.
  if (locales.length === 1 && !canAdd) return null;
  return (
    <div className="translation-switch tabbar">
      {locales.map((locale) => {
        const name = i18n.getLanguage(locale)?.localizedName ?? locale;
        // The button for removal hangs on this: it stands on the current tab alone, and only while
        // there are at least two languages, so the last one cannot be removed from here.
        const isCurrent = locale === current;
        return (
          <div key={locale} className={isCurrent ? "tab active" : "tab"} data-key={locale}>
            <button
              type="button"
              className="label"
              aria-pressed={isCurrent}
              disabled={isDisabled}
              onClick={() => onSwitch(locale)}
            >
              <Flag locale={locale} />
              <span className="title">{available.includes(locale) ? name : `(${name})`}</span>
            </button>
            {isCurrent && locales.length > 1 && (
              <button
                type="button"
                className="remove-language"
                title={t("TranslationSwitcher.remove")}
                aria-label={`${t("TranslationSwitcher.remove")} ${name}`}
                disabled={isDisabled}
                onClick={() => onRemove(locale)}
              >
                <Icon name="cancel" />
              </button>
            )}
          </div>
        );
      })}
      {canAdd && (
        <button type="button" className="add-language" disabled={isDisabled} onClick={onAdd}>
          <Icon name="add" />
          {t("TranslationSwitcher.add")}
        </button>
      )}
    </div>
  );
}

export function LanguageSelect(props: SwitcherViewProps): ReactNode {
  const { locales, current, available, isDisabled, onSwitch, onAdd, onRemove } = props;
  const t = useTranslate();
  const canAdd = available.some((locale) => !locales.includes(locale));
  if (locales.length === 1 && !canAdd) return null;
  // The two commands share the select with the languages, so their values are told apart before
  // the rest is taken for a locale. The select is controlled by current: after a command it shows
  // the current language again.
  const choose = (value: string) => {
    if (value === "add-locale") onAdd();
    else if (value === "remove-locale") onRemove(current);
    else onSwitch(value);
  };
  return (
    <div className="translation-switch simple">
      <Flag locale={current} />
      <select
        className="language-chooser"
        aria-label={t("TranslationSwitcher.label")}
        value={current}
        disabled={isDisabled}
        onChange={({ target }) => choose(target.value)}
      >
        {locales.map((locale) => (
          <option key={locale} value={locale}>
            {available.includes(locale) ? languageLabel(locale) : `(${languageLabel(locale)})`}
          </option>
        ))}
        <hr />
        <option value="add-locale" disabled={!canAdd}>
          {t("TranslationSwitcher.add")}
        </option>
        <option value="remove-locale" disabled={locales.length === 1}>
          {t("TranslationSwitcher.remove")}
        </option>
      </select>
    </div>
  );
}

/**
 * Takes the text of the element that getFlagElement builds and lets React write it; the element
 * itself is not inserted. Screen readers skip the flag, as the language is also named in words.
 */
function Flag({ locale }: { locale: Locale }): ReactNode {
  const flag = getFlagElement(locale);
  return (
    <span className={`lang lang-${_getFlagKey(locale)}`} aria-hidden>
      {flag.textContent}
    </span>
  );
}
