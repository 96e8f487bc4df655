/** Shows a PDF document above the whole window: its pages one below the other, with zoom. */
import { useTranslate } from "../../../core/adapters/i18n";
import type { PDFDocumentProxy } from "pdfjs-dist";
import { type MouseEvent, type ReactNode, useEffect, useEffectEvent, useRef, useState } from "react";
import { createPortal } from "react-dom";
import { enterLayer } from "../../../core/page/openLayers";
import { lockScroll, unlockScroll } from "../../dialog/scrollLock";
import { unmountSafely } from "../../dom/renderToFragment";
import { AccessibilityHelper } from "../../focus/AccessibilityHelper";
import { sanitizeURL } from "../../html/sanitize";
import { openPdf, type PdfSource } from "./openPdf";
import "./pdf-viewer.css";
import { PdfPage } from "./PdfPage";

/**
 * The props go unchanged from `PDFViewer` to `Layer` and on to `usePdf`, which picks out the file
 * and the two callbacks.
 */
export interface PDFViewerProps {
  file: PdfSource;
  documentName?: string;
  /** Takes the viewer's layer; without it nothing is shown. */
  domContainer?: HTMLElement | null;
  /** The element that this component was rendered into; closing empties it. */
  domNode?: HTMLElement | null;
  /** Width of the pages before zooming, in pixels. */
  width: number;
  /** Clicks beside the pages close the viewer. */
  closeOnOverlayClick?: boolean;
  onLoadSuccess?: () => unknown;
  onError?: (error: unknown) => unknown;
}

/** Fifths of the original size, as whole numbers add up exactly. */
const zoom = { smallest: 1, original: 5, largest: 10 };

/**
 * `PdfPage` writes out the full class of the `document-wrapper` to find its scroll area, so a new
 * prefix here has to be repeated there.
 */
const block = (name: string) => `ui-commons__pdf-viewer__${name}`;
/**
 * The wrapper listens for clicks on everything inside it, so the zoom buttons, the download link
 * and the pages stop theirs here. Without `closeOnOverlayClick` the wrapper itself uses it too:
 * React passes events of a portal on to the component's parents, which would else receive the
 * viewer's clicks.
 */
const keepOpen = (event: MouseEvent) => event.stopPropagation();

/**
 * `Layer` is a component of its own so that its hooks run only with a container: before that,
 * nothing is loaded, no scrolling is locked and no focus is moved.
 */
export function PDFViewer(props: PDFViewerProps): ReactNode {
  const { domContainer } = props;
  return domContainer ? createPortal(<Layer {...props} />, domContainer) : null;
}

function Layer(props: PDFViewerProps): ReactNode {
  const t = useTranslate();
  const { documentName, domNode, width, closeOnOverlayClick } = props;
  // Pages are `width * level / 5` wide: at a width of 800, one step up from the original gives 800
  // * 6 / 5 = 960 pixels.
  const [level, setLevel] = useState(zoom.original);
  const { document: pdf, usualRatio, hasFailed } = usePdf(props);
  // Closing does nothing but unmount. The cleanups of `usePdf` and `useModalLayer` then end the
  // loading, release the scrolling and give the focus back, so whatever else opening changes needs
  // its own cleanup as well.
  const close = () => void unmountSafely(domNode);
  const layer = useModalLayer(close);

  // The level stays between 1 and 10, a fifth to twice the original size. The click handlers ask
  // again, because `aria-disabled` only announces the state and lets clicks through.
  const canGrow = level < zoom.largest;
  const canShrink = level > zoom.smallest;
  // The library counts pages from 1, so a document of three pages gives 1, 2, 3.
  const pages = pdf ? Array.from({ length: pdf.numPages }, (_, index) => index + 1) : [];
  return (
    <>
      <div
        ref={layer}
        className={block("wrapper")}
        role="dialog"
        aria-modal="true"
        aria-label={documentName || t("PDFViewer.title")}
        onClick={closeOnOverlayClick ? close : keepOpen}
      >
        <div className={block("top-bar")}>
          <div className={block("zoom-buttons")} onClick={keepOpen}>
            <ControlButton
              name="zoom-in"
              icon={`${magnifier}M8.5 5.5v6M5.5 8.5h6`}
              isOff={!canGrow}
              onClick={() => setLevel(canGrow ? level + 1 : level)}
            />
            <ControlButton
              name="zoom-out"
              icon={`${magnifier}M5.5 8.5h6`}
              isOff={!canShrink}
              onClick={() => setLevel(canShrink ? level - 1 : level)}
            />
          </div>
          <DownloadLink file={props.file} />
          <ControlButton name="close" icon="M4 4l12 12M16 4L4 16" onClick={close} />
        </div>
        <div className={block("document-wrapper")} tabIndex={0}>
          {hasFailed && <div className={block("error-wrapper")}>{t("PDFViewer.error")}</div>}
          {!pdf && !hasFailed && <div className={block("loading-wrapper")}>{t("PDFViewer.loading")}</div>}
          {pdf && (
            <div className={block("document")} onClick={keepOpen}>
              {pages.map((number) => (
                <div key={number}>
                  <div className={block("page-wrapper")}>
                    <PdfPage
                      pdf={pdf}
                      number={number}
                      width={(width * level) / zoom.original}
                      usualRatio={usualRatio}
                    />
                  </div>
                  <div className={block("page-separator")} />
                </div>
              ))}
            </div>
          )}
        </div>
        <div className={block("bottom-bar")}>
          <span className={block("document-name-label")}>{documentName}</span>
        </div>
      </div>
      {/* Takes the focus that leaves the layer at its end, which would else leave the page unnoticed. */}
      <span tabIndex={0} />
    </>
  );
}

