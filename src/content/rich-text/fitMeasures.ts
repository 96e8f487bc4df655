/** Older texts were measured for other screens and letters. */
import { App } from "../../core/config/App";

const sides = ["margin-left", "margin-right", "padding-left", "padding-right", "text-indent"];

/** Tables grow by themselves, the others hold no words. */
const keepsHeight = "table, tr, td, th, img, video, iframe, .video";
/** They fill the box around them. */
const fillsBox = ":scope > img:only-child, iframe";

export function fitMeasures(root: Element): void {
  for (const element of root.querySelectorAll<HTMLElement>(
    ":is([style*=height], [style*=margin], [style*=padding], [style*=indent])",
  )) {
    const stored = element.getAttribute("style") ?? "";
    if (!element.matches(keepsHeight) && !element.querySelector(fillsBox)) growWithWords(element.style);
    if (App.isCompact) limitRoom(element.style);
    if (element.getAttribute("style") !== stored) element.dataset.storedStyle ??= stored;
  }
}

/** For markup that is to be stored again. */
export function leaveMeasures(root: Element): void {
  for (const element of root.querySelectorAll<HTMLElement>("[data-stored-style]")) {
    element.setAttribute("style", element.dataset.storedStyle ?? "");
    delete element.dataset.storedStyle;
  }
}

/** Else they would be cut off, or run into the next lines. */
function growWithWords(style: CSSStyleDeclaration): void {
  const isShare = style.height.endsWith("%");
  if (isShare || /auto|scroll/.test(style.overflow + style.overflowY) || !Number.parseFloat(style.height))
    return;
  style.minHeight ||= style.height;
  style.height = "auto";
}

/** Room that was left beside the lines, for a picture or as letters do, would leave none for words. */
function limitRoom(style: CSSStyleDeclaration): void {
  for (const side of sides) {
    const room = style.getPropertyValue(side);
    if (Number.parseFloat(room) > 0) style.setProperty(side, `min(${room}, 25%)`);
  }
}
