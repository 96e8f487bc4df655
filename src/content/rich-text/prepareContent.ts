/** Stored markup as it enters the page: images held back until their size is settled, tables ready to scroll. */
import type { SafeHtml } from "../../ui-kit/html/sanitize";
import { optimizeImages } from "../../ui-kit/images/contentImages";
import { renderTableWrapper } from "../../ui-kit/text/renderTableWrapper";
import { cleanString } from "../../ui-kit/text/trim";
import { leaveShellIds } from "./leaveShellIds";

export function prepareContent(content: SafeHtml, contentType?: string): SafeHtml {
  // A line break separates words as a blank does.
  const html = optimizeImages(leaveShellIds(content), contentType).replace(/[\r\n]+/g, " ") as SafeHtml;
  return renderTableWrapper(cleanString(html));
}
