/** What stands in a text only until somebody has finished writing there. */
import { isElement } from "../component/nodes";
import type { MarkupConversion } from "./convertMarkup";

/** On a line that waits for a writer who may have nothing more to say. */
export const offeredLine = "data-offered-line";

/** Around the "@" of a mention, and what has been typed behind it. */
export const mentionInput = "plugin-mentions-input";

export const unfinishedMarkup: MarkupConversion = {
  toStored(root) {
    for (const input of root.querySelectorAll(`.${mentionInput}`)) input.replaceWith(...input.childNodes);
    for (const line of root.querySelectorAll(`[${offeredLine}]`)) {
      line.removeAttribute(offeredLine);
      const isUsed = line.nextElementSibling || line.textContent?.trim() || line.querySelector("img");
      if (isUsed || !line.previousElementSibling) continue;
      const { previousSibling } = line;
      if (previousSibling && !isElement(previousSibling)) previousSibling.remove();
      line.remove();
    }
  },
};
