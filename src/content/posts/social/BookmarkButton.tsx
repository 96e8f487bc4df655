/** Keeps a post among the reader's bookmarks. */
import { useTranslate } from "../../../core/adapters/i18n";
import { type ReactNode, useState } from "react";
import { bookmarkPost } from "../../../core/posts/postWrites";
import { defaultOnError } from "../../../ui-kit/errors/defaultOnError";
import type { PostModel } from "../models/PostModel";
import { SocialButton } from "./SocialButton";

export interface BookmarkButtonProps {
  post: PostModel;
  showLabel?: boolean;
}

export function BookmarkButton({ post, showLabel }: BookmarkButtonProps): ReactNode {
  const t = useTranslate();
  const [loading, setLoading] = useState(false);
  const onClick = async () => {
    setLoading(true);
    // The failure is caught before the next line, so loading ends in both cases. Otherwise the
    // button would take no further press.
    await bookmarkPost(post.data, !post.isBookmarked).catch(defaultOnError);
    setLoading(false);
  };
  // While loading, the inequality flips the stored state: false !== true gives a filled star.
  // Afterwards the stored state shows again, so a failed press falls back by itself. This relies
  // on `post.isBookmarked` staying unchanged during the request.
  const checked = post.isBookmarked !== loading;
  return (
    <SocialButton
      className="action-bookmark"
      icon={checked ? "starFilled" : "star"}
      label={t("post.bookmark.action")}
      switch
      {...{ onClick, loading, checked, showLabel }}
    />
  );
}
