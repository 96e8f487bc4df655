/** Leaves the page of a post that has been deleted in the editor. */
import { useEffect } from "react";
import type { Id } from "../../../core/api/records";
import { navigationMgr } from "../../../core/page/navigationMgr";
import { getHomeLink } from "../../../core/session/homeLink";
import { selectPost } from "../../../core/posts/postSlice";
import { useStore } from "../../../core/state/store";

export function useLeaveDeletedPost(id: Id): void {
  const isDeleted = useStore((state) => selectPost(state, id)?.deleted === true);
  useEffect(() => {
    const navigation = navigationMgr();
    if (!isDeleted || !navigation) return undefined;
    const overlay = navigation.getAllOverlays().find((page) => page.post?.id === id);
    if (!overlay) {
      navigation.goTo(getHomeLink());
      return undefined;
    }
    // Nothing happens while the editor above is still closing.
    const close = () => navigation.hideOverlay(overlay, { skipTransition: true });
    close();
    navigation.on("onOverlayClosed", close);
    return () => void navigation.off("onOverlayClosed", close);
  }, [isDeleted, id]);
}
