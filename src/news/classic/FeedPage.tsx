/** A news page on phones that keep the older navigation. */
import type { ReactNode, RefObject } from "react";
import type { NavigationData } from "../../core/page/Page";
import { razo } from "../../core/razo";
import { opensOverFolder } from "../../navigation/menu/opensOverFolder";
import type { RouteContextValue } from "../../navigation/page-host/RouteContext";
import type { FeedType } from "../../core/api/records";
import { NewsPageRoute } from "../pages/news-page/NewsPageRoute";
import { PostListPage } from "./PostListPage";

/**
 * Translates the data of a classic navigation into the route of a news page, and renders that
 * page's screen in its classic form. The class itself is registered as the module, not an
 * instance. Scripts reach the rendered screen through a ref that the page hands down to it.
 */
export class FeedPage extends PostListPage {
  menuItemID?: string;
  readonly #switch: RefObject<((type: FeedType) => void) | null> = { current: null };

  constructor() {
    super("feed");
  }

  override show(data: NavigationData = {}): unknown {
    // Set before the base class shows anything, so that the id already belongs to the new data by
    // then.
    this.menuItemID = this.subjectOf(data);
    return super.show(data);
  }

  protected routeOf({ menuItemID: id }: NavigationData): RouteContextValue | undefined {
    // An id that is empty or not a string gives no route.
    return typeof id === "string" && id ? { path: `/content/news/${id}`, params: { id } } : undefined;
  }

  protected override opensAsOverlay(data: NavigationData): boolean {
    return data.forceOverlay === true || opensOverFolder(this.subjectOf(data));
  }

  protected renderScreen(): ReactNode {
    return <NewsPageRoute isClassic switchRef={this.#switch} />;
  }

  /** For scripts of tenants. */
  switchType(type: FeedType): void {
    // Does nothing while the ref is empty, as it is before the screen has been rendered.
    this.#switch.current?.(type);
  }
}

razo.setModule("quillmere.ui.feed", FeedPage);
