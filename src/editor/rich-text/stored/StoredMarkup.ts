/**
 * Keeps stored markup to the letter where nobody changed it. The editor component writes all markup in its own way;
 * so each block enters it with a mark, and what comes out as it came out before any edit gets its stored letters back.
 */
import { parseInert } from "../../../ui-kit/html/inertDocument";
import { sanitize } from "../../../ui-kit/html/sanitize";
import { formats, lines } from "../component/olderMarkup";
import { findBlocks, relateBlocks, type RelatedBlock, type StoredBlock } from "./findBlocks";

const mark = "data-stored";

/**
 * No two texts have a mark in common: undo may bring back blocks of an earlier one, and others are copied from another
 * window.
 */
let lastMark = Math.floor((1 + Math.random() * 8) * 1e12);

export const isStoredMark = (value: string): boolean => /^\d{13}$/.test(value);

/** They are not kept beside the first words. */
const emptyLines = /^(?:<\/?(?:p|br)\b[^>]*>|&nbsp;|\s)*$/i;

/** What stands before a block, or at the end. */
interface Part {
  nodes: Node[];
  previous?: Element;
  next?: Element;
  /** Present where the stored text has the same neighbours. */
  key?: string;
  stored: string;
}

export class StoredMarkup {
  /** The markup with its marks, as the editor is to show it. */
  readonly marked: string;
  readonly #stored: Map<number, StoredBlock>;
  /** Those whose letters can stand alone. */
  readonly #sound: Map<number, StoredBlock>;
  readonly #formatted: Set<number>;
  /** Those that have come through the editor. */
  #blocks = new Map<number, RelatedBlock>();
  /** What the editor makes of each block, and of what stands between two of them, before anybody edits. */
  #untouchedText?: string;
  readonly #untouched = new Map<string, string>();
  /** Content blocks whose code has come. */
  readonly #drawn = new Set<number>();

