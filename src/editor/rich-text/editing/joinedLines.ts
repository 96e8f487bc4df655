/** Where somebody joins two lines, browsers wrap the text into a style that means nothing. */
import type { MarkupConversion } from "../component/convertMarkup";

const property = "text-wrap-mode";

export const joinedLines: MarkupConversion = {
  toStored(root) {
    for (const element of root.querySelectorAll<HTMLElement>(`[style*="${property}"]`)) {
      element.style.removeProperty(property);
      if (!element.getAttribute("style")) element.removeAttribute("style");
      if (element.localName === "span" && !element.hasAttributes())
        element.replaceWith(...element.childNodes);
    }
  },
};
