/*
 * Shows a chooser for the app's language and hands the choice to `i18n`. The choice shows at once
 * and locks the field; afterwards the user's stored locale tells whether it was taken, and if not,
 * the former language returns. The options are sorted by their localized names and split into the
 * company's languages and the rest, unless a setting hides the rest.
 */
import { type ReactNode, useState } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import { inTime } from "../../../core/api/inTime";
import { App } from "../../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { i18n, type Language } from "../../../core/i18n/i18n";
import { authMgr } from "../../../core/session/authMgr";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import { sanitize } from "../../../ui-kit/html/sanitize";
import { Html } from "../../../ui-kit/html/writeHtml";

/** The app starts anew with the language that is chosen. */
export function LanguageForm(): ReactNode {
  const t = useTranslate();
  // The language in use. While `chosen` differs from it, a change is under way and the field is
  // disabled.
  const current = i18n.getLanguage()?.key;
  const [chosen, setChosen] = useState(current);
  const change = async (key: string) => {
    setChosen(key);
    await inTime(i18n.updateLanguage(key)).catch(defaultOnError);
    // Errors were caught above, so the stored locale has to tell the outcome: the key is what the
    // chooser holds, the locale what the user's record holds.
    const isTaken = authMgr.getUserConfig("locale") === i18n.getLanguages()[key]?.locale;
    // Going back to the former language also unlocks the field. After a success it stays locked.
    if (!isTaken) setChosen(current);
  };
  const warning = `settings.language.reload-warning.${App.isMobile ? "mobile" : "desktop"}`;
  return (
    <section className="section-card">
      <h2 className="section-title">{t("settings.language")}</h2>
      <label className="form-label" htmlFor="languageChooser">
        {t("settings.language.change")}
      </label>
      <select
        id="languageChooser"
        name="language"
        value={chosen}
        disabled={chosen !== current}
        aria-describedby="languageHint"
        onChange={({ target }) => void change(target.value)}
      >
        <Languages />
      </select>
      <Html
        id="languageHint"
        className="form-hint"
        html={sanitize(t("settings.language.descr") + t(warning))}
      />
    </section>
  );
}

/** The company's own languages come first. */
function Languages(): ReactNode {
  const t = useTranslate();
  const { branch, misc } = groupLanguages(Object.values(i18n.getLanguages()), i18n.getBranchLocales());
  // Either the company's own setting or the feature flag is enough. The options then stand alone,
  // without group headings.
  const hidesOthers =
    Boolean(App.getWhitelabelOption("hideDisabledLanguages")) ||
    FlagMgr.has(FeatureFlag.HIDE_DISABLED_LANGUAGES);
  if (hidesOthers) return branch.map(toOption);
  return Object.entries({ branch, misc }).map(
    ([group, languages]) =>
      languages.length > 0 && (
        <optgroup key={group} label={t(`settings.language.${group}`)}>
          {languages.map(toOption)}
        </optgroup>
      ),
  );
}

export function groupLanguages(
  languages: Language[],
  branchLocales: string[],
): Record<"branch" | "misc", Language[]> {
  // `toSorted` returns a new array, so the caller's list keeps its order. Both groups inherit the
  // sorting, as `filter` preserves it.
  const sorted = languages.toSorted((a, b) => (a.localizedName < b.localizedName ? -1 : 1));
  const isOffered = ({ locale }: Language) => branchLocales.includes(locale);
  return { branch: sorted.filter(isOffered), misc: sorted.filter((language) => !isOffered(language)) };
}

/**
 * A name that is the same in both forms is written once, otherwise as "Deutsch - German".
 */
const toOption = ({ key, name, localizedName }: Language) => (
  <option key={key} value={key}>
    {name === localizedName ? name : `${name} - ${localizedName}`}
  </option>
);
