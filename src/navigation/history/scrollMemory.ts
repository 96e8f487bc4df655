/**
 * Brings a page that is reached by "back", "forward" or reload to where it was left. The browser's own way comes
 * too early, as pages load their content after the address has changed.
 */
import { forgetOldSteps } from "./forgetOldSteps";

const STORAGE_KEY = "scrollOffsets";
/** How long content may take to become as high as it was. */
const PATIENCE = 5000;

let offsets = new Map<string, number>();
/** The links that were followed by key. Whoever comes back goes on from there. */
const followedLinks = new Map<string, string>();
let pending: { key: string; stop: () => void } | undefined;

export function startScrollMemory(currentKey: () => string): void {
  window.history.scrollRestoration = "manual";
  offsets = readOffsets();
  // Safari shows the top of a window that it has kept while another site was open.
  window.addEventListener("pageshow", ({ persisted }) => persisted && restoreScroll(currentKey()));
  window.addEventListener("pagehide", () => {
    rememberScroll(currentKey());
    try {
      sessionStorage.setItem(STORAGE_KEY, JSON.stringify([...offsets]));
    } catch {
      // Without storage the next start begins at the top.
    }
  });
}

/** Whether the page of that step was left further down, so that whoever comes back goes on from there. */
export const hasPlace = (key: string): boolean => offsets.has(key);

function readOffsets(): Map<string, number> {
  try {
    return new Map(JSON.parse(sessionStorage.getItem(STORAGE_KEY) ?? "[]") as [string, number][]);
  } catch {
    return new Map();
  }
}

/** To be called before the page of that step is left. */
export function rememberScroll(key: string): void {
  const isUnderWay = pending?.key === key;
  pending?.stop();
  // A page that has not come back to its offset yet keeps it.
  const offset = isUnderWay ? offsets.get(key) : scrollOffset();
  offsets.delete(key);
  if (offset) offsets.set(key, offset);
  forgetOldSteps(offsets);
  const link = document.querySelector("#content a:focus-visible")?.getAttribute("href");
  followedLinks.delete(key);
  if (link) followedLinks.set(key, link);
  forgetOldSteps(followedLinks);
}

/** While a dialog holds the page still, the page's offset stands in the wrapper's position. */
function scrollOffset(): number {
  const heldAt = Number.parseFloat(document.getElementById("wrapper")?.style.top ?? "");
  return heldAt < 0 ? -heldAt : window.scrollY;
}

/** Scrolls as soon as there is enough content, unless the user scrolls first. */
export function restoreScroll(key: string): void {
  pending?.stop();
  const offset = offsets.get(key);
  if (!offset) focusFollowedLink(key);
  if (!offset || arrives()) return;

  const gestures = ["wheel", "touchstart", "pointerdown", "keydown"];
  const observer = new ResizeObserver(() => {
    if (arrives()) stop();
  });
  const timer = setTimeout(stop, PATIENCE);
  for (const gesture of gestures) window.addEventListener(gesture, stop, { passive: true });
  observer.observe(document.body);
  pending = { key, stop };

  function arrives(): boolean {
    const isThere = scrollsTo(offset as number);
    if (isThere) focusFollowedLink(key);
    return isThere;
  }

  function stop(): void {
    observer.disconnect();
    clearTimeout(timer);
    for (const gesture of gestures) window.removeEventListener(gesture, stop);
    pending = undefined;
  }
}

function scrollsTo(offset: number): boolean {
  window.scrollTo(0, offset);
  return Math.abs(window.scrollY - offset) < 2;
}

function focusFollowedLink(key: string): void {
  const address = followedLinks.get(key);
  const link = address && document.querySelector<HTMLElement>(`#content a[href="${CSS.escape(address)}"]`);
  if (link) link.focus({ preventScroll: true });
}
