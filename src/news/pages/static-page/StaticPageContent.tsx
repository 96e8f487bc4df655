/** The body of a static page. */
import { type ReactNode, use } from "react";
import { useValueStore } from "../../../core/adapters/adapterStore";
import type { Installation } from "../../../core/api/records";
import { i18n } from "../../../core/i18n/i18n";
import { navigationMgr } from "../../../core/page/navigationMgr";
import { storeInstallation } from "../../../core/installations/useInstallation";
import { scrollToElementByHash } from "../../../ui-kit/dom/scrolling";
import { sanitizationRules, sanitize } from "../../../ui-kit/html/sanitize";
import { PluginPageFrame } from "../../../navigation/frame/PluginPageFrame";
import { PageContext } from "../../../navigation/page-host/PageContext";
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
  const { hash } = use(PageContext);
  // A script may bring blocks that this page has waited for.
  useValueStore(sanitizationRules);
  const stored = i18n.getContent(installation.contents)?.content;
  const refreshWithoutSearch = () => {
    navigationMgr()?.removeURLSearchParameter("search");
    return refresh();
  };
  return (
    <PluginPageFrame trackRenderTime pluginId="page" onPullToRefresh={refreshWithoutSearch}>
      <FullscreenPreviewWrapper>
        <RichTextContent
          content={sanitize(stored, "basic", { allowIFrame: true })}
          onAfterRender={() => hash && void scrollToElementByHash(hash)}
        />
        {hasTranslationAction(installation) && (
          <ContentTranslationToggle data={installation} onRefresh={storeInstallation} />
        )}
      </FullscreenPreviewWrapper>
    </PluginPageFrame>
  );
}
