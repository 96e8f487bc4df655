/** Likes a post, or takes the like back. The press counts at once; if it fails, the reader is told. */
import { useTranslate } from "../../../core/adapters/i18n";
import { type ReactNode, useState } from "react";
import { likePost } from "../../../core/posts/postWrites";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import type { PostModel } from "../models/PostModel";
import { SocialButton } from "./SocialButton";

export interface LikeButtonProps {
  post: PostModel;
  showLabel?: boolean;
}

export function LikeButton({ post, showLabel }: LikeButtonProps): ReactNode {
  const t = useTranslate();
  const [loading, setLoading] = useState(false);
  const onClick = async () => {
    setLoading(true);
    await likePost(post.data, !post.likedByMe).catch(defaultOnError);
    setLoading(false);
  };
  return (
    <SocialButton
      className="action-like"
      icon={post.likedByMe ? "happinessFilled" : "happiness"}
      label={t("post.like.action")}
      switch
      checked={post.likedByMe}
      {...{ onClick, loading, showLabel }}
    />
  );
}
