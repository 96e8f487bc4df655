/** Plays films where they stand. */
import { css } from "@emotion/react";
import { type ReactNode, useImperativeHandle, useRef, useState } from "react";
import { defaultOnError } from "../../errors/defaultOnError";
import { sanitizeURL } from "../../html/sanitize";
import { filmKind, filmPlayers } from "./filmPlayers";
import { useStopWhenLeft } from "./useStopWhenLeft";
import type { VideoPlayerProps } from "./Video";
import { VideoPlaceholder } from "./VideoPlaceholder";

export function VideoPlayer(props: VideoPlayerProps): ReactNode {
  const { thumbnailUrl, small, autoplay = false, onPlayVideo, onEndVideo, fallback, ref } = props;
  // This site's player can be done without, as it also offers its videos as streams.
  const url = props.url.replace(/^https:\/\/stream\.mux\.com\/\w+(?=$|\?)/, "$&.m3u8");
  const [playing, setPlaying] = useState(autoplay);
  const [started, setStarted] = useState(autoplay);
  // Nothing of a video loads before somebody wants to see it. Afterwards the player stays, to go on where it was.
  const [opened, setOpened] = useState(autoplay);
  const box = useRef<HTMLDivElement>(null);
  const media = useRef<HTMLVideoElement>(null);

  const stop = () => {
    setPlaying(false);
    setStarted(false);
  };
  useImperativeHandle(ref, () => ({ pause: stop }));
  useStopWhenLeft(box, stop);

  const kind = filmKind(url);
  if (!kind) return fallback ?? <VideoPlaceholder {...{ small, thumbnailUrl }} />;

  const start = () => {
    // The player takes the focus from the button that goes.
    setTimeout(() => media.current?.focus({ preventScroll: true }));
    onPlayVideo?.();
    setOpened(true);
    setPlaying(true);
    setStarted(true);
  };
  /** Its picture and button come back, for another try. */
  const fail = () => {
    stop();
    setOpened(false);
    if (!autoplay) defaultOnError({ type: "unknown-error" });
  };
  const picture = sanitizeURL(thumbnailUrl);
  const Film = filmPlayers[kind];
  return (
    <>
      {opened && (
        <div
          ref={box}
          css={stage}
          style={{
            visibility: started ? "visible" : "hidden",
            backgroundImage: picture && `url("${picture}")`,
          }}
        >
          <Film
            ref={media}
            src={url}
            playing={playing}
            muted={autoplay}
            controls
            playsInline
            width="100%"
            height="100%"
            onReady={autoplay ? () => onPlayVideo?.() : undefined}
            onPlay={() => setPlaying(true)}
            onPause={() => setPlaying(false)}
            onError={fail}
            onEnded={() => {
              onEndVideo?.();
              stop();
            }}
          />
        </div>
      )}
      {!started && <VideoPlaceholder {...{ small, thumbnailUrl }} onPlayVideo={start} />}
    </>
  );
}

const stage = css`
  position: absolute;
  inset: 0;
  display: grid;
  align-items: center;
  background: #000 center / contain no-repeat;
`;
