/** What the reader wants to find again. */
import type { ReactNode } from "react";
import { reloadBookmarks } from "../../core/posts/bookmarkQueries";
import { razo } from "../../core/razo";
import { FramedPage } from "../../navigation/frame/FramedPage";
import { closeButtons, navigationButtons } from "../../navigation/frame/headerButtons";
import type { HeaderOptions } from "../../ui-kit/header/HeaderOptions";
import { BookmarkList } from "./BookmarkList";

/**
 * Frames the list of bookmarks as a page of its own, with one instance that is created on load and
 * registered as a module. The page holds no bookmarks itself: the list reads them from the query,
 * and both ways to refresh reload that query.
 */
class BookmarksPage extends FramedPage {
  override overlayOpenMode = "slide-bottom";
  protected override contentClassNames = "page-column";

  constructor() {
    super("bookmarks", "bookmarks.title");
  }

  protected override get headerOptions(): HeaderOptions {
    // Read anew at each access, so the buttons follow whether the page is an overlay at that
    // moment.
    return { buttons: this.isOverlay ? closeButtons(this, true) : navigationButtons(false) };
  }

  protected render(): ReactNode {
    return <BookmarkList />;
  }

  refresh(): Promise<void> {
    return reloadBookmarks();
  }

  refreshOnPull(): Promise<void> {
    return reloadBookmarks();
  }
}

export const bookmarksPage = new BookmarksPage();

razo.setModule("quillmere.ui.bookmarks", bookmarksPage);
