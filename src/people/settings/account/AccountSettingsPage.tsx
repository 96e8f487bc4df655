/** Who is signed in here, and what concerns the account as a whole. */
import type { ReactNode } from "react";
import { chatOptOutCheck } from "../chatOptOutCheck";
import { AccountSettings } from "./AccountSettings";
import { SettingsSubPage } from "../../../navigation/frame/SettingsSubPage";

class AccountSettingsPage extends SettingsSubPage {
  constructor() {
    super("settings-account", "settings.account.title");
  }

  protected renderSettings(): ReactNode {
    return <AccountSettings />;
  }

  afterClose(): void {
    chatOptOutCheck();
  }
}

export const accountSettingsPage = new AccountSettingsPage();
