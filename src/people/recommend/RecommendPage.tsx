/** Invites colleagues to the app. */
import type { ReactNode } from "react";
import { razo } from "../../core/razo";
import { SettingsSubPage } from "../../navigation/frame/SettingsSubPage";
import { Recommend } from "./Recommend";

class RecommendPage extends SettingsSubPage {
  protected override classNames = "";

  constructor() {
    super("recommend", "recommend.title");
  }

  protected renderSettings(): ReactNode {
    return <Recommend />;
  }
}

export const recommendPage = new RecommendPage();

// The page is made once, as the module loads, and that same object is handed to razo; importing
// this module is what registers it.
razo.setModule("yq.ui.recommend", recommendPage);
