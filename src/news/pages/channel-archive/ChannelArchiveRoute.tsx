/** The posts of one news channel, from the newest or from a later one on. */
import type { ReactNode } from "react";
import type { Channel } from "../../../core/api/records";
import { App } from "../../../core/config/App";
import { useTranslate } from "../../../core/adapters/i18n";
import { NewsChannel } from "../../../content/posts/models/NewsChannel";
import { decodeHTML } from "../../../ui-kit/html/sanitize";
import { useCreatePostActions } from "../../header-actions/useCreatePostActions";
import { ContentPageHeader } from "../../../navigation/page-host/ContentPageHeader";
import { NotFoundRoute } from "../../../navigation/page-host/NotFoundRoute";
import { useRouteParams } from "../../../navigation/page-host/RouteContext";
import { PostReferrer } from "../../../navigation/referrer/PostReferrer";
import { RouteLoader } from "../../../navigation/page-host/RouteLoader";
import { NewsSkeleton } from "../news-page/NewsSkeleton";
import { useChannelPosts } from "../../../core/posts/postQueries";
import { useInstallation } from "../../../core/installations/useInstallation";
import { usePageDescription } from "../../../navigation/page-host/usePageDescription";
import { ChannelArchiveFeed } from "./ChannelArchiveFeed";
import { firstPosts } from "./prefetchArchive";
import { useLeaveMissing } from "./useLeaveMissing";

/**
 * Draws the archive of the channel that the route names. firstPosts turns the route's parameters
 * into an id, a limit and an offset, and the channel and its posts are asked for side by side. A
 * skeleton stands in until the channel is there, then ChannelArchiveFeed shows the posts. A
 * channel that cannot be had ends in NotFoundRoute, but in the classic navigation a
 * NotFoundException leads home instead.
 */
export interface ChannelArchiveRouteProps {
  /** On phones with the older navigation. */
  isClassic?: boolean;
}

export function ChannelArchiveRoute({ isClassic = false }: ChannelArchiveRouteProps): ReactNode {
  const params = useRouteParams();
  const { type } = params;
  // prefetchArchive takes its range from the same function, so both ask for the posts with equal
  // arguments.
  const [id, limit, offset] = firstPosts(params);
  const { result: channel, isLoading, error, refresh } = useInstallation<Channel>(id);
  // Here, so that they come at the same time as their channel.
  const posts = useChannelPosts(id, limit, offset);
  // A channel that is already at hand stays on show when loading it anew fails.
  const isLeaving = useLeaveMissing(isClassic && !channel && error);
  const actions = useCreatePostActions({ id: channel?.id, type: "channel" });
  const t = useTranslate();
  usePageDescription({
    classes: ["new-feed archive", channel && `archive-${channel.id}`],
    attributes: {
      "data-installation-id": channel?.id,
      "data-space-id": channel?.spaceID,
      "data-post-referrer": isClassic ? PostReferrer.ARCHIVE : undefined,
    },
    fields: { id: "archive", channelID: id, installationData: channel, channelData: channel },
  });

  // While useLeaveMissing leads home, the skeleton stays up, so that the not-found page does not
  // flash by. The return has to come after the hooks, as React needs the same ones on every
  // render.
  if (!isLoading && !isLeaving && !channel) return <NotFoundRoute pluginId="news" refresh={refresh} />;
  // Only an archive that skips posts names its kind. The channel's own content type comes first,
  // then the type from the route, which is there before the channel is; with neither, the key is
  // "archive.title.posts".
  const kind = offset > 0 ? t(`archive.title.${channel?.contentType ?? type ?? "posts"}`) : "";
  // React shows text as it stands, so an encoded ampersand in the title would appear as its
  // entity.
  const name = channel ? decodeHTML(new NewsChannel(channel).title) : "";
  // There is little room between the buttons.
  const takesTwoLines = isClassic && App.isIOS && App.isCompact && kind && name;
  const heading = takesTwoLines ? (
    <>
      {kind} <small className="subtitle">{name}</small>
    </>
  ) : undefined;
  // Empty parts drop out of the title: the kind "Older posts" and the name "Sports" give "Older
  // posts: Sports", and without a kind it is just "Sports".
  return (
    <>
      <ContentPageHeader title={[kind, name].filter(Boolean).join(": ")} heading={heading} {...actions} />
      {channel ? (
        <ChannelArchiveFeed {...{ channel, posts, offset, isClassic }} refreshChannel={refresh} />
      ) : (
        <RouteLoader pluginId="news">
          <NewsSkeleton />
        </RouteLoader>
      )}
    </>
  );
}
