/** The posts of one news channel, from the newest or from a later one on. */
import { type ReactNode, use, useLayoutEffect } from "react";
import type { Channel } from "../../../core/api/records";
import { useTranslate } from "../../../core/adapters/i18n";
import { NewsChannel } from "../../../ui-kit/channel/NewsChannel";
import { decodeHTML } from "../../../ui-kit/html/sanitize";
import { useCreatePostActions } from "../../header-actions/useCreatePostActions";
import { ContentPageHeader } from "../../page-host/ContentPageHeader";
import { NotFoundRoute } from "../../page-host/NotFoundRoute";
import { useRouteParams } from "../../page-host/RouteContext";
import { RouteLoader } from "../../page-host/RouteLoader";
import { useInstallation } from "../../page-host/useInstallation";
import { PageContext } from "../../post-link/PageContext";
import { ChannelArchiveFeed } from "./ChannelArchiveFeed";

export function ChannelArchiveRoute(): ReactNode {
  const { id = "", type, offset: offsetText = "" } = useRouteParams();
  const offset = Number.parseInt(offsetText, 10) || 0;
  const { result: channel, isLoading, refresh } = useInstallation<Channel>(id);
  const actions = useCreatePostActions({ id: channel?.id, type: "channel" });
  const t = useTranslate();
  usePageDescription(id, channel);

  if (!isLoading && !channel) return <NotFoundRoute pluginId="news" refresh={refresh} />;
  const prefix = offset > 0 ? `${t(`archive.title.${channel?.contentType ?? type ?? "posts"}`)}: ` : "";
  const title = channel ? decodeHTML(new NewsChannel(channel).title) : "";
  return (
    <>
      <ContentPageHeader title={prefix + title} {...actions} />
      {channel ? (
        <ChannelArchiveFeed channel={channel} offset={offset} refreshChannel={refresh} />
      ) : (
        <RouteLoader pluginId="news" />
      )}
    </>
  );
}

/** What styles of the tenant and the navigation know the page by. */
function usePageDescription(id: string, channel?: Channel): void {
  const { setClassName, setAttribute, setPageProperty, updatePageIdentifierInfo } = use(PageContext);
  useLayoutEffect(() => {
    setPageProperty("id", "archive");
    setPageProperty("channelID", id);
  }, [id]);
  useLayoutEffect(() => {
    setClassName(["new-feed", "archive", ...(channel ? [`archive-${channel.id}`] : [])]);
    setAttribute("data-installation-id", channel?.id);
    setAttribute("data-space-id", channel?.spaceID);
    setPageProperty("installationData", channel);
    setPageProperty("channelData", channel);
    updatePageIdentifierInfo();
  }, [channel?.id]);
}
