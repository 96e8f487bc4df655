/** A page that the list of settings leads to. Phones show it above the list, large screens with the way back. */
import type { ReactNode } from "react";
import { FramedPage } from "./FramedPage";
import { BackToSettings } from "./WayBack";

export abstract class SettingsSubPage extends FramedPage {
  protected override classNames = "settings user-settings";
  protected override contentClassNames = "page-column";

  protected abstract renderSettings(): ReactNode;

  protected render(): ReactNode {
    return (
      <>
        {!this.isOverlay && <BackToSettings />}
        {this.renderSettings()}
      </>
    );
  }
}
