/** Older texts were measured for other screens and letters. */
import { App } from "../../core/config/App";

const sides = ["margin-left", "margin-right", "padding-left", "padding-right", "text-indent"];

export function fitMeasures(root: Element): void {
  for (const { style } of root.querySelectorAll<HTMLElement>(
    "[style*=height]:not(img, video, iframe, :has(> img:only-child))",
  ))
    growWithWords(style);
  // Room that was left beside the lines, for a picture or as letters do, would leave none for words.
  if (!App.isCompact) return;
  for (const { style } of root.querySelectorAll<HTMLElement>(
    ":is([style*=margin], [style*=padding], [style*=indent])",
  ))
    for (const side of sides) {
      const room = style.getPropertyValue(side);
      if (Number.parseFloat(room) > 0) style.setProperty(side, `min(${room}, 25%)`);
    }
}

/** Else they would be cut off, or run into the next lines. */
function growWithWords(style: CSSStyleDeclaration): void {
  if (/auto|scroll/.test(style.overflow + style.overflowY) || !Number.parseFloat(style.height)) return;
  style.minHeight ||= style.height;
  style.height = "auto";
}
