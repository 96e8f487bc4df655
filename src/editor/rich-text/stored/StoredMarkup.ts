/**
 * Keeps stored markup to the letter where nobody changed it. The editor component writes all markup in its own way; so
 * each piece enters it with a mark, and as long as nobody edits it is noted how the component writes each piece, and
 * what stands between two of them. Whatever is still written like that later gets its stored letters back.
 *
 * Letters only ever take the place of what says the same to readers. So nothing is lost or doubled where the component
 * has moved a part of the text, such as the title of a table: that stays as the component has it.
 */
import { parseInert, parsePart } from "../../../ui-kit/html/inertDocument";
import { sanitize } from "../../../ui-kit/html/sanitize";
import { formats, lines } from "./olderMarkup";
import { findPieces, type StoredPiece } from "./findPieces";

const mark = "data-stored";

/**
 * No two texts have a mark in common: undo may bring back pieces of an earlier one, and others are copied from another
 * window.
 */
let lastMark = Math.floor((1 + Math.random() * 8) * 1e12);

export const isStoredMark = (value: string): boolean => /^\d{13}$/.test(value);

/** They are not kept beside the first words. */
const emptyLines = /^(?:<\/?(?:p|br)\b[^>]*>|&nbsp;|\s)*$/i;

interface MarkedPiece extends StoredPiece {
  /** The piece in which it stands, unless something else is around it there. */
  parent: number;
  content: string;
}

/** What stands before a piece, or at the end of its parent. */
interface Gap {
  key: string;
  nodes: Node[];
  letters: string;
  next?: Element;
}

/** Stands for the text itself, which is around all pieces. */
const wholeText = 0;

export class StoredMarkup {
  /** The markup with its marks, as the editor is to show it. */
  readonly marked: string;
  readonly #pieces = new Map<number, MarkedPiece>();
  /** How the editor writes pieces, their start tags and the gaps between them before anybody edits. */
  readonly #untouched = new Map<string, string>();
  #untouchedText?: string;
  /** Content blocks whose code has come. */
  readonly #drawn = new Set<number>();

