/** Stored markup in the page: images load, links lead on. `RichTextContent` also brings to life what else stands in it. */
import {
  type KeyboardEvent,
  type MouseEvent,
  type ReactNode,
  useEffectEvent,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from "react";
import { createPortal, flushSync } from "react-dom";
import { App } from "../../core/config/App";
import { useOwnGroupsKey } from "../../core/people/useOwnUser";
import { openContentLink } from "../../navigation/links/openContentLink";
import { preventSnapSwipeOnTable } from "../../ui-kit/dom/preventSnapSwipeOnTable";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { AccessibilityHelper } from "../../ui-kit/focus/AccessibilityHelper";
import { type SafeHtml, sanitizeLinkElAttributes } from "../../ui-kit/html/sanitize";
import { setHtml } from "../../ui-kit/html/writeHtml";
import { loadImages } from "../../ui-kit/images/contentImages";
import { waitForPart } from "../../ui-kit/lazy/lateParts";
import { directLists } from "./directLists";
import type { LivePart } from "./LivePart";
import { fitLayout } from "./fitLayout";
import { prepareContent } from "./prepareContent";
import { followCopying, rememberStored } from "./storedForms";
import "../live-content.css";
import "./rich-text.css";

/** The text as it stands in the page, until `signal` ends it. */
export interface ShownText {
  element: HTMLElement;
  signal: AbortSignal;
  mount: (parts: LivePart[]) => void;
}

export interface StoredTextProps {
  /** Callers clean it, with the rule that suits its origin. Empty content shows nothing. */
  content: SafeHtml;
  /** The tag of its language, where it may differ from that of the interface. */
  lang?: string;
  /** A `ChannelContentType`, for posts. */
  contentType?: string;
  /** Further classes beside "rich-text". */
  classes?: string[];
  /** Everything in the content is in place. */
  onAfterRender?: () => unknown;
  /** Has to keep its identity: with another one the text is shown anew. */
  bringToLife?: (text: ShownText) => Promise<void>;
}

/** What a widget tells screen readers of its own links stays: React would not write it again. */
function cleanAddedLink(link: HTMLAnchorElement): void {
  const spoken = Array.from(link.attributes).filter(({ name }) => name.startsWith("aria-"));
  sanitizeLinkElAttributes(link);
  for (const { name, value } of spoken) link.setAttribute(name, value);
}

export function StoredText(props: StoredTextProps): ReactNode {
  const { content, lang, contentType, classes = [], bringToLife } = props;
  const html = useMemo(() => prepareContent(content, contentType), [content, contentType]);
  const className = ["rich-text", ...classes].join(" ");
  // What people see of a widget depends on their groups.
  const groups = useOwnGroupsKey();

  const section = useRef<HTMLElement>(null);
  const [parts, setParts] = useState<LivePart[]>([]);
  const announce = useEffectEvent(() => props.onAfterRender?.());

  useLayoutEffect(() => {
    const element = section.current;
    if (!element) return undefined;
    const life = new AbortController();
    const { signal } = life;
    const mount = (added: LivePart[]) => {
      if (added.length > 0) flushSync(() => setParts((others) => [...others, ...added]));
    };

    async function complete(root: HTMLElement): Promise<void> {
      // Components cannot be mounted within a rendering, but still before its result is painted.
      await Promise.resolve();
      if (signal.aborted) return;
      const cleanLinks = new Set(root.querySelectorAll("a"));
      followCopying();
      for (const part of root.querySelectorAll("img, .picture-gallery, .video, a.attachment"))
        rememberStored(part);
      loadImages(root);
      await bringToLife?.({ element: root, signal, mount });
      if (signal.aborted) return;
      for (const link of root.querySelectorAll("a")) {
        if (!cleanLinks.has(link)) cleanAddedLink(link);
      }
      AccessibilityHelper.restoreFocusElement(root);
      announce();
    }

    setHtml(element, html);
    directLists(element);
    fitLayout(element, signal);
    if (App.isMobile && App.isIOS) preventSnapSwipeOnTable(element);
    const stopWaiting = waitForPart();
    complete(element).catch(defaultOnError).finally(stopWaiting);
    return () => {
      life.abort();
      stopWaiting();
      setParts([]);
    };
  }, [html, className, groups, contentType, bringToLife]);

  if (!html) return null;
  return (
    <>
      <section
        key={groups}
        ref={section}
        className={className}
        lang={lang}
        onClick={followLink}
        onKeyDown={followLink}
      />
      {parts.map(({ place, component }, index) => createPortal(component, place, String(index)))}
    </>
  );
}

function followLink(event: MouseEvent | KeyboardEvent): void {
  if (!AccessibilityHelper.isTriggerEvent(event) || AccessibilityHelper.cancelEventIfPrevented(event)) return;
  const link = event.target instanceof Element ? event.target.closest("a") : null;
  if (link && !event.defaultPrevented) openContentLink(link, event);
}
