/**
 * Shows stored rich content: posts, pages, legal documents, the welcome tutorial. The stored markup enters the page
 * and is then brought to life: galleries, widgets, images, videos, attachments and links, in this order.
 */
import {
  type KeyboardEvent,
  type MouseEvent,
  type ReactNode,
  type Ref,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from "react";
import { createPortal, flushSync } from "react-dom";
import type { WidgetMgr } from "../widgets/WidgetMgr";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { authMgr } from "../../core/session/authMgr";
import { preventSnapSwipeOnTable } from "../../ui-kit/dom/preventSnapSwipeOnTable";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
import { type SafeHtml, sanitizeLinkElAttributes } from "../../ui-kit/html/sanitize";
import { setHtml } from "../../ui-kit/html/writeHtml";
import { loadImages } from "../../ui-kit/images/contentImages";
import { ContentVideoHandler } from "./ContentVideoHandler";
import type { LivePart } from "./LivePart";
import { openContentLink } from "../../navigation/links/openContentLink";
import { prepareContent } from "./prepareContent";
import { previewPdfAttachments } from "./previewPdfAttachments";
import { replaceAudioAttachments } from "./replaceAudioAttachments";
import { replaceGalleries } from "./replaceGalleries";
import "../live-content.css";
import "./rich-text.css";

/** What a `ref` gives. */
export interface RichTextContentHandle {
  refreshWidgets(): void;
}

export interface RichTextContentProps {
  /** Callers clean it, with the rule that suits its origin. Empty content shows nothing. */
  content: SafeHtml;
  /** A `ChannelContentType`, for posts. */
  contentType?: string;
  /** Further classes beside "rich-text". */
  classes?: string[];
  /** false: galleries of thumbnails show all of them at once. */
  collapseGalleries?: boolean;
  /** Loads images and cleans links, but brings no galleries, widgets, videos or attachments to life. */
  skipPostprocessing?: boolean;
  /** Everything in the content is in place. */
  onAfterRender?: () => unknown;
  ref?: Ref<RichTextContentHandle>;
}

export function RichTextContent(props: RichTextContentProps): ReactNode {
  const { content, contentType, classes = [], collapseGalleries, skipPostprocessing, ref } = props;
  const html = useMemo(() => prepareContent(content, contentType), [content, contentType]);
  const className = ["rich-text", ...classes].join(" ");
  // What people see of a widget depends on their groups.
  const groups = authMgr.getGroupIDsKey();

  const section = useRef<HTMLElement>(null);
  const widgets = useRef<WidgetMgr>(null);
  const [parts, setParts] = useState<LivePart[]>([]);
  const announce = useEffectEvent(() => props.onAfterRender?.());
  useImperativeHandle(ref, () => ({ refreshWidgets: () => widgets.current?.refreshWidgets() }));

  useLayoutEffect(() => {
    const root = section.current;
    if (!root) return;
    let isCurrent = true;
    let videos: ContentVideoHandler | undefined;

    const mount = (added: LivePart[]) => {
      if (added.length > 0) flushSync(() => setParts((others) => [...others, ...added]));
    };

    async function bringToLife(element: HTMLElement): Promise<void> {
      // Components cannot be mounted within a rendering, but still before its result is painted.
      await Promise.resolve();
      if (!isCurrent) return;
      const cleanLinks = new Set(element.querySelectorAll("a"));
      loadImages(element);
      if (!skipPostprocessing) {
        mount(replaceGalleries(element, "slideshow"));
        if (element.querySelector("[data-widget-src]")) {
          const { WidgetMgr } = await import("../widgets/WidgetMgr");
          if (!isCurrent) return;
          widgets.current ??= new WidgetMgr(Date.now());
          await widgets.current.render(element);
          if (!isCurrent) return;
          loadImages(element);
        }
        videos = new ContentVideoHandler(element, "div.video:not(.replaced):not(.item)");
        mount(replaceGalleries(element, "thumbnails", collapseGalleries));
        if (FlagMgr.has(FeatureFlag.PREVIEW_AUDIO_VIEWER)) mount(replaceAudioAttachments(element));
        const previewsPdf = FlagMgr.has(FeatureFlag.PREVIEW_PDF_VIEWER) && !App.isMobile && !App.isNative;
        if (previewsPdf) mount(previewPdfAttachments(element));
      }
      for (const link of element.querySelectorAll("a")) {
        if (!cleanLinks.has(link)) sanitizeLinkElAttributes(link);
      }
      AccessibilityHelper.restoreFocusElement(element);
      announce();
    }

    setHtml(root, html);
    if (App.isMobile && App.isIOS) preventSnapSwipeOnTable(root);
    bringToLife(root).catch(defaultOnError);
    return () => {
      isCurrent = false;
      videos?.dispose();
      widgets.current?.dispose();
      setParts([]);
    };
  }, [html, className, groups, contentType, collapseGalleries, skipPostprocessing]);

  if (!html) return null;
  return (
    <>
      <section key={groups} ref={section} className={className} onClick={followLink} onKeyDown={followLink} />
      {parts.map(({ place, component }, index) => createPortal(component, place, String(index)))}
    </>
  );
}

function followLink(event: MouseEvent | KeyboardEvent): void {
  if (!AccessibilityHelper.isTriggerEvent(event) || AccessibilityHelper.cancelEventIfPrevented(event)) return;
  const link = event.target instanceof Element ? event.target.closest("a") : null;
  if (link && !event.defaultPrevented) openContentLink(link, event);
}
