/** Finds what scrolls the current page, and scrolls it. */
import { wait } from "../../core/common/debounce";
import { decodeURLText } from "../../core/common/decodeURLText";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { navigationMgr } from "../../core/page/navigationMgr";
import { yq } from "../../core/yq";
import { prefersReducedMotion } from "./prefersReducedMotion";

export type Scroller = HTMLElement | Window;

const timers = new WeakMap<Scroller, number>();
const interval = 10;
const smallestStep = 15;
/** A heading that is jumped to should not touch the header. */
const roomAboveTarget = 24;

const isWindow = (scroller: Scroller): scroller is Window => scroller === window;
const position = (scroller: Scroller) => (isWindow(scroller) ? scroller.scrollY : scroller.scrollTop);

/** The page's element when it scrolls itself, else the part of it that does. */
function pageScroller(): HTMLElement | undefined {
  const page = navigationMgr()?.getPage()?.widget;
  if (!page) return undefined;
  const scrollsItself = page.classList.contains("scrolling") && !page.classList.contains("iframe");
  return scrollsItself ? page : (page.querySelector<HTMLElement>(".scrolling") ?? undefined);
}

/** What scrolls the current page: on phones a part of it, elsewhere the window. */
export async function getDefaultScrollable(): Promise<Scroller | undefined> {
  return App.isMobile ? pageScroller() : window;
}

export async function scrollToElement(
  element: Element | null | undefined,
  offset = 0,
  scroller?: Scroller | null,
): Promise<void> {
  const chosen = scroller ?? (await getDefaultScrollable());
  if (!element || !chosen) return;
  scrollTo(chosen, position(chosen) + element.getBoundingClientRect().top - offset);
}

/** Scrolls in growing steps that slow down towards the target; at once for people who want less motion. */
export function scrollTo(scroller: Scroller | null | undefined, target: number, stepNumber = 0): void {
  if (!scroller) return;
  const way = target - position(scroller);
  const distance = Math.abs(way);
  const step = Math.max(Math.floor((stepNumber * distance) / (distance < 1000 ? 15 : 30)), smallestStep);
  const isLast = distance <= step || prefersReducedMotion();
  if (stepNumber === 0) clearTimeout(timers.get(scroller));
  stopMomentum(scroller, !isLast);
  scrollBy(scroller, isLast ? way : Math.sign(way) * step);
  if (isLast) return;
  timers.set(
    scroller,
    window.setTimeout(() => scrollTo(scroller, target, stepNumber + 1), interval),
  );
}

/** On iOS, a page that still moves by itself would not follow. */
function stopMomentum(scroller: Scroller, stopped: boolean): void {
  if (App.isIOS && !isWindow(scroller)) scroller.classList.toggle("stop-momentum", stopped);
}

/** To where the page began, unless something lies over it. */
export function scrollToPageTop(): void {
  if (Object.keys(yq._dialogs).length > 0 || document.querySelector(".pswp--open")) return;
  const page = navigationMgr()?.getPage() as { initialScrollOffset?: number } | undefined;
  const offset = page?.initialScrollOffset ?? 0;
  scrollTo(pageScroller(), offset);
  // Wide screens scroll the whole window, and some pages have a part that scrolls by itself.
  if (!App.isMobile) scrollTo(window, offset);
}

export function scrollBy(scroller: Scroller, delta: number): void {
  scroller.scrollBy({ top: delta, behavior: "instant" });
}

export function scrollToPosition(scroller: Scroller, top: number): void {
  scroller.scrollTo({ top, behavior: "instant" });
}

export async function scrollToTop(scroller?: Scroller | null): Promise<void> {
  const chosen = scroller ?? (await getDefaultScrollable());
  if (chosen) scrollToPosition(chosen, 0);
}

export function scrollToElementById(id: string): Promise<void> {
  return scrollToElement(document.getElementById(id), getHeaderOffset());
}

/** Links reach this in lower case, so the names of the targets are compared without regard to case. */
export async function scrollToElementByHash(hash: string): Promise<void> {
  const name = decodeURLText(hash.replace(/^#/, "")).toLowerCase();
  const page = navigationMgr()?.getPage()?.widget ?? document.body;
  const targets = Array.from(page.querySelectorAll("[id], a[name]"));
  const element = targets.find((target) =>
    [target.id, target.getAttribute("name")].some((value) => value?.toLowerCase() === name),
  );
  await reveal(element);
  await scrollToElement(element, getHeaderOffset() + roomAboveTarget);
}

/** What hides the element, such as a closed panel, hears of it as it would from the browser, and then needs a moment. */
export async function reveal(element?: Element): Promise<void> {
  const isSeen =
    element?.dispatchEvent(new Event("beforematch", { bubbles: true, cancelable: true })) ?? true;
  if (!isSeen) await wait(250);
}

/** Height of the header that covers the top of the page. */
export function getHeaderOffset(): number {
  if (!App.isMobile) {
    const wrapper = document.getElementById("wrapper");
    return wrapper ? Number.parseInt(getComputedStyle(wrapper).paddingTop, 10) || 0 : 0;
  }
  const header = FlagMgr.has(FeatureFlag.PAGES_REWORK) ? ".header-container" : ".page-header";
  return document.querySelector<HTMLElement>(header)?.offsetHeight ?? 0;
}
