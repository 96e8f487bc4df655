/** The client library of Microsoft Teams, through which a window opened by Teams talks to it. */
import { loadScript } from "../../core/common/loadScript";

const libraryAddress = "https://res.cdn.office.net/teams-js/2.31.1/js/MicrosoftTeams.min.js";

export interface MicrosoftTeams {
  app: { initialize(): Promise<void> };
  authentication: {
    authenticate(options: { url: string; width: number; height: number }): Promise<string>;
    notifySuccess(result: string): void;
  };
}

/** Answers once the library is ready for use. */
export async function loadMicrosoftTeams(): Promise<MicrosoftTeams> {
  const target = window as { microsoftTeams?: MicrosoftTeams };
  if (!target.microsoftTeams) await loadScript(libraryAddress, { crossOrigin: "anonymous" });
  if (!target.microsoftTeams) throw new Error("The Microsoft Teams library did not load.");
  await target.microsoftTeams.app.initialize();
  return target.microsoftTeams;
}
