/** Stands in the tab of an outside service until the user has signed in there, or has found something. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { connectAccount } from "../../ui-kit/links/connectAccount";
import { EmptyState } from "../../ui-kit/layout/EmptyState";

/**
 * TabContent shows this prompt to signed-in users only when the list is neither loading nor failed
 * and has no entries, so authenticated here means that nothing was found.
 */
export interface IntegrationLoginPromptProps {
  searchTerm: string;
  authenticated: boolean;
}

export function IntegrationLoginPrompt({
  searchTerm,
  authenticated,
}: IntegrationLoginPromptProps): ReactNode {
  const t = useTranslate();
  // The sentence comes as two texts, such as "ms365.search.text.first" and
  // "ms365.search.text.last", with the term between them. React renders the term as text, so
  // markup in it is shown literally.
  const aboutTerm = (key: string) => (
    <>
      {t(`${key}.first`)}
      <strong>{searchTerm}</strong>
      {t(`${key}.last`)}
    </>
  );
  if (authenticated) {
    const text = "ms365.search.signed-in.not-found";
    return <EmptyState icon="search" title={t(`${text}.title`)} text={aboutTerm(`${text}.text`)} />;
  }
  return (
    <EmptyState icon="locked" title={t("ms365.search.title")} text={aboutTerm("ms365.search.text")}>
      <button
        type="button"
        className="positive"
        onClick={() => void connectAccount("ms365", t("ms365.title"))}
      >
        {t("ms365.search.sign-in.button")}
      </button>
    </EmptyState>
  );
}
