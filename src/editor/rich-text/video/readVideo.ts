/** What the dialog needs to know of a video that stands in the text. */
import { readWidgetValues } from "../../../content/widgets/placeholder";

export interface VideoData {
  url: string;
  thumbnail?: { url: string };
}

/**
 * Markup that is missing here is not recognised as a video, neither by the toolbar button nor by a
 * double click.
 */
const videos = '.video, .type-video, [data-react-src="quillmere.content.video.VideoBlock"]';

export const videoAround = (node: Element): HTMLElement | undefined =>
  node.closest<HTMLElement>(videos) ?? undefined;

export function readVideo(element: HTMLElement): VideoData | undefined {
  // Values of a widget replace the attributes as a whole, without mixing. Otherwise the picture
  // comes from the style: `url("a.jpg")` becomes `a.jpg`.
  const values = readWidgetValues(element) ?? {
    url: element.dataset.url,
    thumbnailUrl: element.style.backgroundImage.replaceAll(/^url\(|\)$|"/g, ""),
  };
  const { url, thumbnailUrl } = values as { url?: string; thumbnailUrl?: string };
  if (!url) return undefined;
  // Without a picture the key is left out altogether, as an empty text spreads to nothing.
  return { url, ...(thumbnailUrl && { thumbnail: { url: thumbnailUrl } }) };
}
