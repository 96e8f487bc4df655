/** Holds the text of a static content widget, which editors write in place. */
import type { ReactNode } from "react";
import "./static-content.css";

export const contentWrapperClass = "ui-commons__static_content__content_wrapper";

export function StaticContentWidget({ isEditor }: { isEditor?: boolean }): ReactNode {
  return (
    <div
      className={contentWrapperClass}
      contentEditable={isEditor || undefined}
      suppressContentEditableWarning
    />
  );
}
