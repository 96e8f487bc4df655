/** A list that tenant scripts fill page by page: posts, pages and channels, people, or rows of their own. */
import type { Id, Post } from "../../core/api/records";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { razo } from "../../core/razo";
import { createElement } from "../../ui-kit/dom/createElement";
import "./content-list.css";
import { fillPostRow, linkOf, type ListEntry } from "./contentListRow";

/**
 * The element it returns takes the place of the one it was given; when it returns nothing, the
 * given one stays.
 */
type RowHook = (row: HTMLElement, entry: ListEntry) => HTMLElement;
type Identified = ListEntry & { id: Id };

export interface ContentListOptions {
  parent: Element;
  /** "posts", "installations", "users", "items" or another word. */
  type: string;
  autoInsertIntoDOM?: boolean;
  showCategoryHeadline?: boolean;
  /** false: one row in each animation frame. */
  useSynchronousRendering?: boolean;
  /** Titles of posts are links where there is a mouse. */
  linkItems?: boolean;
  /** Stands where there is nothing. */
  blankslate?: string;
  beforeItemRender?: RowHook;
  afterItemRender?: RowHook;
}

interface ListPage {
  data?: ListEntry[];
  total?: number;
  /**
   * A page with fewer entries than this is the last one.
   */
  limit?: number;
}

interface ListItem {
  data: ListEntry;
  el: HTMLElement;
  /** In its page. */
  index: number;
}

/** Of a list of "items", as many stay as `trim` leaves. */
const kept = 15;

/**
 * `offset` counts the entries received, `items` the rows made from them, and the two differ when
 * entries repeat or have no id. After `empty` the same renderer can be filled again; `dispose`
 * also takes its element out of the document.
 */
export class ContentListRenderer {
  isDisposed = false;
  isEmpty = true;
  isEOF = false;
  total?: number;
  offset = 0;
  /**
   * Holds an item from before its row is in the document, which keeps duplicates out and tells a
   * waiting row whether it is still wanted. `trim` relies on the order of insertion.
   */
  readonly items = new Map<Id, ListItem>();
  readonly #options?: ContentListOptions;
  readonly #rows = createElement("div", "ma-list-wrapper");
  readonly #widget?: HTMLElement;
  #blankSlate?: HTMLElement;

