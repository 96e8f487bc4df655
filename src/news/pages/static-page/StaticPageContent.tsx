/** The body of a static page. */
import { type ReactNode, type Ref, use, useEffect, useRef, useState } from "react";
import { useValueStore } from "../../../core/adapters/adapterStore";
import type { Installation } from "../../../core/api/records";
import { App } from "../../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { i18n } from "../../../core/i18n/i18n";
import { navigationMgr } from "../../../core/page/navigationMgr";
import { storeInstallation } from "../../../core/installations/useInstallation";
import { scrollToElementByHash } from "../../../ui-kit/dom/scrolling";
import { sanitizationRules, sanitizeStored } from "../../../ui-kit/html/sanitize";
import { PluginPageFrame } from "../../../navigation/frame/PluginPageFrame";
import { PageContext } from "../../../navigation/page-host/PageContext";
import { OnPageSearchBar } from "../../../content/on-page-search/OnPageSearchBar";
import { FullscreenPreviewWrapper } from "../../../content/preview/FullscreenPreviewWrapper";
import { RichTextContent, type RichTextContentHandle } from "../../../content/rich-text/RichTextContent";
import {
  ContentTranslationToggle,
  hasTranslationAction,
} from "../../../content/translation/ContentTranslationToggle";

export interface StaticPageContentProps {
  installation: Installation;
  refresh: () => Promise<unknown>;
  textRef?: Ref<RichTextContentHandle>;
}

export function StaticPageContent({ installation, refresh, textRef }: StaticPageContentProps): ReactNode {
  const { hash, locationSearch } = use(PageContext);
  // The frame's scrolling element, handed to the search bar as the root of the page. A ref
  // suffices, because the bar appears after a state change, when the element is already set.
  const root = useRef<HTMLElement>(null);
  // Becomes true with the first rendered text and is not reset. Until then the search bar is held
  // back, since there would be nothing for it to search.
  const [isRendered, setRendered] = useState(false);
  const [searchTerm, endSearch] = useSearchTerm(locationSearch);
  // A script may bring blocks that this page has waited for.
  useValueStore(sanitizationRules);
  const stored = i18n.getContent(installation.contents)?.content;
  // The search ends before the request starts, so the bar is gone while new text is on its way.
  // The promise goes to the frame, which can tell from it when the refresh is over.
  const refreshWithoutSearch = () => {
    endSearch();
    navigationMgr()?.removeURLSearchParameter("search");
    return refresh();
  };
  return (
    <>
      <PluginPageFrame
        trackRenderTime
        pluginId="page"
        setScrollerRef={(element) => (root.current = element)}
        onPullToRefresh={refreshWithoutSearch}
      >
        <FullscreenPreviewWrapper>
          <RichTextContent
            ref={textRef}
            lang={i18n.getContentTag(installation.contents)}
            content={sanitizeStored(stored, { allowIFrame: true })}
            onAfterRender={() => {
              setRendered(true);
              // The element that the hash names is part of the text, so it cannot be found before
              // the text has been rendered.
              if (hash) void scrollToElementByHash(hash);
            }}
          />
          {hasTranslationAction(installation) && (
            <ContentTranslationToggle data={installation} onRefresh={storeInstallation} />
          )}
        </FullscreenPreviewWrapper>
      </PluginPageFrame>
      {searchTerm && isRendered && (
        <OnPageSearchBar searchTerm={searchTerm} pageRootRef={root} onClose={endSearch} />
      )}
    </>
  );
}

/** The word of the search that has led here, also of a later one while the page is open. */
function useSearchTerm(locationSearch?: string): [term: string | undefined, end: () => void] {
  // Just the first locationSearch counts: useState ignores the value at later renders. Later
  // searches come through the event below.
  const [query, setQuery] = useState(locationSearch);
  useEffect(() => {
    // Phones open what they find as a page of its own.
    if (App.isMobile) return undefined;
    // The setter itself is the listener. React keeps it the same between renders, so the cleanup
    // takes off exactly the function that was put on.
    navigationMgr()?.on("onUpdateQueryString", setQuery);
    return () => void navigationMgr()?.off("onUpdateQueryString", setQuery);
  }, []);
  const end = () => {
    // Clearing the state is what closes the bar, also on phones, where the address is left as it
    // is. An undefined query gives empty parameters, hence no term.
    setQuery(undefined);
    // Phones show no address, and would open the page anew.
    if (!App.isMobile) navigationMgr()?.removeURLSearchParameter("search");
  };
  // "?search=%20summer+party" gives "summer party": the leading question mark is skipped, the plus
  // sign read as a space and the outer space trimmed. A blank word gives an empty string, which
  // opens no bar.
  const term = new URLSearchParams(query).get("search")?.trim();
  // Without the flag the term is held back, but the end function still works, so callers need not
  // ask for the flag.
  return [FlagMgr.has(FeatureFlag.ON_PAGE_SEARCH) ? term : undefined, end];
}
