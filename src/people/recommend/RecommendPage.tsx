/** Invites colleagues to the app. */
import type { ReactNode } from "react";
import { razo } from "../../core/razo";
import { FramedPage } from "../../navigation/frame/FramedPage";
import { Recommend } from "./Recommend";

class RecommendPage extends FramedPage {
  protected override contentClassNames = "page-column";

  constructor() {
    super("recommend", "recommend.title");
  }

  protected render(): ReactNode {
    return <Recommend />;
  }
}

export const recommendPage = new RecommendPage();

razo.setModule("yq.ui.recommend", recommendPage);
