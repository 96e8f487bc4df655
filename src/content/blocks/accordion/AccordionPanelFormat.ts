/** The panels of an accordion: how they are stored, and how drawn ones are opened from outside. */
import { App } from "../../../core/config/App";
import type { SafeHtml } from "../../../ui-kit/html/sanitize";
import { BlockVisibility } from "../base/BlockVisibility";
import { BOGUS_BREAK } from "../base/EditorBlockConstants";
import { ACCORDION_BLOCK_TAG } from "./accordionBlock";

export const PANEL_ATTRIBUTE = "data-panel";
export const PANEL_TITLE_ATTRIBUTE = "data-title";
export const PANEL_CONTENT_ATTRIBUTE = "data-content";

/** Both are markup. */
export interface AccordionPanel {
  title?: SafeHtml;
  content?: SafeHtml;
}

export const serializePanels = (panels: AccordionPanel[]): string =>
  panels
    .map(
      ({ title, content }) =>
        `<div ${PANEL_ATTRIBUTE}=""><div ${PANEL_TITLE_ATTRIBUTE}="">${title || BOGUS_BREAK}</div>` +
        `<div ${PANEL_CONTENT_ATTRIBUTE}="">${content || BOGUS_BREAK}</div></div>`,
    )
    .join("");

/** From a block that is stored or drawn. */
export function parsePanels(block: Element): AccordionPanel[] {
  const panels = BlockVisibility.getParseRootEl(block).querySelectorAll(`:scope > [${PANEL_ATTRIBUTE}]`);
  return Array.from(panels, (panel) => {
    const read = (attribute: string) =>
      panel.querySelector(`[${attribute}]`)?.innerHTML as SafeHtml | undefined;
    return { title: read(PANEL_TITLE_ATTRIBUTE), content: read(PANEL_CONTENT_ATTRIBUTE) };
  });
}

const drawnPanel = `${ACCORDION_BLOCK_TAG} > div > div[${PANEL_ATTRIBUTE}]`;

function* panelsAround(element?: Element | null): Generator<Element> {
  let panel = element?.closest(drawnPanel);
  while (panel) {
    yield panel;
    panel = panel.parentElement?.closest(drawnPanel);
  }
}

const isOpen = (panel: Element) =>
  panel.querySelector("[aria-expanded]")?.getAttribute("aria-expanded") === "true";

/** After the event that leads to it. */
function toggle(panel: Element): void {
  const header = panel.firstElementChild;
  const target = (App.isIOS ? header?.lastElementChild : header) as HTMLElement | null | undefined;
  setTimeout(() => target?.click());
}

/** Opens the panels around an element that people are led to, and closes those that they leave. */
export function syncPanelsWithFocus(entered?: Element | null, left?: Element | null): void {
  for (const panel of panelsAround(entered)) if (!isOpen(panel)) toggle(panel);
  for (const panel of panelsAround(left)) {
    if (entered && panel.contains(entered)) return;
    const block = panel.closest(ACCORDION_BLOCK_TAG);
    const closesByItself =
      block?.getAttribute("auto-collapse") === "true" && entered && block.contains(entered);
    if (isOpen(panel) && !closesByItself) toggle(panel);
  }
}
