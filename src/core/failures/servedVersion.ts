/** The commit of the app that the server offers now; nothing when it cannot be reached. */
export async function servedVersion(): Promise<string | undefined> {
  try {
    const startPage = await fetch("/", { cache: "no-cache", signal: AbortSignal.timeout(5000) });
    return /commitHash: "(\w+)"/.exec(await startPage.text())?.[1];
  } catch {
    return undefined;
  }
}
