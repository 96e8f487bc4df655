/** Stored text must not take the ids by which the app, its styles and scripts of tenants know the parts around the pages. */
import { changeHtml } from "../../ui-kit/html/inertDocument";
import type { SafeHtml } from "../../ui-kit/html/sanitize";

const ids = ["wrapper", "header", "menu", "sidebar", "toolbar", "mega-menu", "content"];
const selector = ids.map((id) => `[id="${id}" i]`).join(",");
const mayHold = new RegExp(`\\sid=["']?(?:${ids.join("|")})\\b`, "i");

/** Links to a place with such a name still lead there. */
export function leaveShellIds(html: SafeHtml): SafeHtml {
  if (!mayHold.test(html)) return html;
  return changeHtml(html, (root) => {
    for (const element of root.querySelectorAll(selector)) {
      const anchor = root.ownerDocument.createElement("a");
      anchor.setAttribute("name", element.id);
      element.removeAttribute("id");
      element.before(anchor);
    }
  });
}
