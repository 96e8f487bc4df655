/**
 * The players of the common video sites. They run in frames of their own: a script of theirs in the app's page could
 * read whatever the user can.
 */

import { parseURL } from "../../../core/common/parseURL";

type Address = (id: string, url: URL) => string;

const host = (name: string) => new RegExp(`(?:^|\\.)${name}$`);
const youtube: Address = (id) =>
  `https://www.youtube-nocookie.com/embed/${id}?autoplay=1&playsinline=1&rel=0`;

/** Host, what the path and query hold, and where the player is. The first match counts. */
const sites: [host: RegExp, address: RegExp, player: Address][] = [
  [host("youtu\\.be"), /^\/([\w-]{11})/, withStart(youtube)],
  [
    host("youtube(?:-nocookie|education)?\\.com"),
    /^\/(?:(?:embed|v|shorts|live|watch)\/|watch\?(?:.*&)?v=)([\w-]{11})/,
    withStart(youtube),
  ],
  [
    host("youtube\\.com"),
    /^\/playlist\?(?:.*&)?list=([\w-]+)/,
    (id) => `https://www.youtube-nocookie.com/embed/videoseries?list=${id}&autoplay=1&playsinline=1`,
  ],
  [host("vimeo\\.com"), /^\/event\/(\d+)/, (id) => `https://vimeo.com/event/${id}/embed?autoplay=1`],
  [host("vimeo\\.com"), /^\/(?:[^?]*\/)?(\d+)(?=[/?]|$)/, vimeo],
  [
    host("(?:wistia\\.(?:com|net)|wi\\.st)"),
    /^\/(?:medias|embed)\/(?:iframe\/)?(\w+)/,
    (id) => `https://fast.wistia.net/embed/iframe/${id}?autoPlay=true`,
  ],
  [host("open\\.spotify\\.com"), /^\/(?:embed\/)?(\w+\/\w+)/, (id) => `https://open.spotify.com/embed/${id}`],
  [host("twitch\\.tv"), /^\/(?:videos?\/|\?video=v?)(\d+)/, (id) => twitch("video", id)],
  [host("twitch\\.tv"), /^\/(\w+)/, (id) => twitch("channel", id)],
  [
    host("tiktok\\.com"),
    /^\/(?:player\/v1|share\/video|@[^/]+\/video)\/(\d+)/,
    (id) => `https://www.tiktok.com/player/v1/${id}?autoplay=1`,
  ],
];

/** The address of the site's player for a video, which starts by itself; none for films that need no such player. */
export function sitePlayer(address: string): string | undefined {
  const url = parseURL(address);
  if (!url || /\.(?:mp4|webm|mov|m4v|og[gv]|m3u8)$/i.test(url.pathname)) return undefined;
  for (const [site, pattern, player] of sites) {
    const id = site.test(url.hostname) && pattern.exec(url.pathname + url.search)?.[1];
    if (id) return player(id, url);
  }
  return undefined;
}

/** From a link such as "...?t=1m30s". */
function withStart(player: Address): Address {
  return (id, url) => {
    const [, minutes = 0, seconds = 0] =
      /^(?:(\d+)m)?(?:(\d+)s?)?$/.exec(url.searchParams.get("t") ?? "") ?? [];
    const start = Number(minutes) * 60 + Number(seconds);
    return player(id, url) + (start ? `&start=${start}` : "");
  };
}

/** Videos that are not listed carry a key, in their path or their query. */
function vimeo(id: string, { pathname, searchParams }: URL): string {
  const key = searchParams.get("h") ?? new RegExp(`/${id}/(\\w+)`).exec(pathname)?.[1];
  return `https://player.vimeo.com/video/${id}?autoplay=1${key ? `&h=${encodeURIComponent(key)}` : ""}`;
}

const twitch = (kind: string, id: string) =>
  `https://player.twitch.tv/?${kind}=${id}&parent=${location.hostname}&autoplay=true`;
