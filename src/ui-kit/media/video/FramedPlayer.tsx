/** Plays a video of one of the common video sites with the site's own player. */
import { useTranslate } from "../../../core/adapters/i18n";
import { css } from "@emotion/react";
import { type ReactNode, useImperativeHandle, useRef, useState } from "react";
import { useStopWhenLeft } from "./useStopWhenLeft";
import type { VideoPlayerProps } from "./Video";
import { VideoPlaceholder } from "./VideoPlaceholder";
import { sitePlayer } from "./videoSites";

export function FramedPlayer(props: VideoPlayerProps): ReactNode {
  const t = useTranslate();
  const { url, thumbnailUrl, small, autoplay = false, onPlayVideo, ref } = props;
  const [isOpen, setOpen] = useState(autoplay);
  const frame = useRef<HTMLIFrameElement>(null);
  // The player belongs to another site and isn't controlled from here, so stopping removes the
  // whole frame. The placeholder comes back, and the next press loads the player anew.
  const stop = () => setOpen(false);
  // The parent's `pause` therefore loses the position in the video.
  useImperativeHandle(ref, () => ({ pause: stop }));
  useStopWhenLeft(frame, stop);

  // Tells the parent at the press; a video that plays by itself is reported when its frame has
  // loaded.
  const start = () => {
    onPlayVideo?.();
    setOpen(true);
  };
  if (!isOpen) return <VideoPlaceholder {...{ small, thumbnailUrl }} onPlayVideo={start} />;
  // The address must already contain a query, because the mute parameters for autoplay are
  // appended with `&`.
  const player = sitePlayer(url);
  return (
    <iframe
      ref={frame}
      css={look}
      title={t("video.player")}
      src={autoplay ? `${player}&mute=1&muted=1` : player}
      // Whoever has pressed the button goes on in the player.
      onLoad={() => (autoplay ? onPlayVideo?.() : frame.current?.focus({ preventScroll: true }))}
      allow="autoplay; fullscreen; encrypted-media; picture-in-picture"
      sandbox="allow-scripts allow-same-origin allow-popups allow-popups-to-escape-sandbox allow-presentation"
      referrerPolicy="strict-origin-when-cross-origin"
    />
  );
}

const look = css`
  position: absolute;
  inset: 0;
  width: 100%;
  height: 100%;
  border: 0;
  background: #000;
`;
