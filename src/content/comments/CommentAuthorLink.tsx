/** The name of who wrote a comment, which leads to the profile. Accounts that are gone have none. */
import { type MouseEvent, type ReactNode, use } from "react";
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import { CommentContext } from "./CommentContext";
import type { CommentModel } from "./CommentModel";
import { opensNewTab } from "../../ui-kit/links/opensNewTab";

export interface CommentAuthorLinkProps {
  comment: Pick<CommentModel, "author" | "authorId" | "authorName">;
  classes?: string;
  /** Leads to the profile even where the list does not. */
  forceLink?: boolean;
  /** The name stands beside it: neither screen readers nor the keyboard need this one. */
  isDecoration?: boolean;
  /** Default: the name. */
  children?: ReactNode;
}

export function CommentAuthorLink(props: CommentAuthorLinkProps): ReactNode {
  const { comment, classes = "", forceLink, isDecoration, children = comment.authorName } = props;
  const { linkProfiles } = use(CommentContext);
  const attributes = {
    className: `internal-link author-link ${classes}`,
    "data-author-id": comment.authorId,
    ...(isDecoration && { tabIndex: -1, "aria-hidden": true }),
  };
  const hasProfile = comment.author && !App.getWhitelabelOption("disableProfile");
  if (!hasProfile || (!linkProfiles && !forceLink)) return <span {...attributes}>{children}</span>;
  const href = `/profile/${comment.authorId}`;
  const open = (event: MouseEvent) => {
    if (opensNewTab(event)) return;
    event.preventDefault();
    event.stopPropagation();
    navigationMgr()?.goTo(href);
  };
  return (
    <a {...attributes} href={href} onClick={open}>
      {children}
    </a>
  );
}
