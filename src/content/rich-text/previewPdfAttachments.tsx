/** PDF documents attached to rich content open above the page. */
import { type ReactNode, useEffect, useRef } from "react";
import { renderInto, unmountSafely } from "../../ui-kit/dom/renderToFragment";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { sanitizeURL } from "../../ui-kit/html/sanitize";
import { ImageUtil } from "../../ui-kit/images/ImageUtil";
import type { LivePart } from "./LivePart";

/**
 * A link for which sanitizeURL gives nothing is skipped and stays an ordinary link. The others get
 * an empty div inside their preview, which is the place for PdfOpener.
 */
export function previewPdfAttachments(root: Element): LivePart[] {
  return Array.from(root.querySelectorAll<HTMLAnchorElement>("a.attachment.pdf")).flatMap((link) => {
    const file = sanitizeURL(link.getAttribute("href"));
    if (!file) return [];
    const preview = link.querySelector<HTMLElement>(".preview") ?? link;
    // An empty small falls through to .title, which ?? would not do, as textContent is then "" and
    // not null.
    const name = link.querySelector("small")?.textContent || link.querySelector(".title")?.textContent || "";
    const place = document.createElement("div");
    preview.append(place);
    return [{ place, component: <PdfOpener {...{ preview, file, name }} /> }];
  });
}

interface PdfOpenerProps {
  /** A click on it opens the document. */
  preview: HTMLElement;
  file: string;
  name: string;
}

/**
 * Draws only an empty div. The preview is outside what this component renders, so the effect
 * attaches a native click listener to it.
 */
function PdfOpener({ preview, file, name }: PdfOpenerProps): ReactNode {
  const viewer = useRef<HTMLDivElement>(null);
  useEffect(() => {
    // Kept for the cleanup, because React may have cleared the ref by then.
    const place = viewer.current;
    const show = async () => {
      const { PDFViewer } = await import("../../ui-kit/media/pdf-viewer/PDFViewer");
      // The page may have been left while the module loaded. The cleanup has then already run, and
      // nothing would unmount a viewer rendered now.
      if (!place?.isConnected) return;
      renderInto(
        place,
        <PDFViewer
          file={file}
          documentName={name}
          domContainer={document.body}
          domNode={place}
          width={ImageUtil.getMaxScreenContentDimensions(0.8).width}
          closeOnOverlayClick
        />,
      );
    };
    const open = (event: MouseEvent) => {
      // Whoever asks for a new tab gets one.
      if (event.ctrlKey || event.metaKey || event.shiftKey) return;
      // Must happen before show() waits for its import: once the event is over, the browser has
      // already followed the link.
      event.preventDefault();
      event.stopPropagation();
      show().catch(defaultOnError);
    };
    preview.addEventListener("click", open);
    return () => {
      preview.removeEventListener("click", open);
      // Leaving the page closes its document. A tree cannot be unmounted while another one is.
      queueMicrotask(() => unmountSafely(place));
    };
  }, [preview, file, name]);
  return <div ref={viewer} />;
}
