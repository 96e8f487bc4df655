/** What was copied on a page of the app brings its stored form along, which needs no translation. */
import { CONNECTED_CLASS } from "../../../content/blocks/base/EditorBlockConstants";
import { restoreKeptWidgets, standingForStored } from "../../../content/widgets/manager/keptWidgets";
import { changeHtml, parseInert } from "../../../ui-kit/html/inertDocument";
import { sanitizeStored } from "../../../ui-kit/html/sanitize";
import { unwrap } from "./nameFormats";

export function translateAround(
  html: string,
  isKnownBlock: (name: string) => boolean,
  translate: (html: string) => string,
): string {
  const parts: string[] = [];
  const around = changeHtml(html, (root) => {
    for (const element of root.querySelectorAll("*")) {
      // The list was made before anything was replaced, so it still names what lay inside a part
      // already taken out. Without this check, a widget within a stored block would be stored a
      // second time.
      if (!root.contains(element)) continue;
      const { localName } = element;
      // Drawn blocks say nothing but words, like elements that only another page knows.
      const isStoredBlock = isKnownBlock(localName) && !element.matches(`.${CONNECTED_CLASS}`);
      if (element.matches(standingForStored) || (localName.includes("-") && isStoredBlock)) {
        // The name decides how the words around it are treated: nameFormats counts stored-block
        // among the lines, while stored-words stays within its line. The hyphen keeps both from
        // being unwrapped there.
        const name = element.matches("span, img") ? "stored-words" : "stored-block";
        const place = root.ownerDocument.createElement(name);
        // The index in parts is the only link back, so translate has to leave the placeholder and
        // its digits as they are.
        place.textContent = String(parts.length);
        element.replaceWith(place);
        parts.push(toStored(element));
      } else if (localName.includes("-")) unwrap(element);
    }
  });
  return changeHtml(translate(around), (root) => {
    for (const place of root.querySelectorAll("stored-words, stored-block"))
      place.replaceWith(...parseInert(parts[Number(place.textContent)] ?? "").childNodes);
  });
}

function toStored(part: Element): string {
  const holder = parseInert("");
  // Appending moves the element out of the pasted document. Cleaning comes last, so that it also
  // reaches what restoreKeptWidgets has put in place of the boxes.
  holder.append(part);
  restoreKeptWidgets(holder);
  return sanitizeStored(holder.innerHTML);
}
