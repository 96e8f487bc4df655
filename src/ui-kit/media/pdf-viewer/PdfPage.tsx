/** One page of a document, drawn while it is on the screen or near it. */
import { useTranslate } from "../../../core/adapters/i18n";
import type { PDFDocumentProxy, PDFPageProxy } from "pdfjs-dist";
import type { TextContent } from "pdfjs-dist/types/src/display/api";
import { type ReactNode, useEffect, useRef, useState } from "react";

export interface PdfPageProps {
  pdf: PDFDocumentProxy;
  number: number;
  /** In CSS pixels. */
  width: number;
  /** Width by height of the first page: keeps the room until this one is known. */
  usualRatio: number;
}

/** Browsers refuse larger canvases. */
const maxPixels = 2 ** 24;

export function PdfPage({ pdf, number, width, usualRatio }: PdfPageProps): ReactNode {
  const t = useTranslate();
  const shown = useRef<HTMLCanvasElement>(null);
  const isNear = useIsNear(shown);
  const [ratio, setRatio] = useState(usualRatio);
  const text = usePageText(pdf, number, isNear);

  useEffect(() => {
    const canvas = shown.current;
    if (!canvas) return;
    if (!isNear) {
      // Long documents would else fill the memory.
      canvas.width = 0;
      return;
    }
    let drawing: ReturnType<PDFPageProxy["render"]> | undefined;
    let isCurrent = true;
    const draw = async () => {
      const page = await pdf.getPage(number);
      if (!isCurrent) return;
      const size = page.getViewport({ scale: 1 });
      setRatio(size.width / size.height);
      const viewport = page.getViewport({ scale: sharpness(width, size) * (width / size.width) });
      // Drawn apart, so that the page stays in sight while it changes its size.
      const next = document.createElement("canvas");
      next.width = Math.floor(viewport.width);
      next.height = Math.floor(viewport.height);
      drawing = page.render({ canvas: next, viewport, annotationMode: 0 });
      await drawing.promise;
      if (!isCurrent) return;
      canvas.width = next.width;
      canvas.height = next.height;
      canvas.getContext("2d")?.drawImage(next, 0, 0);
    };
    // Pages that are left while they are drawn end with a failure, as does the page of a closed document.
    draw().catch(() => undefined);
    return () => {
      isCurrent = false;
      drawing?.cancel();
    };
  }, [pdf, number, width, isNear]);

  return (
    <>
      <canvas
        ref={shown}
        role="img"
        aria-label={t("PDFViewer.page", number, pdf.numPages)}
        style={{ width, aspectRatio: ratio }}
      />
      <p className="visually-hidden">{text}</p>
    </>
  );
}

/** For screen readers, which get nothing from a drawing. */
function usePageText(pdf: PDFDocumentProxy, number: number, isNear: boolean): string {
  const [text, setText] = useState("");
  useEffect(() => {
    if (!isNear || text) return;
    const read = async () => {
      // Not by `getTextContent`: it loops over the stream, which Safari cannot.
      const reader = (await pdf.getPage(number)).streamTextContent().getReader();
      const items: TextContent["items"] = [];
      for (let part = await reader.read(); !part.done; part = await reader.read())
        items.push(...(part.value as TextContent).items);
      setText(items.map((item) => ("str" in item ? item.str + (item.hasEOL ? "\n" : "") : "")).join(""));
    };
    // Fails when the document is closed meanwhile.
    read().catch(() => undefined);
  }, [pdf, number, isNear, text]);
  return text;
}

/** Canvas pixels for one CSS pixel. */
function sharpness(width: number, size: { width: number; height: number }): number {
  const area = width * width * (size.height / size.width);
  return Math.min(window.devicePixelRatio, Math.sqrt(maxPixels / area));
}

function useIsNear(element: { current: HTMLElement | null }): boolean {
  const [isNear, setIsNear] = useState(false);
  useEffect(() => {
    if (!element.current) return;
    const observer = new IntersectionObserver(([entry]) => setIsNear(entry?.isIntersecting ?? false), {
      root: element.current.closest(".ui-commons__pdf-viewer__document-wrapper"),
      rootMargin: "100% 0px",
    });
    observer.observe(element.current);
    return () => observer.disconnect();
  }, [element]);
  return isNear;
}
