/** In which language people read what the company writes. */
import type { ReactNode } from "react";
import { LanguageForm } from "./LanguageForm";
import { SettingsSubPage } from "../../../navigation/frame/SettingsSubPage";

/**
 * Supplies the title key and the content; the frame comes from `SettingsSubPage`, while saving and
 * error handling lie in the form.
 */
class LanguageSettingsPage extends SettingsSubPage {
  constructor() {
    super("settings-language", "settings.language.title");
  }

  protected renderSettings(): ReactNode {
    return <LanguageForm />;
  }
}

export const languageSettingsPage = new LanguageSettingsPage();
