/** Loads a journey's message, and tells that it has been read. */
import { type ReactNode, use, useEffect } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { i18n } from "../../core/i18n/i18n";
import { useJourneyPost, visitJourneyPost } from "../../core/journeys/journeyPosts";
import { PluginPageFrame } from "../../navigation/frame/PluginPageFrame";
import { ContentPageHeader } from "../../navigation/page-host/ContentPageHeader";
import { PageContext } from "../../navigation/page-host/PageContext";
import { useRouteParams } from "../../navigation/page-host/RouteContext";
import { usePageDescription } from "../../navigation/page-host/usePageDescription";
import { getQueryParam } from "../../navigation/urls/UrlPathUtil";
import { ErrorBlankSlate } from "../../ui-kit/blank-slate/ErrorBlankSlate";
import { defaultOnError } from "../../ui-kit/errors/defaultOnError";
import { useFailureNotice } from "../../ui-kit/errors/useFailureNotice";
import { LoaderSpinner } from "../../ui-kit/spinner/LoaderSpinner";
import { JourneyPostDetail } from "./JourneyPostDetail";

/**
 * Takes the message's id from the route, loads the message and hands it to the detail view. Once
 * it is there, an effect reports the visit, except in a preview. The error state appears when
 * there is neither a message nor loading under way, and it offers a reload only if there is an id
 * to load.
 */
export function JourneyPostScreen({ isPreview }: { isPreview: boolean }): ReactNode {
  const t = useTranslate();
  const { id } = useRouteParams();
  const { locationSearch } = use(PageContext);
  // The language in the address counts for a preview only. If it is missing or empty, the query
  // gets undefined as its locale.
  const locale = isPreview ? getQueryParam("language", locationSearch || undefined) : null;
  const {
    data: post,
    error,
    isLoading,
    refetch,
  } = useJourneyPost(id, {
    isPreview,
    locale: locale ? i18n.convertJavaLocaleToISO(locale) : undefined,
  });
  useFailureNotice(error);
  usePageDescription({ classes: ["journey-post", id && `journey-post-${id}`] });
  // Undefined in a preview and until the message has arrived, which keeps the effect below from
  // reporting a visit. As the effect depends on the id alone, fetching the same message again
  // reports nothing new.
  const readID = isPreview ? undefined : post?.id;
  useEffect(() => {
    // Not awaited: the message stays on screen whether or not the report succeeds, and a failure
    // goes to defaultOnError.
    if (readID) visitJourneyPost(readID).catch(defaultOnError);
  }, [readID]);
  return (
    <>
      <ContentPageHeader title={t("journeys.post.title")} />
      <PluginPageFrame
        trackRenderTime
        pluginId="journey-post"
        scrollerClassName={isLoading ? "with-spinner" : undefined}
      >
        {isLoading && <LoaderSpinner />}
        {post && <JourneyPostDetail post={post} isPreview={isPreview} />}
        {!post && !isLoading && <ErrorBlankSlate onReloadClick={id ? refetch : undefined} />}
      </PluginPageFrame>
    </>
  );
}
