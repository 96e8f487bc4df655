/** All ways to the support, and to the company's native app. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { razo } from "../../core/razo";
import { SupportRows } from "./SupportRows";
import { SettingsSubPage } from "../../navigation/frame/SettingsSubPage";

class FeedbackPage extends SettingsSubPage {
  constructor() {
    super("settings-feedback", "settings.feedback");
  }

  protected renderSettings(): ReactNode {
    return <Support />;
  }
}

/**
 * A component of its own because useTranslate is a hook: it may run while a function component
 * renders, but not in a method of the page class.
 */
function Support(): ReactNode {
  const t = useTranslate();
  return (
    <section className="section-card">
      <h2 className="section-title">{t("settings.feedback")}</h2>
      <ul className="list-rows">
        <SupportRows />
      </ul>
    </section>
  );
}

/**
 * Created on import and registered with razo below, so both share one page object.
 */
export const feedbackPage = new FeedbackPage();

razo.setModule("yq.ui.settings.feedback", feedbackPage);
