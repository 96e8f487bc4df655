/** Leads to where a comment on the post is written. */
import { type MouseEvent, type ReactNode, useContext } from "react";
import { App } from "../../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { i18n } from "../../../core/i18n/i18n";
import { navigationMgr } from "../../../core/page/navigationMgr";
import type { Page } from "../../../core/page/Page";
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
  const page = useContext(PageContext);
  const onClick = (event: MouseEvent) => {
    const isOnPhonePage = isDetail && App.isMobile;
    if (isOnPhonePage && !FlagMgr.has(FeatureFlag.PAGES_REWORK)) {
      writeOnClassicPage(post);
      return;
    }
    PostReferrerMgr.derivePostReferrerFromEvent(event);
    const link = post.getLink({ utm_medium: PostReferrerMgr.postReferrer });
    const path = appendPathSegment(link, "comments/create");
    if (isOnPhonePage && page.pushHistoryEntry) page.pushHistoryEntry(path);
    else navigationMgr()?.goTo(path);
  };
  const label = i18n.get("post.comments.action");
  return <SocialButton className="action-comment" icon="commentBubble" {...{ label, onClick, showLabel }} />;
}

/** What the classic post page offers for it. */
interface ClassicPostPage extends Page {
  commentsRenderer?: {
    getComposeTextarea(): HTMLElement | null | undefined;
    showComposeForm(focus: boolean): unknown;
  };
  scrollToCommentSection?(what: "textarea", element: HTMLElement): unknown;
}

function writeOnClassicPage(post: PostModel): void {
  const page = navigationMgr()?.getPage() as ClassicPostPage | null | undefined;
  const field = page?.id === "feed-post-page" && page.commentsRenderer?.getComposeTextarea();
  if (!page || !field) return;
  if (post.commentCount === 0) page.commentsRenderer?.showComposeForm(true);
  else {
    page.scrollToCommentSection?.("textarea", field);
    field.focus();
  }
}
