/** Office programs copy lists as paragraphs that begin with a drawn bullet or number. Makes lists of them again. */

interface Item {
  paragraph: HTMLElement;
  level: number;
  isNumbered: boolean;
  /** Items of another list do not go on counting. */
  listName?: string;
}

/**
 * Both spellings are needed, because the selector compares the style as text and the blank after
 * the colon may be there or not.
 */
const markers = '[style*="mso-list:Ignore" i], [style*="mso-list: Ignore" i]';

export function restoreOfficeLists(root: HTMLElement): void {
  // A heading stays one, with its number.
  for (const marker of root.querySelectorAll(`:is(h1, h2, h3, h4, h5, h6) :is(${markers})`)) {
    // The number "1.2" becomes the text "1.2 ", while a bullet such as "·" has no letter or digit
    // and leaves nothing.
    const number = marker.textContent?.trim() ?? "";
    marker.replaceWith(/\w/.test(number) ? `${number} ` : "");
  }
  let run: Item[] = [];
  for (const paragraph of root.querySelectorAll("p")) {
    const item = readItem(paragraph);
    // Any element between two items ends the run. The paragraphs stay where they are until
    // buildList moves them, so their neighbours can still be compared here.
    if (item && run.at(-1)?.paragraph.nextElementSibling !== paragraph) {
      buildList(run);
      run = [];
    }
    if (item) run.push(item);
  }
  // No later item closes the last run.
  buildList(run);
}

function readItem(paragraph: HTMLElement): Item | undefined {
  const style = paragraph.getAttribute("style") ?? "";
  const [, level, name] = /mso-list:[^;]*level(\d)\s*(\w*)/i.exec(style) ?? [];
  const marker = paragraph.querySelector(markers);
  if (!level || !marker) return undefined;
  // "1.", "(2)" and "a)" count as numbers. A lone "o" is a bullet, since letters need a full stop
  // or a bracket behind them.
  const isNumbered = /^\W?(?:\d+\b|[a-z]{1,4}[.)])/i.test(marker.textContent?.trim() ?? "");
  marker.remove();
  return { paragraph, level: Number(level), isNumbered, listName: isNumbered ? name : undefined };
}

function buildList(items: Item[]): void {
  // The lists around the current place, outermost first. For "One" at level 1, "Inner" at 2 and
  // "Two" at 1, the inner list is pushed and then popped again, so "Two" joins "One".
  const open: { list: HTMLElement; level: number; name?: string }[] = [];
  for (const { paragraph, level, isNumbered, listName } of items) {
    // The outermost list is never popped here, so a run that starts at level 2 and goes on at
    // level 1 stays in one list.
    while (open.length > 1 && (open.at(-1)?.level ?? 0) > level) open.pop();
    const current = open.at(-1);
    const isInner = current && current.level < level;
    const tag = isNumbered ? "ol" : "ul";
    if (!current || isInner || current.list.localName !== tag || current.name !== listName) {
      const list = paragraph.ownerDocument.createElement(tag);
      // An inner list belongs into the item before it, not beside it.
      if (isInner) (current.list.lastElementChild ?? current.list).append(list);
      else if (current) open.pop()?.list.after(list);
      else paragraph.before(list);
      open.push({ list, level, name: listName });
    }
    const item = paragraph.ownerDocument.createElement("li");
    item.append(...paragraph.childNodes);
    open.at(-1)?.list.append(item);
    paragraph.remove();
  }
}
