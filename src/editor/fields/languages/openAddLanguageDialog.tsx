/** Asks which language to add, and whether it begins as a copy of another one. */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import type { Locale } from "../../../core/api/records";
import { i18n } from "../../../core/i18n/i18n";
import { Dialog } from "../../../ui-kit/dialog/Dialog";
import { renderInto, unmountSafely } from "../../../ui-kit/dom/renderToFragment";
import { Switch } from "../../../ui-kit/switch/Switch";
import { languageLabel } from "./languageLabel";

interface AddLanguageDialog {
  offered: Locale[];
  used: Locale[];
  /** `source`: the language that is copied. */
  onAdd: (locale: Locale, source?: Locale) => void;
}

interface Choice {
  locale: Locale;
  /**
   * Undefined when the new language does not begin as a copy.
   */
  source?: Locale;
}

/**
 * The form is rendered into a detached element that the dialog takes as its content. It reports
 * each change to the variable choice, which is read once the dialog is confirmed.
 */
export function openAddLanguageDialog({ offered, used, onAdd }: AddLanguageDialog): void {
  const [first] = offered;
  // With nothing to offer, no dialog opens.
  if (!first) return;
  const content = document.createElement("div");
  // Must match what the form shows at first, as confirming without a change uses it as it is.
  // TranslationSwitcher puts the current language first in used, so that one is copied by default.
  let choice: Choice = { locale: first, source: used[0] };
  const options = {
    type: "confirm",
    headline: i18n.get("TranslationSwitcher.add.headline"),
    content,
    okButtonText: i18n.get("TranslationSwitcher.add.okay"),
    cancelButtonText: i18n.get("TranslationSwitcher.add.cancel"),
    // The form was rendered apart from the dialog, so it has to be unmounted here.
    onHide: () => unmountSafely(content),
  } as const;
  renderInto(
    content,
    <LanguageForm {...{ offered, used }} start={choice} onChange={(next) => (choice = next)} />,
  );
  new Dialog(options, () => onAdd(choice.locale, choice.source));
}

interface LanguageFormProps extends Pick<AddLanguageDialog, "offered" | "used"> {
  start: Choice;
  onChange: (choice: Choice) => void;
}

/**
 * Keeps the choice twice: in its state to draw it, and with the opener through onChange. start
 * counts for the first render only.
 */
function LanguageForm({ offered, used, start, onChange }: LanguageFormProps): ReactNode {
  const t = useTranslate();
  const [choice, setChoice] = useState(start);
  const change = (changed: Partial<Choice>) => {
    // An undefined source overrides the former one: if en was to be copied from de, switching the
    // copy off keeps en and drops de.
    const next = { ...choice, ...changed };
    setChoice(next);
    onChange(next);
  };
  return (
    <div className="add-language-form">
      <label>
        {t("TranslationSwitcher.add.description")}
        <LocaleSelect locales={offered} value={choice.locale} onChange={(locale) => change({ locale })} />
      </label>
      <div className="add-language-copy">
        <span id="copy-toggle-label">{t("TranslationSwitcher.add.copy")}</span>
        <Switch
          status={choice.source !== undefined}
          label={t("TranslationSwitcher.add.copy")}
          touchActiveState
          onToggle={(isOn) => change({ source: isOn ? used[0] : undefined })}
        />
      </div>
      {choice.source && used.length > 1 && (
        <label>
          {t("TranslationSwitcher.add.copy.from")}
          <LocaleSelect locales={used} value={choice.source} onChange={(source) => change({ source })} />
        </label>
      )}
    </div>
  );
}

interface LocaleSelectProps {
  locales: Locale[];
  value: Locale;
  onChange: (locale: Locale) => void;
}

function LocaleSelect({ locales, value, onChange }: LocaleSelectProps): ReactNode {
  return (
    <select className="language-select" value={value} onChange={({ target }) => onChange(target.value)}>
      {locales.map((locale) => (
        <option key={locale} value={locale}>
          {languageLabel(locale)}
        </option>
      ))}
    </select>
  );
}
