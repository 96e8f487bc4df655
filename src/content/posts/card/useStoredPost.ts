/** The current record of a post: what somebody likes, translates or writes elsewhere shows here, too. */
import { useMemo } from "react";
import type { Channel, Post } from "../../../core/api/records";
import { selectInstallation } from "../../../core/installations/installationSlice";
import { selectPost } from "../../../core/posts/postSlice";
import { useStore } from "../../../core/state/store";

export function useStoredPost(given: Post): Post {
  const post = useStore((state) => selectPost(state, given.id) ?? given);
  const channel = useStore(
    (state) => post.channel ?? (selectInstallation(state, post.channelID) as Channel | undefined),
  );
  return useMemo(() => (post.channel || !channel ? post : { ...post, channel }), [post, channel]);
}
