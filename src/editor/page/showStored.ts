/** Shows what has been stored on the page below the editor, and wherever else it stands. */
import type { Installation, Post } from "../../core/api/records";
import { cacheInstallation } from "../../core/installations/installationSlice";
import { navigationMgr } from "../../core/page/navigationMgr";
import { replacePost } from "../../core/posts/postWrites";
import { store } from "../../core/state/store";

const showingPages = ["news", "post", "staticPage", "feed", "feed-post-page", "archive", "page"];

export function showStored(record?: Post | Installation): void {
  if (record?.entityType === "post") replacePost(record);
  else if (record) store.dispatch(cacheInstallation(record));
  const page = navigationMgr()?.isPageShown(showingPages);
  if (page) page.refresh?.();
}
