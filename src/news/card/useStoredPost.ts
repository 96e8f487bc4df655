/** The current record of a post: what somebody likes, translates or writes elsewhere shows here, too. */
import { useMemo } from "react";
import type { Channel, Post } from "../../core/api/records";
import { cacheMgr } from "../../core/state/cacheMgr";
import { selectInstallation } from "../../core/state/installationSlice";
import { selectPost } from "../../core/state/postSlice";
import { useStore } from "../../core/state/store";

export function useStoredPost(given: Post): Post {
  const post = useStore((state) => selectPost(state, given.id) ?? given);
  const channel = useStore(
    (state) => post.channel ?? (selectInstallation(state, post.channelID) as Channel | undefined),
  );
  return useMemo(() => {
    const known = channel ?? cacheMgr.getChannel(post.channelID);
    return post.channel || !known ? post : { ...post, channel: known };
  }, [post, channel]);
}
