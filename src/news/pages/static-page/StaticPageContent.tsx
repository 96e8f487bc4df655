/** The body of a static page. */
import { type ReactNode, use, useRef, useState } from "react";
import { useValueStore } from "../../../core/adapters/adapterStore";
import type { Installation } from "../../../core/api/records";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { i18n } from "../../../core/i18n/i18n";
import { navigationMgr } from "../../../core/page/navigationMgr";
import { storeInstallation } from "../../../core/installations/useInstallation";
import { scrollToElementByHash } from "../../../ui-kit/dom/scrolling";
import { sanitizationRules, sanitize } from "../../../ui-kit/html/sanitize";
import { PluginPageFrame } from "../../../navigation/frame/PluginPageFrame";
import { PageContext } from "../../../navigation/page-host/PageContext";
import { OnPageSearchBar } from "../../../content/on-page-search/OnPageSearchBar";
import { FullscreenPreviewWrapper } from "../../../content/preview/FullscreenPreviewWrapper";
import { RichTextContent } from "../../../content/rich-text/RichTextContent";
import {
  ContentTranslationToggle,
  hasTranslationAction,
} from "../../../content/translation/ContentTranslationToggle";

export interface StaticPageContentProps {
  installation: Installation;
  refresh: () => Promise<unknown>;
}

export function StaticPageContent({ installation, refresh }: StaticPageContentProps): ReactNode {
  const { hash, locationSearch } = use(PageContext);
  const root = useRef<HTMLElement>(null);
  const [isRendered, setRendered] = useState(false);
  const [isSearching, setSearching] = useState(() => FlagMgr.has(FeatureFlag.ON_PAGE_SEARCH));
  const searchTerm = new URLSearchParams(locationSearch).get("search")?.trim();
  // A script may bring blocks that this page has waited for.
  useValueStore(sanitizationRules);
  const stored = i18n.getContent(installation.contents)?.content;
  const endSearch = () => {
    setSearching(false);
    navigationMgr()?.removeURLSearchParameter("search");
  };
  const refreshWithoutSearch = () => {
    endSearch();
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
            content={sanitize(stored, "basic", { allowIFrame: true })}
            onAfterRender={() => {
              setRendered(true);
              if (hash) void scrollToElementByHash(hash);
            }}
          />
          {hasTranslationAction(installation) && (
            <ContentTranslationToggle data={installation} onRefresh={storeInstallation} />
          )}
        </FullscreenPreviewWrapper>
      </PluginPageFrame>
      {searchTerm && isRendered && isSearching && (
        <OnPageSearchBar searchTerm={searchTerm} pageRootRef={root} onClose={endSearch} />
      )}
    </>
  );
}
