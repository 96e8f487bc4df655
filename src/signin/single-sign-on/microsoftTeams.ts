/** The client library of Microsoft Teams, through which a window opened by Teams talks to it. */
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
  if (!target.microsoftTeams) await loadScript(libraryAddress);
  if (!target.microsoftTeams) throw new Error("The Microsoft Teams library did not load.");
  await target.microsoftTeams.app.initialize();
  return target.microsoftTeams;
}

function loadScript(address: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const script = document.createElement("script");
    script.src = address;
    script.crossOrigin = "anonymous";
    script.onload = () => resolve();
    script.onerror = () => reject(new Error(`Loading ${address} failed.`));
    document.head.append(script);
  });
}