  constructor(options?: Partial<ContentListOptions>) {
    const { parent, type } = options ?? {};
    if (!parent || !type) return;
    this.#options = { ...options, parent, type };
    const { showCategoryHeadline = true, autoInsertIntoDOM = true } = this.#options;
    const headline =
      showCategoryHeadline && createElement("h3", "", i18n.get(`contentlist.headline.${type}`));
    this.#widget = createElement("div", `ma-list content-list type-${type}`, headline, this.#rows);
    if (autoInsertIntoDOM) parent.append(this.#widget);
  }

  getWidget(): HTMLElement | undefined {
    return this.#widget;
  }

  getOffset(): number {
    return this.offset;
  }

  /**
   * Takes text, too: "20" becomes 20, and what is no number becomes 0.
   */
  setOffset(value: unknown): void {
    this.offset = Number.parseInt(String(value), 10) || 0;
  }

  hasMore(): boolean {
    return (this.total ?? 0) > this.offset;
  }

  /**
   * A page has to name its total: left out, it counts as 0 and the page as empty. The blank slate
   * comes only if no page with entries came before.
   */
  render({ data = [], total = 0, limit = 0 }: ListPage = {}): void {
    if (total === 0 || data.length === 0) {
      this.isEOF = true;
      if (this.isEmpty) this.#showBlankSlate();
      return;
    }
    this.#blankSlate?.remove();
    this.#blankSlate = undefined;
    this.isEmpty = false;
    this.total = total;
    // With a limit of 10, 7 entries end the list and 10 do not. Without a limit this stays false.
    this.isEOF = data.length < limit;
    // Counts all entries of the page at once, also those that get no row, so the next page can be
    // asked for while rows still wait for their frames.
    this.offset += data.length;
    void this.#addRows(data);
  }

  /** Runs to its end at once when no row has to wait for its frame. */
  async #addRows(entries: ListEntry[]): Promise<void> {
    for (const [index, entry] of entries.entries()) {
      // An entry that points to a target is shown as that target, and the target's id is the one
      // that counts.
      const data = entry.targetID && entry.targetType ? entry.target : entry;
      if (!hasId(data) || this.items.has(data.id)) continue;
      const item = { data, el: this.#createRow(data), index };
      // Has to come before the waiting: a page that arrives meanwhile then skips the same entry.
      this.items.set(data.id, item);
      if (!this.#options?.useSynchronousRendering) await new Promise(requestAnimationFrame);
      // The list may have been emptied meanwhile.
      if (this.items.get(data.id) !== item) return;
      this.#rows.append(item.el);
    }
    // Rows added since may have moved the ends, so each mark is taken off its old row before the
    // present one gets it.
    for (const name of ["first", "last"]) {
      this.#rows.querySelector(`:scope > .${name}`)?.classList.remove(name);
      this.#rows.querySelector(`:scope > .item:${name}-child`)?.classList.add(name);
    }
    if (this.items.size === 0) this.#showBlankSlate();
  }

  /**
   * The link is on the element before `beforeItemRender` sees it. Posts are filled in between the
   * two hooks, and what the last one returns is the row that is shown and later removed.
   */
  #createRow(entry: Identified): HTMLElement {
    const { type, linkItems = true, beforeItemRender, afterItemRender } = this.#options as ContentListOptions;
    const classes = ["item", `item-type-${type}`, App.isTouchDevice && "clickable"];
    const element = createElement("div", classes.filter(Boolean).join(" "));
    const href = linkOf(type, entry);
    if (href) element.dataset.href = href;
    const row = beforeItemRender?.(element, entry) ?? element;
    const isLink = linkItems && !App.isTouchDevice;
    if (type === "posts") fillPostRow(row, entry as Post, isLink ? href : undefined);
    return afterItemRender?.(row, entry) ?? row;
  }

  #showBlankSlate(): void {
    const { type, blankslate } = this.#options ?? {};
    this.isEOF = true;
    if (this.#blankSlate) return;
    // An empty text given by the options is kept; only a missing one gets the default.
    const text = blankslate ?? i18n.get(`contentlist.blank-slate.${type}`);
    this.#blankSlate = createElement("div", "blank-slate", text);
    this.#rows.append(this.#blankSlate);
  }

  /** `retry` is offered by a button. */
  showError(retry?: () => unknown): void {
    this.empty();
    const slate = createElement(
      "div",
      "blank-slate with-error",
      createElement("p", "", i18n.get("contentlist.error")),
    );
    if (typeof retry === "function") {
      const button = createElement("button", "light", i18n.get("contentlist.error.reload"));
      button.addEventListener("click", () => {
        this.empty();
        retry();
      });
      slate.append(button);
    }
    this.#rows.append(slate);
  }

  /** Lists of "items" only: leaves the first ones. */
  trim(): void {
    // One row more than `kept` is tolerated: 16 stay as they are, while 17 are cut to 15.
    if (this.#options?.type !== "items" || this.items.size <= kept + 1) return;
    for (const [id, { el }] of [...this.items].slice(kept)) {
      el.remove();
      this.items.delete(id);
    }
    // The next page starts behind the rows that are left, so the removed ones can be loaded again.
    this.offset = kept;
  }

  empty(): void {
    this.isEmpty = true;
    this.isEOF = false;
    this.total = undefined;
    this.offset = 0;
    // Also stops rows that still wait for their frame, as they no longer find their item.
    this.items.clear();
    this.#blankSlate = undefined;
    this.#rows.replaceChildren();
  }

  dispose(): void {
    this.isDisposed = true;
    this.items.clear();
    this.#blankSlate = undefined;
    this.#widget?.remove();
  }
}

const hasId = (entry?: ListEntry | null): entry is Identified => Boolean(entry?.id);

razo.setModule("quillmere.ui.rendering.ContentListRenderer", ContentListRenderer);