  /** Letters that are not allowed are left to the editor. */
  constructor(
    readonly source: string,
    private readonly isAllowed: (html: string) => boolean = () => true,
  ) {
    const pieces = new Map(findPieces(source).map((piece): [number, StoredPiece] => [++lastMark, piece]));
    const root = parseInert(markPieces(source, pieces));
    const elements = findMarked(root);
    for (const [id, piece] of pieces) {
      const element = elements.get(id);
      const html = source.slice(piece.start, piece.end);
      if (!element || !isSound(html, element) || !isAllowed(html)) continue;
      const { parentElement } = element;
      const parent = parentElement === root ? wholeText : markOf(parentElement);
      this.#pieces.set(id, { ...piece, parent, content: contentOf(element) });
    }
    this.marked = markPieces(source, this.#pieces);
  }

  /** Takes the text as it leaves the editor when nobody has edited it. */
  setUntouched(html: string): void {
    this.#untouchedText = this.isAllowed(this.source) ? html : undefined;
    this.#untouched.clear();
    if (emptyLines.test(this.source)) return;
    const root = parseInert(html);
    this.#note(findMarked(root));
    this.#noteGaps(root, wholeText);
  }

  /**
   * Content blocks write in a way of their own once their code is there, which may be while somebody edits the text
   * around them. Nobody can have changed one of them before.
   */
  noteDrawn(html: string, marks: Iterable<string | undefined>): void {
    const fresh = Array.from(marks, Number).filter((id) => this.#pieces.has(id) && !this.#drawn.has(id));
    if (fresh.length === 0) return;
    const elements = findMarked(parseInert(html));
    for (const id of fresh) {
      this.#drawn.add(id);
      const element = elements.get(id);
      if (element) this.#note(new Map([[id, element], ...findMarked(element)]));
    }
  }

  /** Whether the edited text has parts of this one. */
  isIn(html: string): boolean {
    return this.#pieces.has(Number(new RegExp(`${mark}="(\\d+)"`).exec(html)?.[1]));
  }

  /** The edited text, with the stored letters of all that is untouched. */
  restore(html: string): string {
    return html === this.#untouchedText ? this.source : this.#writeContent(parseInert(html), wholeText);
  }

  #note(elements: Map<number, Element>): void {
    for (const [id, element] of elements) {
      this.#untouched.set(`<${id}`, startTag(element));
      if (this.#pieces.get(id)?.content === contentOf(element))
        this.#untouched.set(`${id}`, element.outerHTML);
    }
    for (const [id, element] of elements) if (this.#untouched.has(`${id}`)) this.#noteGaps(element, id);
  }

  #noteGaps(parent: Element, id: number): void {
    for (const { key, nodes, letters } of this.#split(parent, id)) {
      const isSame = contentOf(parsePart(letters)) === nodes.map(contentOf).join("");
      if (isSame && this.isAllowed(letters)) this.#untouched.set(key, toHtml(nodes));
    }
  }

  #writeContent(parent: Element, id: number): string {
    return this.#split(parent, id)
      .map((gap) => this.#writeGap(gap) + (gap.next ? this.#writeNode(gap.next) : ""))
      .join("");
  }

  /** What was added before or behind the untouched nodes is written beside their letters. */
  #writeGap({ key, nodes, letters }: Gap): string {
    const write = (some: Node[]) => some.map((node) => this.#writeNode(node)).join("");
    const untouched = this.#untouched.get(key);
    if (untouched === undefined) return write(nodes);
    const count = parseInert(untouched).childNodes.length;
    const rest = nodes.length - count;
    if (toHtml(nodes.slice(0, count)) === untouched) return letters + write(nodes.slice(count));
    if (rest > 0 && toHtml(nodes.slice(rest)) === untouched) return write(nodes.slice(0, rest)) + letters;
    return write(nodes);
  }

  #writeNode(node: Node): string {
    if (!(node instanceof Element)) return toHtml([node]);
    const id = markOf(node);
    const piece = this.#pieces.get(id);
    const { start, contentStart, contentEnd, end } = piece ?? {};
    if (piece && this.#untouched.get(`${id}`) === node.outerHTML) return this.source.slice(start, end);
    const content = this.#writeContent(node, id);
    if (piece && this.#untouched.get(`<${id}`) === startTag(node))
      return this.source.slice(start, contentStart) + content + this.source.slice(contentEnd, end);
    const bare = node.cloneNode() as Element;
    if (isStoredMark(bare.getAttribute(mark) ?? "")) bare.removeAttribute(mark);
    if (piece && bare.hasAttribute("data-widget-src")) this.#bringBackAttributes(bare, id, piece);
    const tag = startTag(bare);
    return tag + content + bare.outerHTML.slice(tag.length);
  }

  /** A changed widget keeps those that only its company knows, and which the editor component has dropped. */
  #bringBackAttributes(widget: Element, id: number, { start, contentStart }: StoredPiece): void {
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

  /** The pieces that still stand in this one, each with the gap before it; at last the gap behind them. */
  #split(parent: Element, id: number): Gap[] {
    const { contentStart = 0, contentEnd = this.source.length } = this.#pieces.get(id) ?? {};
    const gaps: Gap[] = [];
    let nodes: Node[] = [];
    let previous = NaN;
    const close = (next?: Element) => {
      const nextId = markOf(next);
      const start = this.#pieces.get(previous)?.end ?? contentStart;
      const end = this.#pieces.get(nextId)?.start ?? contentEnd;
      gaps.push({ key: `${id}: ${previous}-${nextId}`, nodes, letters: this.source.slice(start, end), next });
      nodes = [];
      previous = nextId;
    };
    for (const child of parent.childNodes) {
      if (child instanceof Element && this.#isInPlace(markOf(child), id)) close(child);
      else nodes.push(child);
    }
    close();
    return gaps;
  }

  #isInPlace(id: number, parent: number): boolean {
    return this.#pieces.get(id)?.parent === parent && this.#untouched.has(`${id}`);
  }
}

const markOf = (element?: Element | null) => Number(element?.getAttribute(mark) ?? NaN);

/** Each piece's start tag names its number. */
function markPieces(source: string, pieces: Map<number, StoredPiece>): string {
  let from = 0;
  const parts = Array.from(pieces, ([id, { nameEnd }]) => {
    const part = `${source.slice(from, nameEnd)} ${mark}="${id}"`;
    from = nameEnd;
    return part;
  });
  return parts.join("") + source.slice(from);
}

function findMarked(root: Element): Map<number, Element> {
  return new Map(Array.from(root.querySelectorAll(`[${mark}]`), (element) => [markOf(element), element]));
}

/** The editor gives each line in a format one of its own, but none to widgets. */
const isFormatted = (element: Element) =>
  element.matches(`:is(${lines}):not([data-widget-src])`) && element.parentElement?.closest(formats);

/** Browsers move what stands in a wrong place. Letters are sound when they alone make the same element. */
function isSound(html: string, element: Element): boolean {
  if (isFormatted(element)) return false;
  const [alone, inPlace] = [parsePart(html), parsePart(element.outerHTML)];
  for (const root of [alone, inPlace])
    root.querySelectorAll(`[${mark}]`).forEach((marked) => marked.removeAttribute(mark));
  return alone.childNodes.length === 1 && alone.isEqualNode(inPlace);
}

/** What readers see of it. Content blocks have a way of their own to write theirs. */
function contentOf(node: Node): string {
  if (node instanceof Text) return node.data.replace(/\s/g, "");
  if (node instanceof Element) {
    if (node.matches("script, style")) return "";
    if (node.matches("img, video, hr") || node.localName.includes("-")) return `<${node.localName}>`;
  }
  return Array.from(node.childNodes, contentOf).join("");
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
