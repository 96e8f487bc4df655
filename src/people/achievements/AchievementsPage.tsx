/** How somebody stands in the points game about communication. */
import type { ReactNode } from "react";
import { razo } from "../../core/razo";
import { FramedPage } from "../../navigation/frame/FramedPage";
import { Achievements } from "./Achievements";

/**
 * The frame and the title come from FramedPage; this class adds the column layout and the content.
 */
class AchievementsPage extends FramedPage {
  protected override contentClassNames = "page-column";

  constructor() {
    super("achievements", "achievements.title");
  }

  protected render(): ReactNode {
    return <Achievements />;
  }
}

/**
 * Created once when the module loads; importers and the razo registry share this instance.
 */
export const achievementsPage = new AchievementsPage();

razo.setModule("quillmere.ui.achievements", achievementsPage);
