/** What the app has to know to play a video of the outside video platform. Each answer is asked for once. */
import { useQuery } from "@tanstack/react-query";
import { MovingimagePlatformClient } from "../../../core/api/MovingimagePlatformClient";
import { path } from "../../../core/api/path";
import { parseURL } from "../../../core/common/parseURL";
import { ImageUtil } from "../../images/ImageUtil";
import { settings } from "../../links/settings";

export interface MovingimageVideo {
  videoId?: string;
  playerId?: string;
}

/**
 * The ids in an address of the platform, or of the company's own video host. Any other address has none, nor have
 * films on the media server, whatever its host.
 */
export function resolveMovingimageUrl(url?: string | null, whitelabelDomain?: string): MovingimageVideo {
  const { videoEmbedURL } = settings();
  const address = parseURL(url ?? "");
  if (!videoEmbedURL || !address || ImageUtil.mediaServerUrlRegex.test(address.href)) return {};
  const { host, pathname, searchParams } = address;
  if (host === new URL(videoEmbedURL).host) {
    return { videoId: toId(searchParams.get("video-id")), playerId: toId(searchParams.get("player-id")) };
  }
  return host === whitelabelDomain ? { videoId: toId(pathname.split("/").at(-1)) } : {};
}

/** These two would lead to another address. */
const toId = (id: string | null | undefined) => (id && id !== "." && id !== ".." ? id : undefined);

const once = { staleTime: Infinity, gcTime: Infinity };

export function useMovingimageUrl(url?: string | null) {
  const config = useQuery({
    ...once,
    queryKey: ["moving image get clientConfig"],
    queryFn: () => MovingimagePlatformClient.getInstance().getClientConfig(),
    enabled: Boolean(url),
  });
  const video = resolveMovingimageUrl(url, config.data?.whitelabelDomain);
  return {
    ...video,
    isMovingimageUrl: Boolean(video.videoId),
    isLoading: config.isLoading,
    isError: config.isError,
  };
}

export function useMovingimagePlayout(url: string) {
  const video = useMovingimageUrl(url);
  const { videoId = "", isMovingimageUrl } = video;
  const access = useQuery({
    ...once,
    queryKey: ["movingimage get token", { url }],
    queryFn: () => MovingimagePlatformClient.getInstance().getToken(videoId),
    enabled: isMovingimageUrl && !video.isLoading && !video.isError,
  });
  const token = access.data?.token;
  const playerId = access.data?.playerId || video.playerId;
  const playout = useQuery({
    ...once,
    queryKey: ["movingimage get playout video", { playerId, videoId, token }],
    queryFn: () => loadPlayout(videoId, playerId ?? "", token ?? ""),
    enabled: isMovingimageUrl && Boolean(playerId && token),
  });
  const queries = [video, access, playout];
  return {
    isMovingimageUrl,
    videoId: video.videoId,
    playerId,
    token,
    isLoading: queries.some(({ isLoading }) => isLoading),
    isError: queries.some(({ isError }) => isError) || (access.isSuccess && !playerId),
  };
}

/** The platform's description of a video: fails for one that cannot be played. */
async function loadPlayout(videoId: string, playerId: string, token: string): Promise<unknown> {
  const address = path`/play/player/${playerId}/video/${videoId}`;
  const response = await fetch(`${settings().videoPlayoutURL}${address}?token=${encodeURIComponent(token)}`);
  if (!response.ok) throw new Error(`The video platform answered with status ${response.status}`);
  return response.json();
}
