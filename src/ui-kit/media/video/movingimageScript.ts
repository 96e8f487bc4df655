/** The video platform's own player: its script, and players in elements of the page. */
import { MovingimagePlatformClient } from "../../../core/api/MovingimagePlatformClient";
import { wait } from "../../../core/common/debounce";
import { loadScript } from "../../../core/common/loadScript";
import { settings } from "../../links/settings";

/** As the platform's script offers it. */
export interface PlatformPlayer {
  registerEventListener(event: "play" | "ended", listener: () => void): void;
  unregisterEventListener(event: "play" | "ended", listener: () => void): void;
  isPaused(): boolean;
  toggleMute(): void;
  play(): unknown;
  pause(): void;
  isFullscreen(): boolean;
  exitFullscreen(): unknown;
}

interface PlayerLibrary {
  Collection: {
    addPlayerById(
      elementId: string,
      options: { success: (player: PlatformPlayer) => void; parameters: Record<string, unknown> },
    ): void;
  };
}

const failure = "MI player could not be initialized";
const checkInterval = 500;
const maxChecks = 20;

/** Elements of the page can be reached under the same global name: an anchor "VideoPlayer" in a text is no player. */
function library(): PlayerLibrary | undefined {
  const { VideoPlayer } = globalThis as { VideoPlayer?: Partial<PlayerLibrary> };
  const isLoaded = typeof VideoPlayer?.Collection?.addPlayerById === "function";
  return isLoaded ? (VideoPlayer as PlayerLibrary) : undefined;
}

/** After a failure it can be tried again. */
export async function loadPlayerScript(): Promise<void> {
  await loadScript(`${settings().videoEmbedURL}/v2/embed.js`).catch((cause: unknown) => {
    throw new Error(failure, { cause });
  });
}

export async function createPlatformPlayer(
  elementId: string,
  videoId: string,
  playerId: string,
): Promise<PlatformPlayer> {
  const { Collection } = await waitForLibrary();
  const { token } = await MovingimagePlatformClient.getInstance().getToken(videoId);
  const { videoEmbedURL, videoPlayoutURL } = settings();
  return new Promise((success) => {
    Collection.addPlayerById(elementId, {
      success,
      parameters: {
        configType: "vmpro",
        playerId,
        videoId,
        apiUrl: `${videoPlayoutURL}/play`,
        flashPath: `${videoEmbedURL}/v2/`,
        token,
      },
    });
  });
}

/** The script may go on loading parts of itself. */
async function waitForLibrary(): Promise<PlayerLibrary> {
  await loadPlayerScript();
  for (let check = 0; check < maxChecks; check++) {
    const loaded = library();
    if (loaded) return loaded;
    await wait(checkInterval);
  }
  throw new Error(failure);
}
