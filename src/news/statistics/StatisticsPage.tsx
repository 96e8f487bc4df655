/** How many people a post has reached, for its editors: a dialog, on phones a page of its own. */
import type { ReactNode } from "react";
import { i18n } from "../../core/i18n/i18n";
import type { NavigationData } from "../../core/page/Page";
import { razo } from "../../core/razo";
import { FramedPage } from "../../navigation/frame/FramedPage";
import type { DialogOptions } from "../../ui-kit/dialog/DialogOptions";
import { Statistics } from "./Statistics";

class StatisticsPage extends FramedPage {
  constructor() {
    // The title is the same for each post, so its text key can go to the constructor, unlike the
    // title of the user list, which depends on the type.
    super("statistics", "statistics.title");
  }

  /**
   * The post alone tells one statistics page from another.
   */
  protected override subjectOf({ postID }: NavigationData): unknown {
    return postID;
  }

  protected override get dialogOptions(): DialogOptions {
    return {
      cssClass: "statistics wide",
      okButtonText: i18n.get("statistics.close"),
      okButtonClass: "light",
    };
  }

  protected render(): ReactNode {
    // The id is read from the data at render time, which lets the single instance below serve one
    // post after another.
    return <Statistics postId={String(this.data["postID"])} />;
  }
}

export const statisticsPage = new StatisticsPage();

razo.setModule("yq.ui.statistics", statisticsPage);
