/** Leads to where a comment on the post is written. */
import { useTranslate } from "../../../core/adapters/i18n";
import { type MouseEvent, type ReactNode, useContext } from "react";
import { App } from "../../../core/config/App";
import { navigationMgr } from "../../../core/page/navigationMgr";
import { appendPathSegment } from "../../../navigation/urls/UrlPathUtil";
import type { PostModel } from "../models/PostModel";
import { PageContext } from "../../../navigation/page-host/PageContext";
import { PostReferrerMgr } from "../../../navigation/referrer/PostReferrerMgr";
import { SocialButton } from "./SocialButton";

export interface CommentButtonProps {
  post: PostModel;
  isDetail: boolean;
  showLabel?: boolean;
}

export function CommentButton({ post, isDetail, showLabel }: CommentButtonProps): ReactNode {
  const t = useTranslate();
  const page = useContext(PageContext);
  // On a phone, the post's own page only gets a history entry, and nothing happens if its context
  // offers no `pushHistoryEntry`. In the other cases the reader is taken to the path.
  const onClick = (event: MouseEvent) => {
    // Comes before `getLink`, because the next line reads `postReferrer` for the link's
    // `utm_medium`.
    PostReferrerMgr.derivePostReferrerFromEvent(event);
    const link = post.getLink({ utm_medium: PostReferrerMgr.postReferrer });
    // The link is given a parameter, so the segment goes in through a helper for paths. Added to
    // the end of the string, it would fall behind a query.
    const path = appendPathSegment(link, "comments/create");
    // The field is on the same page, and has the focus already.
    if (isDetail && App.isMobile) page.pushHistoryEntry?.(path);
    else navigationMgr()?.goTo(path);
  };
  const label = t("post.comments.action");
  return <SocialButton className="action-comment" icon="commentBubble" {...{ label, onClick, showLabel }} />;
}
