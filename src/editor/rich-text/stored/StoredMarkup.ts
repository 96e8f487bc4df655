/**
 * Keeps stored markup to the letter where nobody changed it. The editor component writes all markup in its own way;
 * so each block enters it with a mark, and what comes out as it came out before any edit gets its stored letters back.
 */
import { parseInert } from "../../../ui-kit/html/inertDocument";
import { sanitize } from "../../../ui-kit/html/sanitize";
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
  next?: Element;
  /** Present where the stored text has the same neighbours. */
  key?: string;
  stored: string;
}

export class StoredMarkup {
  /** The markup with its marks, as the editor is to show it. */
  readonly marked: string;
  readonly #sound: Map<number, StoredBlock>;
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
    const blocks = numberBlocks(findBlocks(source));
    const elements = findMarked(parseInert(markBlocks(source, blocks)));
    const sound = [...blocks].filter(([id, { start, end }]) => {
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
    const elements = findMarked(root);
    this.#blocks = relateBlocks(
      this.source,
      [...this.#sound].filter(([id]) => elements.has(id)),
    );
    this.#noteContent(root, 0);
    this.#noteElements(elements);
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
    return html === this.#untouchedText ? this.source : this.#writeContent(parseInert(html), 0);
  }

  #noteElements(elements: Map<number, Element>): void {
    for (const [id, element] of elements) {
      this.#untouched.set(`${id}`, element.outerHTML);
      this.#untouched.set(`<${id}`, startTag(element));
      this.#noteContent(element, id);
    }
  }

  #noteContent(parent: Element, id: number): void {
    for (const { nodes, key, stored } of this.#split(parent, id)) {
      if (key && this.isAllowed(stored)) this.#untouched.set(key, toHtml(nodes));
    }
  }

  #writeContent(parent: Element, id?: number): string {
    return this.#split(parent, id)
      .map((part) => {
        const next = part.next ? this.#writeNode(part.next) : "";
        return this.#writeBetween(part, next) + next;
      })
      .join("");
  }

  /** What was added before or behind the untouched nodes is written beside their letters. */
  #writeBetween({ nodes, key, stored, next }: Part, nextHtml: string): string {
    const write = (some: Node[]) => some.map((node) => this.#writeNode(node)).join("");
    const untouched = key === undefined ? undefined : this.#untouched.get(key);
    if (untouched === undefined) return write(nodes);
    // A table's caption, which the component puts before it, is stored with the table as long as that keeps its letters.
    const hasComeOut = next && !stored && untouched.trim();
    if (hasComeOut && !nextHtml.includes(this.#storedContent(next))) return write(nodes);
    const count = parseInert(untouched).childNodes.length;
    const rest = nodes.length - count;
    if (toHtml(nodes.slice(0, count)) === untouched) return stored + write(nodes.slice(count));
    if (rest > 0 && toHtml(nodes.slice(rest)) === untouched) return write(nodes.slice(0, rest)) + stored;
    return write(nodes);
  }

  #writeNode(node: Node): string {
    if (!(node instanceof Element)) return toHtml([node]);
    const id = this.#idOf(node);
    const block = id === undefined ? undefined : this.#blocks.get(id);
    if (block && this.#untouched.get(`${id}`) === node.outerHTML) {
      return this.source.slice(block.start, block.end);
    }
    const content = this.#writeContent(node, id);
    if (block && this.#untouched.get(`<${id}`) === startTag(node)) {
      const { start, contentStart, contentEnd, end } = block;
      return this.source.slice(start, contentStart) + content + this.source.slice(contentEnd, end);
    }
    const bare = node.cloneNode() as Element;
    if (isStoredMark(bare.getAttribute(mark) ?? "")) bare.removeAttribute(mark);
    if (block && bare.hasAttribute("data-widget-src")) this.#bringBackAttributes(bare, block, id);
    const tag = startTag(bare);
    return tag + content + bare.outerHTML.slice(tag.length);
  }

  /** A changed widget keeps those that only its company knows, and which the editor component has dropped. */
  #bringBackAttributes(widget: Element, { start, contentStart }: StoredBlock, id?: number): void {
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

  /** The marked children, each with the nodes before it; at last the nodes behind them. */
  #split(parent: Element, id?: number): Part[] {
    const parts: Part[] = [];
    let nodes: Node[] = [];
    let previous: number | undefined;
    const close = (next?: Element) => {
      const nextId = next && this.#idOf(next);
      parts.push({ nodes, next, ...this.#between(id, previous, nextId) });
      nodes = [];
      previous = nextId;
    };
    for (const child of parent.childNodes) {
      if (child instanceof Element && this.#idOf(child) !== undefined) close(child);
      else nodes.push(child);
    }
    close();
    return parts;
  }

  /** What is stored between two blocks that follow each other, or between a block and the edge of its parent. */
  #between(parent?: number, previous?: number, next?: number): Pick<Part, "key" | "stored"> {
    const holder = parent === undefined ? undefined : this.#blocks.get(parent);
    const before = previous === undefined ? undefined : this.#blocks.get(previous);
    const after = next === undefined ? undefined : this.#blocks.get(next);
    const nothing = { stored: "" };
    if (after && after.previous !== previous) return nothing;
    if (!after && (!holder || holder.last !== previous)) return nothing;
    if (after && !before && after.parent !== parent) return nothing;
    const start = before?.end ?? holder?.contentStart;
    const end = after?.start ?? holder?.contentEnd;
    if (start === undefined || end === undefined) return nothing;
    return { key: `${parent ?? ""}:${previous ?? ""}-${next ?? ""}`, stored: this.source.slice(start, end) };
  }

  #storedContent(element: Element): string {
    const { contentStart, contentEnd } = this.#blocks.get(this.#idOf(element) ?? 0) as RelatedBlock;
    return this.source.slice(contentStart, contentEnd);
  }

  #idOf(element: Element): number | undefined {
    const id = Number(element.getAttribute(mark));
    return id > 0 && this.#blocks.has(id) ? id : undefined;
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

/** Browsers move what stands in a wrong place. Letters are sound when they alone make the same element. */
function isSound(html: string, element?: Element): boolean {
  const [alone, inPlace] = [parseInert(html), parseInert(element?.outerHTML ?? "")];
  for (const root of [alone, inPlace])
    root.querySelectorAll(`[${mark}]`).forEach((marked) => marked.removeAttribute(mark));
  return alone.childNodes.length === 1 && alone.isEqualNode(inPlace);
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
