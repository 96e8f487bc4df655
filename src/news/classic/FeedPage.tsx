/** A news page on phones that keep the older navigation. */
import type { ReactNode, RefObject } from "react";
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { NavigationData } from "../../core/page/Page";
import { razo } from "../../core/razo";
import { authMgr } from "../../core/session/authMgr";
import { isInFolder } from "../../navigation/menu/isInFolder";
import type { RouteContextValue } from "../../navigation/page-host/RouteContext";
import type { FeedType } from "../../core/api/records";
import { NewsPageRoute } from "../pages/news-page/NewsPageRoute";
import { PostListPage } from "./PostListPage";

export class FeedPage extends PostListPage {
  menuItemID?: string;
  readonly #switch: RefObject<((type: FeedType) => void) | null> = { current: null };

  constructor() {
    super("feed");
  }

  override show(data: NavigationData = {}): unknown {
    this.menuItemID = this.subjectOf(data);
    return super.show(data);
  }

  protected routeOf({ menuItemID: id }: NavigationData): RouteContextValue | undefined {
    return typeof id === "string" && id ? { path: `/content/news/${id}`, params: { id } } : undefined;
  }

  /** What stands in a folder, or not in the menu at all, lies over the page that led to it. */
  protected override opensAsOverlay(data: NavigationData): boolean {
    if (data.forceOverlay === true) return true;
    if (!App.isMobile) return false;
    const item = authMgr.getMenuItem(this.subjectOf(data) ?? "");
    return !item || isInFolder(item) || Boolean(navigationMgr()?.hasSearchOverlay());
  }

  protected renderScreen(): ReactNode {
    return <NewsPageRoute isClassic switchRef={this.#switch} />;
  }

  /** For scripts of tenants. */
  switchType(type: FeedType): void {
    this.#switch.current?.(type);
  }
}

razo.setModule("quillmere.ui.feed", FeedPage);
