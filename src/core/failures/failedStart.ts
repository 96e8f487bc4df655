/**
 * What the user sees when the app cannot start, or takes long to: a message and a way to try again, from the start
 * page's own markup, since neither texts nor components may have arrived.
 */
import { servedVersion } from "./servedVersion";

const LONG_START = 15_000;

export function showFailedStart(error: unknown): void {
  // A record of the server's may hold the session.
  console.error(error instanceof Error ? error : (error as { type?: string } | undefined)?.type);
  const wrapper = document.getElementById("wrapper");
  // A dialog that the start has opened leads nowhere any more, and would cover the way on.
  document.querySelectorAll("#wrapper ~ div").forEach((dialog) => dialog.remove());
  wrapper?.replaceChildren(createMessage("failed-start"));
  wrapper?.querySelector<HTMLElement>("[tabindex]")?.focus();
  uncover();
}

/** An answer that never comes would else leave the user with a spinner. */
export function watchStart(): void {
  setTimeout(() => {
    const wrapper = document.getElementById("wrapper");
    if (!wrapper || wrapper.hasChildNodes()) return;
    // While the user is asked something, nobody waits for the app.
    if (document.querySelector("#wrapper ~ div")) return watchStart();
    wrapper.after(createMessage("long-start"));
    uncover();
  }, LONG_START);
}

function createMessage(name: "failed-start" | "long-start"): Node {
  const language = document.documentElement.lang.startsWith("de") ? "de" : "en";
  const template = document.querySelector<HTMLTemplateElement>(`template[data-${name}="${language}"]`);
  const message = template?.content.cloneNode(true) as DocumentFragment | undefined;
  message?.querySelector("button")?.addEventListener("click", tryAgain);
  return message ?? document.createDocumentFragment();
}

/** Without a connection the message stays: a browser would put an error page of its own in its place. */
async function tryAgain({ currentTarget }: Event): Promise<void> {
  const button = currentTarget as HTMLButtonElement;
  button.ariaBusy = "true";
  if (await servedVersion()) location.reload();
  else button.ariaBusy = null;
}

/** A native shell covers the app until it is told not to. The bridge to it may not be there yet. */
function uncover(): void {
  window.nativeContainer?.launchimage?.hide?.({});
}
