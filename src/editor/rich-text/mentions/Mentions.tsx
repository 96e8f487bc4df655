/** Lets a writer mention a colleague: "@" opens a list of people, typing narrows it. */
import { api } from "../../../core/api/api";
import { App } from "../../../core/config/App";
import type { HypermediaLink } from "../../../core/api/HypermediaLinkStore";
import type { UserRecord } from "../../../core/api/records";
import { MENTION_BLOCK_TAG } from "../../../content/blocks/mention/mentionBlock";
import { createElement } from "../../../ui-kit/dom/createElement";
import { renderInto, unmountSafely } from "../../../ui-kit/dom/renderToFragment";
import { plainName } from "../../../ui-kit/people/userNames";
import type { Editor } from "../component/hugerte";
import { closeInput, isCaretInInput, openInput, readInput, replaceInput, writeInput } from "./mentionInput";
import { MentionsDropdown } from "./MentionsDropdown";

/** Keys that end a mention; what was typed stays. */
const endingKeys = ["ArrowRight", "ArrowLeft", "Delete", "Escape"];
/** Typed before the editor had come. An e-mail address is none. */
const begunMention = /(?<!\S)@[^\s@]*$/;
const blank = /[\s\u00a0\ufeff]/;

export class Mentions {
  #place?: HTMLElement;
  #term?: string;
  #people?: UserRecord[];
  #selected = -1;
  #queries = 0;

  constructor(
    readonly editor: Editor,
    /** Without one, everybody can be mentioned. */
    readonly link?: HypermediaLink,
  ) {
    editor.on("keydown", (event) => this.#takeKey(event), true);
    editor.on("input", (event) => {
      if (this.#place) this.#update(event.data === " ");
      else if (event.data?.endsWith("@") && openInput(editor)) this.#open();
    });
    editor.on("CaretBehindText", () => {
      if (!this.#place && openInput(editor, begunMention)) this.#open();
    });
    // Whoever goes on elsewhere mentions nobody.
    editor.on("SelectionChange", () => isCaretInInput(editor) || this.#abort());
    editor.on("mouseup", () => goOnBehindMention(editor));
    const passMention = (event: KeyboardEvent) => {
      if (writesOrMoves(event)) goOnBehindMention(editor);
    };
    editor.on("keydown", passMention, true);
    // A click on a person takes the focus first.
    editor.on("blur", () => setTimeout(() => editor.removed || this.#abort(), 200));
    editor.on("SetContent", (event) => event.selection || this.#abort());
    editor.on("remove", () => this.#close());
  }

  get #person(): UserRecord | undefined {
    return this.#people?.[this.#selected];
  }

  #takeKey(event: KeyboardEvent): void {
    // Until then the keys are those of the input method.
    if (!this.#place || event.isComposing) return;
    const { key } = event;
    const person = this.#person;
    if (endingKeys.includes(key)) this.#abort();
    else if (key === "Backspace" && !readInput(this.editor)) this.#abort();
    else if (key === "Enter" && !person) this.#abort();
    else if (key === "Enter" && person) this.#choose(person);
    else if (key === "ArrowUp") this.#select(this.#selected - 1);
    else if (key === "ArrowDown") this.#select(this.#selected + 1);
    else return;
    // A key that only ended the mention does in the text what it always does.
    if (this.#place || (key === "Enter" && person) || key === "Escape") {
      event.preventDefault();
      event.stopImmediatePropagation();
    }
  }

  #open(): void {
    const { parentElement } = this.editor.getContainer();
    this.#place = createElement("div", "plugin-mentions-dropdown-container");
    parentElement?.append(this.#place);
    placeBesideCaret(this.editor, this.#place);
    this.#update(false);
  }

  #update(isBlank: boolean): void {
    const input = readInput(this.editor);
    if (input === undefined || this.#isCancelled(input, isBlank)) {
      this.#abort();
      return;
    }
    let term = input.trim();
    if (App.isIOS && term.startsWith("@")) {
      term = term.slice(1);
      writeInput(this.editor, term);
    }
    if (term !== this.#term) void this.#query(term);
  }

  #isCancelled(input: string, isBlank: boolean): boolean {
    const [last, beforeLast] = [input.at(-1) ?? "", input.at(-2) ?? ""];
    if (!blank.test(last)) return false;
    return input.length === 1 || blank.test(beforeLast) || (isBlank && !this.#person);
  }

  /** The server's first person comes last, next to the text. */
  async #query(term: string): Promise<void> {
    this.#term = term;
    const query = ++this.#queries;
    try {
      const answer = await this.#search(term);
      if (query !== this.#queries || !this.#place) return;
      this.#people = Array.isArray(answer?.data) ? answer.data.toReversed() : [];
      this.#select(this.#people.length - 1);
    } catch {
      // The list stays as it was.
    }
  }

  #search(query: string): PromiseLike<{ data?: UserRecord[] }> {
    if (this.link) return this.link.performPromise({ query });
    return api.getUsers({ query, limit: 10, filter: 'quillmere.status eq "activated"' });
  }

  #select(index: number): void {
    const count = this.#people?.length ?? 0;
    this.#selected = count === 0 ? -1 : (index + count) % count;
    if (!this.#place) return;
    renderInto(
      this.#place,
      <MentionsDropdown
        people={this.#people}
        selected={this.#selected}
        onSelect={(selected) => this.#select(selected)}
        onChoose={(person) => this.#choose(person)}
      />,
    );
  }

  #choose(person: UserRecord): void {
    this.#close();
    const label = `@${plainName(person)}`;
    const mention = this.editor.getDoc().createElement(MENTION_BLOCK_TAG);
    mention.className = "mceNonEditable";
    mention.contentEditable = "false";
    mention.setAttribute("user-id", person.id);
    mention.setAttribute("label", label);
    mention.textContent = label;
    replaceInput(this.editor, mention);
  }

  #abort(): void {
    if (!this.#place) return;
    this.#close();
    closeInput(this.editor);
  }

  #close(): void {
    unmountSafely(this.#place);
    this.#place?.remove();
    this.#place = undefined;
    this.#term = undefined;
    this.#people = undefined;
    this.#selected = -1;
    this.#queries++;
  }
}

/** The component selects a mention that is clicked, or met by an arrow key, and would ignore what is typed then. */
function goOnBehindMention({ selection }: Editor): void {
  if (selection.getNode().matches(MENTION_BLOCK_TAG)) selection.collapse();
}

const writesOrMoves = ({ key, ctrlKey, metaKey }: KeyboardEvent): boolean =>
  ["Enter", "Home", "End"].includes(key) || (key.length === 1 && !ctrlKey && !metaKey);

/** Above the line, where no phone's keyboard is, unless the list would leave the screen there. */
function placeBesideCaret(editor: Editor, place: HTMLElement): void {
  const frame = editor.getContentAreaContainer().getBoundingClientRect();
  const surroundings = place.offsetParent?.getBoundingClientRect() ?? frame;
  const line = editor.selection.getRng().getBoundingClientRect();
  const above = frame.top + line.top;
  const needed = App.isMobile ? 200 : window.innerHeight / 2;
  if (above > needed) place.style.bottom = `${surroundings.bottom - frame.top - line.top + 4}px`;
  else place.style.top = `${frame.top + line.bottom - surroundings.top + 4}px`;
}
