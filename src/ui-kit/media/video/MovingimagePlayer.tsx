/** Plays a video of the outside video platform with the platform's own player. */
import { css } from "@emotion/react";
import {
  type ReactNode,
  useEffect,
  useEffectEvent,
  useId,
  useImperativeHandle,
  useRef,
  useState,
} from "react";
import { LoadingPlaceholder } from "./LoadingPlaceholder";
import { useMovingimagePlayout } from "./movingimageQueries";
import { createPlatformPlayer, loadPlayerScript, type PlatformPlayer } from "./movingimageScript";
import { useStopWhenLeft } from "./useStopWhenLeft";
import type { VideoPlayerProps } from "./Video";
import { VideoPlaceholder } from "./VideoPlaceholder";

export function MovingimagePlayer(props: VideoPlayerProps): ReactNode {
  const { url, thumbnailUrl, small, autoplay = false, onPlayVideo, onEndVideo, fallback, ref } = props;
  const { videoId, playerId, isLoading, isError } = useMovingimagePlayout(url);
  const script = usePlayerScript();
  // The stage is rendered only from here on, and the player is built into it, so nothing may call
  // `getPlayer` earlier.
  const isReady = !isLoading && !isError && script === "loaded";
  // Several players may stand on one page, and the platform finds its element by this id.
  const elementId = `video${useId()}`;
  const box = useRef<HTMLDivElement>(null);
  // Holds the promise and not the finished player, so a press during the preparation waits for the
  // same player and doesn't build a second one.
  const creation = useRef<Promise<PlatformPlayer>>(null);
  const [player, setPlayer] = useState<PlatformPlayer>();
  const [playing, setPlaying] = useState(autoplay);

  /** Answers the one player of this element. After a failure the next call tries again. */
  const getPlayer = async (): Promise<PlatformPlayer> => {
    creation.current ??= createPlatformPlayer(elementId, videoId ?? "", playerId ?? "");
    try {
      const created = await creation.current;
      // Setting the same player again changes nothing, so the effect that registers the listeners
      // doesn't repeat with each press.
      setPlayer(created);
      return created;
    } catch (error) {
      creation.current = null;
      throw error;
    }
  };
  const start = (created: PlatformPlayer) => {
    created.play();
    setPlaying(true);
    onPlayVideo?.();
  };
  // Before the player exists, this only brings the placeholder back.
  const pause = () => {
    player?.pause();
    setPlaying(false);
  };
  useImperativeHandle(ref, () => ({ pause }));
  useStopWhenLeft(box, pause);

  const prepare = useEffectEvent(getPlayer);
  useEffect(() => {
    // Built before the first press, so that the press itself can start it. After a failure that press tries again.
    if (isReady) prepare().catch(() => setPlaying(false));
  }, [isReady]);

  // Leaves a player alone that is already running. Otherwise the sound is switched first, since
  // browsers commonly refuse to start videos with sound unasked.
  const startByItself = useEffectEvent((created: PlatformPlayer) => {
    if (!autoplay || !created.isPaused()) return;
    created.toggleMute();
    created.play();
    onPlayVideo?.();
  });
  const end = useEffectEvent((created: PlatformPlayer) => {
    // Full screen is left first, as the placeholder that returns lies outside the player's
    // element.
    if (created.isFullscreen()) created.exitFullscreen();
    onEndVideo?.();
    setPlaying(false);
  });
  // Runs once for each player. The cleanup needs the very same functions to take the listeners
  // off, hence the constants, and it silences a video that is still playing when the component
  // goes.
  useEffect(() => {
    if (!player) return;
    const onPlay = () => setPlaying(true);
    const onEnded = () => end(player);
    player.registerEventListener("play", onPlay);
    player.registerEventListener("ended", onEnded);
    startByItself(player);
    return () => {
      player.unregisterEventListener("play", onPlay);
      player.unregisterEventListener("ended", onEnded);
      if (!player.isPaused()) player.pause();
    };
  }, [player]);

  // Without a fallback the picture remains, but it gets no `onPlayVideo`, as there is nothing to
  // start.
  if (isError || script === "failed") {
    return fallback ?? <VideoPlaceholder {...{ small, thumbnailUrl }} />;
  }
  if (!isReady) return <LoadingPlaceholder />;
  // After a failure the platform may have written into its element why it cannot play.
  const play = () => void getPlayer().then(start, () => setPlaying(true));
  // The stage is hidden and not removed while the placeholder shows: the player lives inside it
  // and would lose its element.
  return (
    <>
      <div ref={box} id={elementId} css={stage} style={{ visibility: playing ? "visible" : "hidden" }} />
      {!playing && <VideoPlaceholder {...{ small, thumbnailUrl }} onPlayVideo={play} />}
    </>
  );
}

/**
 * The script is requested once per mount, so "failed" stays until the component is mounted again.
 */
function usePlayerScript(): "loading" | "loaded" | "failed" {
  const [state, setState] = useState<"loading" | "loaded" | "failed">("loading");
  useEffect(() => {
    loadPlayerScript().then(
      () => setState("loaded"),
      () => setState("failed"),
    );
  }, []);
  return state;
}

/**
 * Fills the nearest positioned ancestor, which has to provide the size.
 */
const stage = css`
  position: absolute;
  inset: 0;
  background: #000;
`;
