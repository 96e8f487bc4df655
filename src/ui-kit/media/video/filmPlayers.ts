/**
 * The players of films. The library behind them would choose one by itself, and for some addresses load the scripts of
 * other sites into the app's page.
 */
import type { ComponentProps, ComponentType } from "react";
import HtmlPlayer from "react-player/HtmlPlayer";
import { canPlay } from "react-player/patterns";
import { createReactPlayer } from "react-player/ReactPlayer";
import { lazyPart } from "../../lazy/lazyPart";

type FilmPlayer = ReturnType<typeof createReactPlayer>;
type FilmPlayerProps = ComponentProps<FilmPlayer>;

function playerWith(element: ComponentType<never>): FilmPlayer {
  const player = { key: "film", name: "film", canPlay: () => true, player: element as ComponentType };
  return createReactPlayer([player], player);
}

export const filmPlayers = {
  file: playerWith(HtmlPlayer),
  hls: lazyPart<FilmPlayerProps>(async () => playerWith((await import("hls-video-element/react")).default)),
  dash: lazyPart<FilmPlayerProps>(async () => playerWith((await import("dash-video-element/react")).default)),
};

/** Nothing for an address that is no film. */
export function filmKind(url: string): keyof typeof filmPlayers | undefined {
  if (canPlay.hls(url)) return "hls";
  if (canPlay.dash(url)) return "dash";
  return canPlay.html(url) ? "file" : undefined;
}
