/** The header of a content screen: above the page on phones, in the app's header bar on large screens. */
import { type ReactNode, use, useLayoutEffect } from "react";
import { createPortal } from "react-dom";
import { App } from "../../core/config/App";
import { KitHeader } from "../../ui-kit/header/KitHeader";
import { PageContext } from "./PageContext";

export interface ContentPageHeaderProps {
  /** Also names the page in the window's title. */
  title: string;
  /** Stands in the header in its place. */
  heading?: ReactNode;
  left?: ReactNode;
  right?: ReactNode;
}

export function ContentPageHeader({
  title,
  heading = title,
  left,
  right,
}: ContentPageHeaderProps): ReactNode {
  const page = use(PageContext);
  useLayoutEffect(() => page.setTitle(title), [page, title]);
  const bar = <KitHeader title={heading} left={left} right={right} asOverlay={page.isOverlay} />;
  return App.isMobile || !page.header ? bar : createPortal(bar, page.header);
}
