/** Leaves the page of a post that has been deleted in the editor. */
import { useEffect, useState } from "react";
import type { Id } from "../../../core/api/records";
import { navigationMgr } from "../../../core/page/navigationMgr";
import { authMgr } from "../../../core/session/authMgr";
import { getHomeLink } from "../../../core/session/homeLink";
import { selectPost } from "../../../core/posts/postSlice";
import { useStore } from "../../../core/state/store";

const lists = ["feed", "archive", "bookmarks"];

/** `leavesUnpublished`: also when a post that was out has been taken back, unless the reader is one of its editors. */
export function useLeavePost(id: Id, leavesUnpublished: boolean): void {
  const post = useStore((state) => selectPost(state, id));
  const isPublished = Boolean(post?.published);
  const [wasPublished, setWasPublished] = useState(isPublished);
  if (isPublished && !wasPublished) setWasPublished(true);
  const mayRead = isPublished || authMgr.hasRight("MODIFY", post?.rights ?? []);
  const isTakenBack = leavesUnpublished && wasPublished && post !== undefined && !mayRead;
  const isOver = post?.deleted === true || isTakenBack;
  useEffect(() => {
    const navigation = navigationMgr();
    if (!isOver || !navigation) return undefined;
    const overlay = navigation.getAllOverlays().find((page) => page.post?.id === id);
    if (!overlay) {
      navigation.goTo(getHomeLink());
      return undefined;
    }
    // Nothing happens while the editor above is still closing.
    const close = () => navigation.hideOverlay(overlay, { skipTransition: true });
    close();
    // Deleted posts vanish from them by themselves.
    if (isTakenBack) for (const list of lists) navigation.refreshTopMostPage(list);
    navigation.on("onOverlayClosed", close);
    return () => void navigation.off("onOverlayClosed", close);
  }, [isOver, isTakenBack, id]);
}
