/** What is pasted comes in as the app's own formats, wherever it was copied. */
import { App } from "../../../core/config/App";
import { changeHtml, parseInert } from "../../../ui-kit/html/inertDocument";
import { toOwnElements } from "../../../ui-kit/html/ownElements";
import { sanitize } from "../../../ui-kit/html/sanitize";
import type { Editor } from "../component/hugerte";
import { ContentMode } from "../ContentMode";
import type { RichTextField } from "../RichTextField";
import { keepBlanks, markBlanks } from "./keepBlanks";
import { translateAround } from "./keepParts";
import { isLoose, lineEnds, nameFormats, unwrap, unwrapLine } from "./nameFormats";
import { restoreOfficeLists } from "./restoreOfficeLists";
import { rememberScripts, removeStrangeScripts } from "./strangeScripts";

export function cleanPaste(editor: Editor, field: RichTextField): void {
  // Before the component takes out what is cut.
  editor.on("copy cut dragstart", () => rememberScripts(editor.getBody().innerHTML), true);
  editor.on("PastePreProcess", (event) => {
    const isPlainText = !event.internal && !event.content.includes("<");
    if (field.options.contentMode === ContentMode.Comment) event.content = toLines(event.content);
    else if (event.internal) event.content = removeStrangeScripts(event.content);
    else {
      const isKnownBlock = (name: string) => editor.schema.getElementRule(name) !== undefined;
      event.content = removeStrangeScripts(translateAround(event.content, isKnownBlock, toOwnFormats));
      // The component would take the styles away that are left.
      Object.assign(event, { internal: true });
    }
    event.content = markBlanks(editor, event.content, isPlainText);
  });
  keepBlanks(editor);
}

/** Some browsers write a blank at the end of a text so, as in "two<span>&nbsp;</span><b>words</b>". */
function freeBlanks(root: HTMLElement): void {
  for (const blank of root.querySelectorAll("span"))
    if (blank.textContent === "\u00a0" && blank.attributes.length === 0) blank.replaceWith(" ");
}

/** Text alone, with its lines. */
export function toLines(html: string): string {
  const root = parseInert(html);
  freeBlanks(root);
  toOwnElements(root);
  root.querySelectorAll("td, th").forEach((cell) => cell.append(" "));
  for (const line of root.querySelectorAll(lineEnds)) {
    if (isLoose(line.previousSibling, "previousSibling")) line.before("\n");
    line.after("\n");
  }
  const text: string = sanitize(root.innerHTML, "flat");
  // Words alone keep the blanks beside them.
  return text.includes("\n") ? text.trim().replace(/\s*\n\s*/g, "<br>") : text;
}

/** Of no use to readers: settings of the program that it comes from. */
const leftovers =
  "style, script, meta, link, title, xml, col, colgroup, .Apple-interchange-newline, .yq-icon, " +
  "video, audio, iframe, object, svg, button:not(:is(h1, h2, h3, h4, h5, h6) > *), input, select, textarea";

export function toOwnFormats(html: string): string {
  return changeHtml(html, (root) => {
    root.querySelectorAll(leftovers).forEach((element) => element.remove());
    freeBlanks(root);
    restoreOfficeLists(root);
    toOwnElements(root);
    // Some write an inner list behind the item that it belongs to.
    for (const list of root.querySelectorAll("li + ul, li + ol")) list.previousElementSibling?.append(list);
    nameFormats(root);
    for (const line of root.querySelectorAll("li > p:first-child"))
      if (!line.nextElementSibling?.matches("p")) unwrapLine(line);
    removeBrokenImages(root);
    for (const element of root.querySelectorAll("p, span, h1, h2, h3, strong, em")) {
      if (element.textContent?.trim() || element.querySelector("img, br, table")) continue;
      // A bold or slanted blank still keeps words apart.
      if (element.matches("span, strong, em")) unwrap(element);
      else element.remove();
    }
  });
}

/** Pictures whose address means something only where they were copied. */
function removeBrokenImages(root: HTMLElement): void {
  const works = App.browser === "safari" ? /^(?:https?|data):/i : /^https?:/i;
  for (const image of root.querySelectorAll("img"))
    if (!works.test(image.getAttribute("src") ?? "")) image.remove();
}
