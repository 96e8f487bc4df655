/** For the kit's page: markup as the editor stores it, and as readers see it. */
import type { ReactNode } from "react";
import { sanitize } from "../../ui-kit/html/sanitize";
import { RichTextContent } from "./RichTextContent";

export function StoredContent({ html }: { html: string }): ReactNode {
  return (
    <div style={{ maxWidth: 640 }}>
      <RichTextContent content={sanitize(html, "basic", { allowIFrame: true })} />
    </div>
  );
}
