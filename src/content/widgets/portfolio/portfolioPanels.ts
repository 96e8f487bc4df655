/** The panels of a portfolio: as they are stored, and as editors see and change them. */
import { parseInert } from "../../../ui-kit/html/inertDocument";
import { type CropInfo, readCrop } from "../cropImage";
import { writeElement } from "../placeholder";

/** Title and description are markup. */
export interface PortfolioPanel {
  title?: string;
  description?: string;
  imageUrl?: string | null;
  /** Where the panel leads. */
  url?: string | null;
  /**
   * Null when the panel has no picture.
   */
  cropInfo?: CropInfo | null;
}

/**
 * Serves both the stored markup and the editor's. A text whose element is missing is undefined,
 * unlike an empty one, and getCode relies on that difference.
 */
const textsOf = (panel: Element) => ({
  title: panel.querySelector("div[data-panel-title]")?.innerHTML,
  description: panel.querySelector("div[data-panel-description]")?.innerHTML,
});

export function readPanels(storedHtml: string): PortfolioPanel[] {
  // Only direct children count, so a data-panel attribute deeper in a description doesn't make
  // another panel.
  return Array.from(parseInert(storedHtml).querySelectorAll(":scope > [data-panel]"), (panel) => {
    const attribute = (name: string) => panel.getAttribute(`data-panel-${name}`);
    const imageUrl = attribute("image");
    const [x, y] = [attribute("crop-origin-x"), attribute("crop-origin-y")];
    const [width, height] = [attribute("crop-width"), attribute("crop-height")];
    // A panel without a picture is stored with an empty address, so its crop is not read.
    const cropInfo = imageUrl ? readCrop({ x, y, width, height }) : null;
    return { ...textsOf(panel), imageUrl, url: attribute("link"), cropInfo };
  });
}

/** What stands in the editor at the moment. */
export function readEditedTexts(wrapperHTML = ""): Pick<PortfolioPanel, "title" | "description">[] {
  const row = parseInert(wrapperHTML).querySelector(".ui-commons__portfolio-widget__wrapper");
  // Without a row, as for a new widget, the list is empty.
  return Array.from(row?.children ?? [], textsOf);
}

export const writePanels = (panels: PortfolioPanel[]): string => panels.map(writePanel).join("");

/**
 * The counterpart of readPanels; attribute names have to match in both. Without a crop the four
 * crop attributes are left out, while the picture's attribute is written even when empty.
 */
const writePanel = ({ title = "", description = "", imageUrl, url, cropInfo }: PortfolioPanel): string =>
  writeElement(
    {
      "data-panel": "",
      "data-panel-image": imageUrl ?? "",
      "data-panel-crop-width": cropInfo?.width,
      "data-panel-crop-height": cropInfo?.height,
      "data-panel-crop-origin-x": cropInfo?.x,
      "data-panel-crop-origin-y": cropInfo?.y,
      "data-panel-link": url || null,
    },
    `<div data-panel-title="">${title}</div><div data-panel-description="">${description}</div>`,
  );
