/** Marks words in a text that others have written and may write anew: their text nodes stay where they are. */
import { createElement } from "../../ui-kit/dom/createElement";

const matchClass = "on-page-search-match";

interface MarkedText {
  node: Text;
  original: string;
  /** What is left in it. */
  rest: string;
  added: ChildNode[];
}

/** Slides and folders that are out of sight are inert. */
const unmarkable = "script, style, textarea, select, svg, [contenteditable='true'], [inert]";

export class TextMarks {
  #texts: MarkedText[] = [];
  readonly #pattern: RegExp;

  constructor(
    private readonly root: HTMLElement,
    term: string,
  ) {
    const words = term.trim().split(/\s+/).map(escapePattern);
    this.#pattern = new RegExp(words.join("\\s+"), "giu");
  }

  get matches(): HTMLElement[] {
    return [...this.root.querySelectorAll<HTMLElement>(`mark.${matchClass}`)];
  }

  mark(): void {
    const walker = document.createTreeWalker(this.root, NodeFilter.SHOW_TEXT);
    const nodes: Text[] = [];
    while (walker.nextNode()) nodes.push(walker.currentNode as Text);
    for (const node of nodes) {
      // All of the page is inert while something lies over it.
      const refusing = node.parentElement?.closest(unmarkable) ?? null;
      if (!this.root.contains(refusing)) this.#markIn(node);
    }
  }

  #markIn(node: Text): void {
    const original = node.data;
    const found = [...original.matchAll(this.#pattern)].filter(([word]) => word);
    if (found.length === 0) return;
    const added = found.flatMap((match, index) => {
      const end = match.index + match[0].length;
      const mark = createElement("mark", matchClass, match[0]);
      return [mark, new Text(original.slice(end, found[index + 1]?.index))];
    });
    const rest = original.slice(0, found[0]?.index);
    node.data = rest;
    node.after(...added);
    this.#texts.push({ node, original, rest, added });
  }

  /** What has been written anew meanwhile stays as it is. */
  unmark(): void {
    for (const { node, original, rest, added } of this.#texts) {
      for (const part of added) part.remove();
      if (node.data === rest) node.data = original;
    }
    this.#texts = [];
  }
}

const escapePattern = (text: string) => text.replace(/[\\^$.*+?()[\]{}|/]/g, "\\$&");
