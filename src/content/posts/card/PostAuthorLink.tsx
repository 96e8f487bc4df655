/** Leads to the author: to the profile, or to the site from which the post came. */
import type { ReactNode } from "react";
import { parseInternalLink } from "../../../ui-kit/links/openLink";
import type { PostModel } from "../models/PostModel";
import { handleContentLinkClick } from "../../../navigation/links/handleContentLinkClick";

export interface PostAuthorLinkProps {
  post: PostModel;
  classes?: string;
  title?: string;
  /** The name stands beside it: neither screen readers nor the keyboard need this one. */
  isDecoration?: boolean;
  children?: ReactNode;
}

export function PostAuthorLink(props: PostAuthorLinkProps): ReactNode {
  const { post, classes = "", title, isDecoration, children } = props;
  const { authorLink } = post;
  const className = `news-feed-post-author-link ${classes}`;
  const hiding = isDecoration && { tabIndex: -1, "aria-hidden": true };
  if (!authorLink) {
    return (
      <span className={className} title={title} {...hiding}>
        {children}
      </span>
    );
  }
  const kind = parseInternalLink(null, authorLink) ? "internal-link" : "external-link";
  return (
    <a
      className={`${className} clickable ${kind}`}
      href={authorLink}
      title={title}
      onClick={handleContentLinkClick}
      {...hiding}
    >
      {children}
    </a>
  );
}
