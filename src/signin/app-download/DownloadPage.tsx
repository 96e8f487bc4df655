/** Tells people in a browser how to get the company's native app. */
import type { ReactNode } from "react";
import { App } from "../../core/config/App";
import type { NavigationData } from "../../core/page/Page";
import { razo } from "../../core/razo";
import type { NativePlatform } from "../../core/session/AppDistribution";
import { closeButtons } from "../../navigation/frame/headerButtons";
import { FramedPage } from "../../navigation/frame/FramedPage";
import type { HeaderOptions } from "../../ui-kit/header/HeaderOptions";
import { AppDownloads } from "./AppDownloads";

class DownloadPage extends FramedPage {
  protected override contentClassNames = "page-column";

  constructor() {
    super("download", "download.title");
  }

  /**
   * Both conditions are needed: a desktop browser ignores `forceOverlay`, and a value other than
   * `true` itself does not count.
   */
  protected override opensAsOverlay({ forceOverlay }: NavigationData): boolean {
    return App.isMobile && forceOverlay === true;
  }

  /**
   * `null` and an empty list of buttons are different answers: a phone gets the first for the
   * ordinary page, a desktop the second.
   */
  protected override get headerOptions(): HeaderOptions | null {
    if (this.isOverlay) return { buttons: closeButtons(this) };
    return App.isMobile ? null : { buttons: [] };
  }

  /** An open page stays as it is. */
  override show(data: NavigationData = {}): unknown {
    // Handing the current data back in makes a second call harmless to the platforms already on
    // show.
    return super.show(this.widget ? this.data : data);
  }

  protected render(): ReactNode {
    return <AppDownloads platforms={this.#platforms} />;
  }

  /**
   * A platform named in the navigation data wins. Otherwise a desktop shows both, and a mobile
   * device its own, where whatever is not Android counts as iOS.
   */
  get #platforms(): NativePlatform[] {
    const { platform } = this.data;
    if (platform === "ios" || platform === "android") return [platform];
    if (!App.isMobile) return ["ios", "android"];
    return [App.isAndroid ? "android" : "ios"];
  }
}

export const downloadPage = new DownloadPage();

razo.setModule("quillmere.ui.download", downloadPage);
