/** Likes a post, or takes the like back. The press counts at once; if it fails, the reader is told. */
import { type ReactNode, useState } from "react";
import { HypermediaLinkStore } from "../../core/api/HypermediaLinkStore";
import { PostsClient } from "../../core/api/PostsClient";
import type { Likes } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { updatePostLikes } from "../../core/state/postSlice";
import { store } from "../../core/state/store";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import type { PostModel } from "../models/PostModel";
import { SocialButton } from "./SocialButton";

export interface LikeButtonProps {
  post: PostModel;
  showLabel?: boolean;
}

export function LikeButton({ post, showLabel }: LikeButtonProps): ReactNode {
  const [loading, setLoading] = useState(false);
  // No catch is needed for a failed request: `toggleLike` deals with it itself, so `loading` is
  // reset either way.
  const onClick = async () => {
    setLoading(true);
    await toggleLike(post);
    setLoading(false);
  };
  // Unlike the star of `BookmarkButton`, the icon and `checked` follow the post alone. The early
  // change comes from the first dispatch in `toggleLike`.
  return (
    <SocialButton
      className="action-like"
      icon={post.likedByMe ? "happinessFilled" : "happiness"}
      label={i18n.get("post.like.action")}
      switch
      checked={post.likedByMe}
      {...{ onClick, loading, showLabel }}
    />
  );
}

/**
 * The values are taken from the post at the moment of the press, so the old state is still at hand
 * if the request fails.
 */
async function toggleLike({ data, id, likedByMe, likeCount }: PostModel): Promise<void> {
  const show = (likes: Likes) => store.dispatch(updatePostLikes(id, likes));
  const isLiked = !likedByMe;
  // The expected result is shown before the request is sent. A count of 4 becomes 5 with a like
  // and 3 when it is taken back; a count of 0 stays 0 and never turns negative.
  show({ isLiked, total: Math.max(0, likeCount + (isLiked ? 1 : -1)) });
  try {
    const link = HypermediaLinkStore.getAction(data, isLiked ? "like" : "unlike");
    // The post's own link is preferred. Only when there is none does the client send the wanted
    // state with the post's id.
    const likes = await (link?.performPromise<Likes>() ?? new PostsClient().setPostLiked(id, isLiked));
    // The answer replaces the estimate, since others may have liked the post meanwhile: 5 was
    // expected, but the answer may say 7. A missing total counts as 0.
    show({ isLiked: likes.isLiked === true, total: likes.total || 0 });
  } catch (error) {
    // Puts back the state and the count from before the press, then reports the error.
    show({ isLiked: likedByMe, total: likeCount });
    defaultOnError(error);
  }
}
