/**
 * Shows stored rich content: posts, pages, legal documents, the welcome tutorial. The stored markup enters the page
 * and is then brought to life: galleries, widgets, images, videos, attachments and links, in this order.
 */
import { type ReactNode, type Ref, useCallback, useImperativeHandle, useRef } from "react";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { loadImages } from "../../ui-kit/images/contentImages";
import type { WidgetMgr } from "../widgets/WidgetMgr";
import "../live-content-places.css";
import { ContentVideoHandler } from "./ContentVideoHandler";
import { fitLayout, textsInWidgets } from "./fitLayout";
import { previewPdfAttachments } from "./previewPdfAttachments";
import { replaceAudioAttachments } from "./replaceAudioAttachments";
import { replaceGalleries } from "./replaceGalleries";
import { type ShownText, StoredText, type StoredTextProps } from "./StoredText";

/** What a `ref` gives. */
export interface RichTextContentHandle {
  refreshWidgets(): void;
}

export interface RichTextContentProps extends Omit<StoredTextProps, "bringToLife"> {
  /** false: galleries of thumbnails show all of them at once. */
  collapseGalleries?: boolean;
  /** Loads images and cleans links, but brings no galleries, widgets, videos or attachments to life. */
  skipPostprocessing?: boolean;
  ref?: Ref<RichTextContentHandle>;
}

function fitTextsOf(widget: HTMLElement, signal: AbortSignal): void {
  for (const text of widget.querySelectorAll<HTMLElement>(textsInWidgets)) fitLayout(text, signal);
}

export function RichTextContent(props: RichTextContentProps): ReactNode {
  const { collapseGalleries, skipPostprocessing, ref, ...text } = props;
  const widgets = useRef<WidgetMgr>(null);
  useImperativeHandle(ref, () => ({ refreshWidgets: () => widgets.current?.refreshWidgets() }));

  const bringToLife = useCallback(
    async ({ element, signal, mount }: ShownText) => {
      mount(replaceGalleries(element, "slideshow"));
      if (element.querySelector("[data-widget-src]")) {
        const { WidgetMgr } = await import("../widgets/WidgetMgr");
        if (signal.aborted) return;
        const manager = (widgets.current ??= new WidgetMgr(Date.now()));
        signal.addEventListener("abort", () => manager.dispose());
        await manager.render(element, (widget) => fitTextsOf(widget, signal));
        if (signal.aborted) return;
        loadImages(element);
      }
      const videos = new ContentVideoHandler(element, "div.video:not(.replaced):not(.item)");
      signal.addEventListener("abort", () => videos.dispose());
      mount(replaceGalleries(element, "thumbnails", collapseGalleries));
      if (FlagMgr.has(FeatureFlag.PREVIEW_AUDIO_VIEWER)) mount(replaceAudioAttachments(element));
      const previewsPdf = FlagMgr.has(FeatureFlag.PREVIEW_PDF_VIEWER) && !App.isMobile && !App.isNative;
      if (previewsPdf) mount(previewPdfAttachments(element));
    },
    [collapseGalleries],
  );
  return <StoredText {...text} bringToLife={skipPostprocessing ? undefined : bringToLife} />;
}
