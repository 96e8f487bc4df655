/**
 * The first code of every start: finds out where the client runs, tells it to everyone, and fetches the rest.
 * The build puts it into the start page itself, so it shares no module with other code.
 */
import { showFailedStart, watchStart } from "../../core/failures/failedStart";
import { detectPlatform } from "./platform";

/** Address of the start-up chain's code, filled in by the build. */
declare const __STARTUP_CHAIN__: string;

type StartupChain = typeof import("./startupChain");

/** A hosting page may keep the code at an address of its own. */
function chainAddress(): string {
  const { immutableStaticsUrl } = window as { immutableStaticsUrl?: string };
  if (!immutableStaticsUrl) return __STARTUP_CHAIN__;
  const file = __STARTUP_CHAIN__.split("/").pop();
  return `${immutableStaticsUrl.replace(/\/?$/, "/")}js/${file}`;
}

function containerPlatform(): "ios" | "android" | undefined {
  const container = window.nativeContainer;
  if (!container || container.fake) return undefined;
  return container.is.ios ? "ios" : "android";
}

function markPlatform(): void {
  const flags = detectPlatform({
    userAgent: navigator.userAgent,
    path: location.pathname,
    hash: location.hash,
    search: location.search,
    hasTouch: "ontouchstart" in window,
    screenWidth: screen.width,
    pixelRatio: devicePixelRatio,
    isStandalone: matchMedia("(display-mode: standalone)").matches,
    container: containerPlatform(),
  });
  Object.assign(window.yq, flags);
  const root = document.documentElement;
  root.classList.add(...(flags._classes ?? []));
  // The page speaks English and German itself, until the app's texts arrive.
  if (navigator.language.startsWith("de")) root.lang = "de";
}

/** Nobody could use the app without the styles that stand in the start page's body: lost ones are asked for again. */
function guardStyles(): void {
  let attempts = 0;
  const onError = ({ target: link }: Event) => {
    if (!(link instanceof HTMLLinkElement) || link.rel !== "stylesheet" || !document.body.contains(link))
      return;
    attempts += 1;
    const next = link.cloneNode();
    link.dataset.isLost = "true";
    if (attempts < 4) setTimeout(() => link.replaceWith(next), 200 * 2 ** attempts);
    else showFailedStart(new Error(`${link.href} could not be loaded`));
  };
  window.addEventListener("error", onError, true);
  document.addEventListener("load", refuseForeignAnswer, true);
}

/** Browsers take any page for a style file without rules, such as the sign-in page of a hotel's network. */
function refuseForeignAnswer(event: Event): void {
  const { target: link } = event;
  // Only our own links name an origin; the rules of others may be out of reach.
  if (!(link instanceof HTMLLinkElement) || link.crossOrigin === null) return;
  if (link.sheet?.cssRules.length !== 0) return;
  event.stopImmediatePropagation();
  link.dispatchEvent(new Event("error"));
}

async function startApp(): Promise<void> {
  try {
    guardStyles();
    markPlatform();
    watchStart();
    const chain = (await import(/* @vite-ignore */ chainAddress())) as StartupChain;
    await chain.start();
  } catch (error) {
    showFailedStart(error);
  }
}

void startApp();
