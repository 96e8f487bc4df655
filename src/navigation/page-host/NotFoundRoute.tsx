/** Stands where a content screen has nothing to show, because it is gone or could not be loaded. */
import { type ReactNode, use, useEffect } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { ErrorBlankSlate } from "../../ui-kit/blank-slate/ErrorBlankSlate";
import { PluginPageFrame } from "../frame/PluginPageFrame";
import { ContentPageHeader } from "./ContentPageHeader";
import { PageContext } from "./PageContext";

export interface NotFoundRouteProps {
  pluginId?: string;
  /** Tries again. Without it there is no button. */
  refresh?: () => unknown;
}

export function NotFoundRoute({ pluginId = "404", refresh }: NotFoundRouteProps): ReactNode {
  const t = useTranslate();
  const page = use(PageContext);
  // After the classes that the screen around it sets in the same commit.
  useEffect(() => {
    page.setClassName(["notFound"]);
    page.updatePageIdentifierInfo();
  }, [page]);
  return (
    <>
      <ContentPageHeader title={t("notfound.title")} />
      <PluginPageFrame pluginId={pluginId}>
        <ErrorBlankSlate errorMessage={t("notfound.content")} onReloadClick={refresh} />
      </PluginPageFrame>
    </>
  );
}
