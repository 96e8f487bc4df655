/** The news page of a menu item: the newest posts of all its channels, or each channel with its newest ones. */
import { type ReactNode, type Ref, use, useImperativeHandle, useState } from "react";
import { App } from "../../../core/config/App";
import { isNewsPage } from "../../../core/menu/isNewsPage";
import { navigationMgr } from "../../../core/page/navigationMgr";
import { authMgr } from "../../../core/session/authMgr";
import { encodeHTML } from "../../../ui-kit/html/sanitize";
import { pageClassNames } from "../../../navigation/frame/pageBackground";
import type { MenuItem } from "../../../navigation/menu/MenuItem";
import type { FeedType } from "../../../core/api/records";
import { FeedTypeContext } from "../../feed-type/FeedTypeContext";
import { FeedTypeSwitchBar } from "../../feed-type/FeedTypeSwitchBar";
import { useCreatePostActions } from "../../header-actions/useCreatePostActions";
import { ContentPageHeader } from "../../../navigation/page-host/ContentPageHeader";
import { NotFoundRoute } from "../../../navigation/page-host/NotFoundRoute";
import { PageContext } from "../../../navigation/page-host/PageContext";
import { useRouteParams } from "../../../navigation/page-host/RouteContext";
import { RouteLoader } from "../../../navigation/page-host/RouteLoader";
import { NewsSkeleton } from "./NewsSkeleton";
import { useMenuItemModel } from "../../../navigation/page-host/useMenuItemModel";
import { usePageDescription } from "../../../navigation/page-host/usePageDescription";
import { NewsPageDashboardFeed } from "./NewsPageDashboardFeed";
import { NewsPageRecentFeed } from "./NewsPageRecentFeed";
import { initialFeedType } from "./prefetchFeed";

/**
 * Opens the news page of the menu item in the route and shows one of two feeds, each of which runs
 * its own query. useMenuItemModel delivers the item, and useFeedType picks the feed and stores the
 * reader's choice. A new choice can come through the bar in the header, through FeedTypeContext or
 * through switchRef, and all of them end in the same function.
 */
export interface NewsPageRouteProps {
  /** On phones with the older navigation, whose home page carries the company's name. */
  isClassic?: boolean;
  /** Takes what shows another feed. A feed that the page does not offer changes nothing. */
  switchRef?: Ref<(type: FeedType) => void>;
}

export function NewsPageRoute({ isClassic = false, switchRef }: NewsPageRouteProps): ReactNode {
  const { id = "" } = useRouteParams();
  const { isMainPage } = use(PageContext);
  const { result, isLoading, refresh } = useMenuItemModel(id);
  // The id may belong to a menu item of another kind, which is treated like one that was not
  // found.
  const menuItem = isNewsPage(result?.raw) ? result : undefined;
  const [feedType, chooseFeedType] = useFeedType(menuItem);
  // The offer is checked here because chooseFeedType does not do so and would store the type as
  // the reader's preference. Before the item is there, a call does nothing.
  useImperativeHandle(switchRef, () => (type) => {
    if (menuItem?.feedTypes.includes(type)) chooseFeedType(type);
  });
  const { left, right } = useCreatePostActions({ id: menuItem?.id, type: "newspage" });
  usePageDescription({
    classes: [
      "new-feed feed",
      menuItem && `feed-${menuItem.id}`,
      ...pageClassNames(undefined, menuItem?.raw),
    ],
    attributes: { "data-menu-id": menuItem?.id, "data-space-id": menuItem?.spaceId },
    fields: { id: "feed", menuItemID: id, menuItemData: menuItem?.raw },
  });

  if (!isLoading && !menuItem) return <NotFoundRoute pluginId="news" refresh={refresh} />;
  const { title = "" } = menuItem ?? {};
  // getPageTitles is given the title in encoded form. Without a navigation manager the header
  // falls back to the plain title.
  const titles = navigationMgr()?.getPageTitles(null, null, encodeHTML(title), isClassic && isMainPage);
  // With a single feed there is nothing to switch. On mobile NewsFeedView puts the switch above
  // the feed, elsewhere it stands in the header, so there is one at a time.
  const hasSwitch = menuItem?.feedTypes.length === 2;
  const headerEnd = (
    <>
      {!App.isMobile && hasSwitch && feedType && (
        <FeedTypeSwitchBar currentType={feedType} onSwitch={chooseFeedType} />
      )}
      {right}
    </>
  );
  // This stays undefined until the item is there, and that is what keeps the skeleton up.
  const feed = menuItem && { menuItem, refresh, showFeedTypeSwitch: hasSwitch };
  return (
    <FeedTypeContext value={{ feedType, setFeedType: chooseFeedType }}>
      <ContentPageHeader
        title={titles?.title ?? title}
        heading={titles?.headerTitle}
        left={left}
        right={headerEnd}
      />
      {!feed && (
        <RouteLoader pluginId="news">
          <NewsSkeleton />
        </RouteLoader>
      )}
      {feed && feedType === "dashboard" && <NewsPageDashboardFeed {...feed} />}
      {feed && feedType === "posts" && <NewsPageRecentFeed {...feed} />}
    </FeedTypeContext>
  );
}

/** Each news page remembers the reader's choice; it is read when the page opens, and when the chosen feed is gone. */
function useFeedType(menuItem?: MenuItem): [FeedType | undefined, (type: FeedType) => void] {
  const [feedType, setFeedType] = useState<FeedType>();
  const offered = menuItem?.feedTypes ?? [];
  // An empty offer does not count as gone. initialFeedType answers "dashboard" for it, which such
  // an offer would not include, so the update below would repeat without end.
  const isGone = feedType && offered.length > 0 && !offered.includes(feedType);
  // Setting state during the render makes React start over before it draws the children, so no
  // feed of a withdrawn type appears in between. If "posts" was chosen and the offer shrinks to
  // "dashboard" alone, isGone is true and the type becomes "dashboard". The condition has to be
  // false after that, or the rendering would not end.
  if (menuItem && (!feedType || isGone)) setFeedType(initialFeedType(menuItem.raw));
  const choose = (type: FeedType) => {
    // The choice is stored even if this feed is already on show, since it may be there only as the
    // default. The check for an unchanged type therefore has to come second.
    if (menuItem) authMgr.setFeedTypePreference(menuItem.id, type);
    if (type === feedType) return;
    setFeedType(type);
    // The other feed begins at its top, not at the height the reader had reached in the last one.
    if (App.isWeb) window.scrollTo(0, 0);
  };
  return [feedType, choose];
}
