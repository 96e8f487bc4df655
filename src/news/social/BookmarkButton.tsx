/** Keeps a post among the reader's bookmarks. */
import { type ReactNode, useState } from "react";
import { HypermediaLinkStore } from "../../core/api/HypermediaLinkStore";
import { PostsClient } from "../../core/api/PostsClient";
import { i18n } from "../../core/i18n/i18n";
import { cacheMgr } from "../../core/state/cacheMgr";
import { updatePost } from "../../core/state/postSlice";
import { store } from "../../core/state/store";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import type { PostModel } from "../models/PostModel";
import { SocialButton } from "./SocialButton";

export interface BookmarkButtonProps {
  post: PostModel;
  showLabel?: boolean;
}

export function BookmarkButton({ post, showLabel }: BookmarkButtonProps): ReactNode {
  const [loading, setLoading] = useState(false);
  // The failure is caught before the last step, so `loading` ends after a failed request too and
  // the button can be used again.
  const onClick = async () => {
    setLoading(true);
    await toggleBookmark(post).catch(defaultOnError);
    setLoading(false);
  };
  // While the request runs the star shows the opposite of the stored state: true and loading gives
  // false, false and loading gives true. Afterwards it shows what the post says, which after a
  // failed request is the old state.
  const checked = post.isBookmarked !== loading;
  return (
    <SocialButton
      className="action-bookmark"
      icon={checked ? "starFilled" : "star"}
      label={i18n.get("post.bookmark.action")}
      switch
      {...{ onClick, loading, checked, showLabel }}
    />
  );
}

async function toggleBookmark({ data, id, isBookmarked }: PostModel): Promise<void> {
  // The post's links decide what is possible. Without the fitting link nothing is sent, and the
  // star falls back to its former state.
  const link = HypermediaLinkStore.getAction(data, isBookmarked ? "delete_bookmark" : "create_bookmark");
  if (!link) return;
  await link.performPromise();
  // Its links say whether it is a bookmark now.
  store.dispatch(updatePost(await new PostsClient().getPost(id)));
  // This comes last, so that the store already holds the new post when the change is announced.
  cacheMgr.dispatchPostsChanged(id);
}
