/** Stands where a page has no content of its own yet: the page's title, and an empty state below it. */
import type { ReactNode } from "react";
import { i18n } from "../../core/i18n/i18n";
import type { NavigationData } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import { EmptyState } from "../../ui-kit/layout/EmptyState";
import { FramedPage } from "../frame/FramedPage";
import { MenuItem } from "../menu/MenuItem";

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
    return <EmptyState icon="page" text={i18n.get("placeholder.empty")} />;
  }
}
