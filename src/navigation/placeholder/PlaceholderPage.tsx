/** Stands where a page has no content of its own yet: the page's title, and an empty state below it. */
import type { ReactNode } from "react";
import { i18n } from "../../core/i18n/i18n";
import type { NavigationData } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import { tokens } from "../../ui-kit/theme/tokens";
import { FramedPage } from "../frame/FramedPage";
import { MenuItem } from "../menu/MenuItem";

const { space, font, color, media } = tokens;

export class PlaceholderPage extends FramedPage {
  menuItemID?: string;

  override show(data: NavigationData = {}): unknown {
    this.menuItemID = data.menuItemID as string | undefined;
    this.setTitle(this.#findTitle());
    return super.show(data);
  }

  protected override opensAsOverlay(): boolean {
    return false;
  }

  /** What the menu calls the page, else the name of its kind. */
  #findTitle(): string {
    const node = this.menuItemID && authMgr.getMenuItem(this.menuItemID);
    const title = node && MenuItem.fromResponseItem(node).title;
    return title || i18n.get(`placeholder.${this.id}`, [], i18n.get("app.title"));
  }

  protected render(): ReactNode {
    return (
      <div
        css={{
          boxSizing: "border-box",
          maxWidth: 880,
          margin: "0 auto",
          padding: `${space[5]} ${space[4]}`,
          [media.desktop]: { padding: `${space[7]} ${space[5]}` },
        }}
      >
        <p css={{ font: font.body, color: color.textSecondary, margin: 0 }}>
          {i18n.get("placeholder.empty")}
        </p>
      </div>
    );
  }
}
