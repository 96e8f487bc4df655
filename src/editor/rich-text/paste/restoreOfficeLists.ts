/** Office programs copy lists as paragraphs that begin with a drawn bullet or number. Makes lists of them again. */

interface Item {
  paragraph: HTMLElement;
  level: number;
  isNumbered: boolean;
}

export function restoreOfficeLists(root: HTMLElement): void {
  let run: Item[] = [];
  for (const paragraph of root.querySelectorAll<HTMLElement>("p, h1, h2, h3, h4, h5, h6")) {
    const item = readItem(paragraph);
    if (item && run.at(-1)?.paragraph.nextElementSibling !== paragraph) {
      buildList(run);
      run = [];
    }
    if (item) run.push(item);
  }
  buildList(run);
}

function readItem(paragraph: HTMLElement): Item | undefined {
  const level = /mso-list:[^;]*level(\d)/i.exec(paragraph.getAttribute("style") ?? "")?.[1];
  const marker = paragraph.querySelector('[style*="mso-list:Ignore" i], [style*="mso-list: Ignore" i]');
  if (!level || !marker) return undefined;
  const isNumbered = /^\W?(?:\d+|[a-z]{1,4})[.)]/i.test(marker.textContent?.trim() ?? "");
  marker.remove();
  return { paragraph, level: Number(level), isNumbered };
}

function buildList(items: Item[]): void {
  const open: { list: HTMLElement; level: number }[] = [];
  for (const { paragraph, level, isNumbered } of items) {
    while (open.length > 1 && (open.at(-1)?.level ?? 0) > level) open.pop();
    const current = open.at(-1);
    if (!current || current.level < level) {
      const list = paragraph.ownerDocument.createElement(isNumbered ? "ol" : "ul");
      if (current) (current.list.lastElementChild ?? current.list).append(list);
      else paragraph.before(list);
      open.push({ list, level });
    }
    const item = paragraph.ownerDocument.createElement("li");
    item.append(...paragraph.childNodes);
    open.at(-1)?.list.append(item);
    paragraph.remove();
  }
}
