/** An update holds its text and its media in one piece of markup; cards and pages show them apart. */
import { parseInert } from "../../../ui-kit/html/inertDocument";
import { type SafeHtml, sanitizeStored } from "../../../ui-kit/html/sanitize";
import { optimizeImages } from "../../../ui-kit/images/contentImages";
import { leaveShellIds } from "../../rich-text/leaveShellIds";
import { getMediaBoxData, mediaBoxFragmentSelector, type MediaBoxItem } from "../../../ui-kit/text/mediaBox";

export interface UpdateParts {
  text: SafeHtml;
  media: MediaBoxItem[];
}

export function splitUpdate(html: string, contentType?: string): UpdateParts {
  const root = parseInert(sanitizeStored(optimizeImages(html, contentType)));
  const media = getMediaBoxData(root.querySelectorAll(mediaBoxFragmentSelector), null, true).imageData;
  // What held the media would leave gaps, and an emptied gallery would still be announced as one.
  root.querySelectorAll("div.media-box, div.picture-gallery").forEach((holder) => holder.remove());
  return { text: leaveShellIds(root.innerHTML as SafeHtml), media };
}
