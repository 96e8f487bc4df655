/**
 * What the user sees when the app cannot start: a message and a way to try again, from the start page's own
 * markup, since neither texts nor components may have arrived.
 */
export function showFailedStart(error: unknown): void {
  // A record of the server's may hold the session.
  console.error(error instanceof Error ? error : (error as { type?: string } | undefined)?.type);
  const language = document.documentElement.lang === "de" ? "de" : "en";
  const template = document.querySelector<HTMLTemplateElement>(`template[data-failed-start="${language}"]`);
  const wrapper = document.getElementById("wrapper");
  if (!template || !wrapper) return;
  wrapper.replaceChildren(template.content.cloneNode(true));
  wrapper.querySelector("button")?.addEventListener("click", () => location.reload());
  wrapper.querySelector<HTMLElement>("[tabindex]")?.focus();
  // A native shell covers the app until it is told not to. The bridge to it may not be there yet.
  window.nativeContainer?.launchimage?.hide?.({});
}