  /** Letters that are not allowed are left to the editor. */
  constructor(
    readonly source: string,
    private readonly isAllowed: (html: string) => boolean = () => true,
  ) {
    this.#stored = numberBlocks(findBlocks(source));
    const elements = findMarked(parseInert(markBlocks(source, this.#stored)));
    this.#formatted = new Set([...elements.keys()].filter((id) => isFormatted(elements.get(id))));
    const sound = [...this.#stored].filter(([id, { start, end }]) => {
      const html = source.slice(start, end);
      return isSound(html, elements.get(id)) && isAllowed(html);
    });
    this.#sound = new Map(sound);
    this.marked = markBlocks(source, this.#sound);
  }

  /** Takes the text as it leaves the editor when nobody has edited it. */
  setUntouched(html: string): void {
    this.#untouchedText = this.isAllowed(this.source) ? html : undefined;
    this.#untouched.clear();
    this.#blocks.clear();
    if (emptyLines.test(this.source)) return;
    const root = parseInert(html);
    const elements = findMarked(root).set(0, root);
    const isInPlace = (id: number, parent: number) => {
      const holder = holderOf(elements.get(id));
      return holder !== undefined && holder === elements.get(parent) && !this.#formatted.has(id);
    };
    const relate = () => {
      this.#blocks = relateBlocks(this.source, this.#stored, isInPlace);
      for (const id of this.#blocks.keys()) if (!elements.has(id)) this.#blocks.delete(id);
    };
    relate();
    for (let torn; (torn = this.#findTorn(elements)).length > 0; relate())
      torn.forEach((id) => elements.delete(id));
    this.#noteElements(elements);
  }

  /** The editor moves what has no place in a block, such as the title of a table, out of it. */
  #findTorn(elements: Map<number, Element>): number[] {
    const torn: number[] = [];
    for (const [id, element] of elements) {
      for (const { nodes, previous, next, stored } of this.#split(element, this.#blocks.get(id))) {
        const content = contentOf(parseInert(toHtml(nodes)));
        if (!content || contentOf(parseInert(stored)).includes(content)) continue;
        for (const neighbour of [previous, next]) {
          const block = neighbour && this.#blockOf(neighbour);
          if (block && contentOf(parseFragment(this.#lettersOf(block))) !== contentOf(neighbour))
            torn.push(block.id);
        }
      }
    }
    return torn;
  }

  /**
   * Content blocks write in a way of their own once their code is there, which may be while somebody edits the text
   * around them. Nobody can have changed a block before.
   */
  noteDrawn(html: string, marks: Iterable<string | undefined>): void {
    const fresh = Array.from(marks, Number).filter((id) => this.#blocks.has(id) && !this.#drawn.has(id));
    const elements = findMarked(parseInert(html));
    for (const id of fresh) {
      this.#drawn.add(id);
      const element = elements.get(id);
      if (element) this.#noteElements(new Map([[id, element], ...findMarked(element)]));
    }
  }

  /** Whether the edited text has parts of this one. */
  isIn(html: string): boolean {
    return this.#sound.has(Number(new RegExp(`${mark}="(\\d+)"`).exec(html)?.[1]));
  }

  /** The edited text, with the stored letters of all that is untouched. */
  restore(html: string): string {
    return html === this.#untouchedText
      ? this.source
      : this.#writeContent(parseInert(html), this.#blocks.get(0));
  }

  #noteElements(elements: Map<number, Element>): void {
    for (const [id, element] of elements) {
      this.#untouched.set(`${id}`, element.outerHTML);
      this.#untouched.set(`<${id}`, startTag(element));
      for (const { nodes, key, stored } of this.#split(element, this.#blocks.get(id)))
        if (key && this.isAllowed(stored)) this.#untouched.set(key, toHtml(nodes));
    }
  }

  #writeContent(parent: Element, block?: RelatedBlock): string {
    return this.#split(parent, block)
      .map((part) => this.#writeBetween(part) + (part.next ? this.#writeNode(part.next) : ""))
      .join("");
  }

  /** What was added before or behind the untouched nodes is written beside their letters. */
  #writeBetween({ nodes, key, stored }: Part): string {
    const write = (some: Node[]) => some.map((node) => this.#writeNode(node)).join("");
    const untouched = key === undefined ? undefined : this.#untouched.get(key);
    if (untouched === undefined) return write(nodes);
    const count = parseInert(untouched).childNodes.length;
    const rest = nodes.length - count;
    if (toHtml(nodes.slice(0, count)) === untouched) return stored + write(nodes.slice(count));
    if (rest > 0 && toHtml(nodes.slice(rest)) === untouched) return write(nodes.slice(0, rest)) + stored;
    return write(nodes);
  }

  #writeNode(node: Node): string {
    if (!(node instanceof Element)) return toHtml([node]);
    const block = this.#blockOf(node);
    if (block && this.#untouched.get(`${block.id}`) === node.outerHTML) return this.#lettersOf(block);
    const content = this.#writeContent(node, block);
    if (block && this.#untouched.get(`<${block.id}`) === startTag(node)) {
      const { start, contentStart, contentEnd, end } = block;
      return this.source.slice(start, contentStart) + content + this.source.slice(contentEnd, end);
    }
    const bare = node.cloneNode() as Element;
    if (isStoredMark(bare.getAttribute(mark) ?? "")) bare.removeAttribute(mark);
    if (block && bare.hasAttribute("data-widget-src")) this.#bringBackAttributes(bare, block);
    const tag = startTag(bare);
    return tag + content + bare.outerHTML.slice(tag.length);
  }

  /** A changed widget keeps those that only its company knows, and which the editor component has dropped. */
  #bringBackAttributes(widget: Element, { id, start, contentStart }: RelatedBlock): void {
    const names = (tag = "") => parseInert(tag).firstElementChild?.getAttributeNames() ?? [];
    const tag = this.source.slice(start, contentStart);
    const known = names(this.#untouched.get(`<${id}`));
    const safeTag = sanitize(tag, {
      ALLOWED_TAGS: ["div"],
      ALLOWED_ATTR: names(tag).filter((name) => !known.includes(name)),
      ALLOW_DATA_ATTR: false,
      ALLOW_UNKNOWN_PROTOCOLS: true,
    });
    for (const attribute of Array.from(parseInert(safeTag).firstElementChild?.attributes ?? []))
      if (!widget.hasAttribute(attribute.name)) widget.setAttributeNode(attribute.cloneNode() as Attr);
  }

  /** The marked children that are in their place, each with the nodes before it; at last the nodes behind them. */
  #split(parent: Element, holder?: RelatedBlock): Part[] {
    const parts: Part[] = [];
    let nodes: Node[] = [];
    let previous: Element | undefined;
    const close = (next?: Element) => {
      parts.push({ nodes, previous, next, ...this.#between(holder, previous, next) });
      nodes = [];
      previous = next;
    };
    for (const child of holder ? childrenOf(parent) : parent.childNodes) {
      if (holder && child instanceof Element && this.#blockOf(child)?.parent === holder.id) close(child);
      else nodes.push(child);
    }
    close();
    return parts;
  }

  /** What is stored between two blocks that follow each other, or between a block and the edge of its parent. */
  #between(holder?: RelatedBlock, before?: Element, after?: Element): Pick<Part, "key" | "stored"> {
    const previous = before && this.#blockOf(before);
    const next = after && this.#blockOf(after);
    if (!holder || (next ? next.previous : holder.last) !== previous?.id) return { stored: "" };
    const start = previous?.end ?? holder.contentStart;
    const end = next?.start ?? holder.contentEnd;
    return { key: `${start}-${end} in ${holder.id}`, stored: this.source.slice(start, end) };
  }

  #lettersOf({ start, end }: RelatedBlock): string {
    return this.source.slice(start, end);
  }

  #blockOf(element: Element): RelatedBlock | undefined {
    const id = Number(element.getAttribute(mark));
    return id > 0 ? this.#blocks.get(id) : undefined;
  }
}

const numberBlocks = (blocks: StoredBlock[]) =>
  new Map(blocks.map((block): [number, StoredBlock] => [++lastMark, block]));

/** Each block's start tag names its number. */
function markBlocks(source: string, blocks: Map<number, StoredBlock>): string {
  let from = 0;
  const parts = Array.from(blocks, ([id, { nameEnd }]) => {
    const part = `${source.slice(from, nameEnd)} ${mark}="${id}"`;
    from = nameEnd;
    return part;
  });
  return parts.join("") + source.slice(from);
}

function findMarked(root: Element): Map<number, Element> {
  const marked = [...root.querySelectorAll(`[${mark}]`)];
  return new Map(marked.map((element) => [Number(element.getAttribute(mark)), element]));
}

/** Markup that can stand alone, or within a table. */
function parseFragment(html: string): DocumentFragment {
  return (parseInert(`<template>${html}</template>`).firstElementChild as HTMLTemplateElement).content;
}

const around = `a, button, ${formats}`;
const widget = "[data-widget-src]";

/** The editor gives each line a format of its own where one stands around them, and none to widgets. */
const isFormatted = (element?: Element) =>
  element?.parentElement?.closest(`${around}, ${widget}`)?.matches(around) ?? false;

/** Browsers move what stands in a wrong place. Letters are sound when they alone make the same element. */
function isSound(html: string, element?: Element): boolean {
  if (!element || (isFormatted(element) && element.matches(lines) && !element.matches(widget))) return false;
  const [alone, inPlace] = [parseFragment(html), parseFragment(element.outerHTML)];
  for (const root of [alone, inPlace])
    root.querySelectorAll(`[${mark}]`).forEach((marked) => marked.removeAttribute(mark));
  return alone.childNodes.length === 1 && alone.isEqualNode(inPlace);
}

const isImplied = (element: Element | null) => element?.localName === "tbody" && !element.hasAttribute(mark);

/** Browsers put the rows of a table into a part that need not be stored. */
const holderOf = (element?: Element) =>
  (isImplied(element?.parentElement ?? null) ? element?.parentElement : element)?.parentElement;

const childrenOf = (parent: Element): Iterable<Node> =>
  parent.localName === "table"
    ? Array.from(parent.children).flatMap((child) => (isImplied(child) ? [...child.children] : child))
    : parent.childNodes;

/** What readers see of it. */
function contentOf(root: ParentNode & Node): string {
  const media = Array.from(root.querySelectorAll("img, video, hr"), ({ localName }) => localName);
  return media.join("") + root.textContent?.replace(/\s/g, "");
}

function startTag(element: Element): string {
  const html = (element.cloneNode() as Element).outerHTML;
  return html.replace(/<\/[^<>]+>$/, "");
}

function toHtml(nodes: Node[]): string {
  const holder = parseInert("");
  holder.append(...nodes.map((node) => node.cloneNode(true)));
  return holder.innerHTML;
}