/**
 * The zoom buttons append their plus or minus to this string, so glass and sign are drawn as one
 * path.
 */
const magnifier = "M8.5 15a6.5 6.5 0 1 0 0-13 6.5 6.5 0 0 0 0 13ZM13.3 13.3 18 18";

interface ControlButtonProps {
  /**
   * Also the end of the translation key: `zoom-in` is announced with the text of
   * `PDFViewer.zoom-in`.
   */
  name: "zoom-in" | "zoom-out" | "close";
  /** Path of a drawing 20 units wide. */
  icon: string;
  /**
   * Greys the drawing and announces the button as disabled, but leaves it focusable: whoever
   * reaches the last zoom step by keyboard keeps their place.
   */
  isOff?: boolean;
  onClick: () => void;
}

function ControlButton({ name, icon, isOff, onClick }: ControlButtonProps): ReactNode {
  const t = useTranslate();
  return (
    <button
      type="button"
      className={block("control-button-wrapper")}
      aria-label={t(`PDFViewer.${name}`)}
      aria-disabled={isOff}
      onClick={onClick}
    >
      <Drawing path={icon} isOff={isOff} />
    </button>
  );
}

/** Also for those who cannot read what is drawn here. */
function DownloadLink({ file }: Pick<PDFViewerProps, "file">): ReactNode {
  const t = useTranslate();
  // A document given as bytes has no address to link to, and an address that `sanitizeURL` answers
  // with nothing gets no link either.
  const address = typeof file === "string" && sanitizeURL(file);
  if (!address) return null;
  return (
    <a
      className={block("control-button-wrapper")}
      href={address}
      download
      target="_blank"
      rel="noopener noreferrer"
      aria-label={t("PDFViewer.download")}
      onClick={keepOpen}
    >
      <Drawing path="M10 3v10M5.5 9l4.5 4.5L14.5 9M4 17h12" />
    </a>
  );
}

function Drawing({ path, isOff }: { path: string; isOff?: boolean }): ReactNode {
  return (
    <svg viewBox="0 0 20 20" width="20" fill="none" stroke={isOff ? "gray" : "white"} strokeWidth="1.8">
      <path d={path} strokeLinecap="round" />
    </svg>
  );
}

/**
 * With neither `document` nor `hasFailed` the file is still loading; the two are never set
 * together.
 */
interface OpenedPdf {
  document?: PDFDocumentProxy;
  /** Width by height of the first page. */
  usualRatio: number;
  hasFailed?: boolean;
}

function usePdf({ file, onLoadSuccess, onError }: PDFViewerProps): OpenedPdf {
  // The ratio of 1 only fills the field: pages are rendered once there is a document, and that
  // brings its own ratio.
  const [opened, setOpened] = useState<OpenedPdf>({ usualRatio: 1 });
  // As effect events, both handlers call the callbacks of the latest render without being
  // dependencies of the effect. A parent that passes new functions on each render therefore
  // doesn't load the document again.
  const succeed = useEffectEvent((pdf: OpenedPdf) => {
    setOpened(pdf);
    onLoadSuccess?.();
  });
  const fail = useEffectEvent((error: unknown) => {
    setOpened({ usualRatio: 1, hasFailed: true });
    onError?.(error);
  });
  useEffect(() => {
    // Runs again when `file` changes. Bytes are compared by identity, so a new array with the same
    // content is loaded anew.
    const loading = openPdf(file);
    let isClosed = false;
    const load = async () => {
      const document = await loading.promise;
      // The document counts as loaded only when its first page can be read too; a failure here
      // ends in `fail`. A page of 600 by 800 gives a ratio of 0.75, which the pages use to keep
      // their room.
      const { width, height } = (await document.getPage(1)).getViewport({ scale: 1 });
      return { document, usualRatio: width / height };
    };
    // Both handlers stand in one `then`, so an error thrown by `onLoadSuccess` isn't taken for a
    // failed load.
    load().then(
      (pdf) => isClosed || succeed(pdf),
      (error: unknown) => isClosed || fail(error),
    );
    return () => {
      // Destroying a load that is still running makes it fail; the flag keeps that failure, or a
      // late success, from reaching the state and the callbacks.
      isClosed = true;
      void loading.destroy();
    };
  }, [file]);
  return opened;
}

/** Holds the page behind still, keeps the focus inside, and closes by Escape. */
function useModalLayer(close: () => void) {
  const layer = useRef<HTMLDivElement>(null);
  // The effect below runs once per mount, yet Escape calls the `close` of the latest render.
  const onEscape = useEffectEvent(close);
  useEffect(() => {
    // Read before the focus moves into the layer, as it would else name an element that is gone
    // after closing.
    const opener = document.activeElement;
    const listen = ({ key }: KeyboardEvent) => {
      if (key === "Escape") onEscape();
    };
    document.addEventListener("keydown", listen);
    const leaveLayers = enterLayer(() => onEscape());
    // Each lock is matched by one unlock in the cleanup.
    lockScroll();
    const trap = layer.current ? AccessibilityHelper.trapFocus(layer.current) : undefined;
    // There, the arrow keys scroll.
    layer.current?.querySelector<HTMLElement>(`.${block("document-wrapper")}`)?.focus();
    return () => {
      document.removeEventListener("keydown", listen);
      leaveLayers();
      unlockScroll();
      // The trap goes before the focus returns, since the opener lies outside the element it
      // guards.
      AccessibilityHelper.untrapFocus(trap);
      // `preventScroll` leaves the page where the reader had it, even if the opener is out of
      // sight.
      if (opener instanceof HTMLElement) opener.focus({ preventScroll: true });
    };
  }, []);
  return layer;
}
