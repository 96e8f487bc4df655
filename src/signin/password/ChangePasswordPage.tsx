/** Somebody who is signed in chooses another password. */
import type { ReactNode } from "react";
import { razo } from "../../core/razo";
import { SettingsSubPage } from "../../navigation/frame/SettingsSubPage";
import { ChangePasswordForm } from "./ChangePasswordForm";

class ChangePasswordPage extends SettingsSubPage {
  constructor() {
    super("settings-password", "settings-password.title");
  }

  protected renderSettings(): ReactNode {
    return <ChangePasswordForm />;
  }
}

export const changePasswordPage = new ChangePasswordPage();

// Creating the page and registering it both happen once, when the module is first loaded.
// Importers of changePasswordPage therefore share the very instance that is registered with razo
// here.
razo.setModule("yq.ui.settings.password", changePasswordPage);
