/** Turns "#" and a letter into a hashtag while somebody types, and suggests the tags that others use. */
import { SearchClient } from "../../../core/api/SearchClient";
import { HASHTAG_BLOCK_TAG, HASHTAG_LABEL_ATTRIBUTE } from "../../../content/blocks/hashtag/hashtagBlock";
import { HASHTAG_SPLIT_PATTERN, isValidHashtag } from "../../../content/blocks/hashtag/HashtagText";
import type { Editor } from "../component/hugerte";
import { replaceLetters } from "../component/nodes";

/**
 * The most suggestions shown at once.
 */
const maximum = 5;

export function addHashtags(editor: Editor): void {
  editor.on("input", ({ data, isComposing }) => {
    // Repairs come first, as they move the caret from which `startHashtag` then reads.
    editor.dom.select("font > b:first-child").forEach((bold) => restoreHashtag(editor, bold.parentElement!));
    // Phones compose each word. Whoever takes away its text meanwhile gets the letters twice.
    if (data && !isComposing) startHashtag(editor, data);
    // Else the component would suggest nothing.
    editor.composing = false;
  });
  // A composed word arrives in one piece, so `startHashtag` must cope with more than one letter.
  editor.on("compositionend", ({ data = "" }: Event & { data?: string }) => startHashtag(editor, data));

  editor.ui.registry.addAutocompleter("hashtags", {
    trigger: "#",
    minChars: 1,
    columns: 1,
    fetch: async (typed) => (await suggest(typed)).map(toEntry),
    onAction(api, range, tag) {
      insertSuggestion(editor, range, tag);
      api.hide();
    },
  });
}

const hashtagAround = (node: Node) => node.parentElement?.closest<HTMLElement>(HASHTAG_BLOCK_TAG);

/** What has been typed stands before the caret already. */
function startHashtag(editor: Editor, typed: string): void {
  // The caret, or the end of a selection.
  const { endContainer: node, endOffset: offset } = editor.selection.getRng();
  // Inside a hashtag or a link, no other hashtag begins.
  if (node.nodeType !== Node.TEXT_NODE || node.parentElement?.closest(`${HASHTAG_BLOCK_TAG}, a`)) return;
  const text = node as Text;
  // One more to the left than the typed letters, where the "#" should be. With "a #b" and "b" just
  // typed, the offset is 4 and the start 2.
  const start = offset - typed.length - 1;
  const [, , prefixed, tag] = HASHTAG_SPLIT_PATTERN.exec(`#${typed}`) ?? [];
  // Browsers write a blank at the end in another way.
  const before = text.data.slice(Math.max(0, start), offset).replaceAll("\u00a0", " ");
  // Makes sure that the text really has "#" and the typed letters there. If "b" is the first
  // letter of the text, the start is -1 and the slice is only "b", so nothing happens.
  if (!prefixed || !tag || before !== `#${typed}`) return;
  // The change gets no undo step of its own.
  editor.undoManager.ignore(() => {
    const hashtag = createHashtag(editor, tag);
    replaceLetters(text, start, start + prefixed.length, hashtag);
    // Letters typed after the tag's end stay outside. If "tag " was typed and "#tag" is the
    // hashtag, 4 + 1 - 4 leaves 1, and the caret goes behind that blank.
    const behind = typed.length + 1 - prefixed.length;
    if (behind > 0) editor.selection.setCursorLocation(hashtag.nextSibling!, behind);
    else editor.selection.setCursorLocation(hashtag.firstChild ?? hashtag, prefixed.length);
  });
}

/** Android joins a hashtag with the text beside it into something that only looks the same. */
function restoreHashtag(editor: Editor, lookalike: Element): void {
  const { textContent } = lookalike;
  const [, before = "", , tag, after = ""] = HASHTAG_SPLIT_PATTERN.exec(textContent) ?? [];
  const { selection } = editor;
  // Without a tag in it, the element becomes plain text. The caret goes behind the second letter,
  // or to the end if there are fewer.
  if (!tag) {
    const text = new Text(textContent);
    lookalike.replaceWith(text);
    selection.setCursorLocation(text, Math.min(text.length, 2));
    return;
  }
  // The text is split at the hashtag, and the three parts take the place of the lookalike.
  const [start, hashtag, end] = [new Text(before), createHashtag(editor, tag), new Text(after)];
  lookalike.replaceWith(start, hashtag, end);
  // The caret has to be set anew, because its old node is gone: behind the first letter after the
  // tag, else at the end of the text before it, else behind the "#".
  if (after) selection.setCursorLocation(end, 1);
  else if (before) selection.setCursorLocation(start, before.length);
  else selection.setCursorLocation(hashtag, 1);
}

function createHashtag(editor: Editor, tag: string): HTMLElement {
  const hashtag = editor.getDoc().createElement(HASHTAG_BLOCK_TAG);
  hashtag.setAttribute(HASHTAG_LABEL_ATTRIBUTE, tag);
  // The sign belongs to the visible text only; the attribute holds the tag without it.
  hashtag.textContent = `#${tag}`;
  return hashtag;
}

/**
 * Never fails: without a valid text nothing is asked, and an error gives no suggestions, so typing
 * goes on undisturbed.
 */
async function suggest(typed: string): Promise<string[]> {
  if (!isValidHashtag(typed)) return [];
  try {
    const tags = await new SearchClient().suggestHashtags(typed);
    // Filtered before it is cut, so that invalid tags do not use up places in the list.
    return Array.isArray(tags) ? tags.filter((tag) => isValidHashtag(tag)).slice(0, maximum) : [];
  } catch {
    return [];
  }
}

/**
 * The value is what `onAction` gets as its tag, so it goes without the "#".
 */
const toEntry = (tag: string) => ({
  type: "cardmenuitem" as const,
  value: tag,
  label: `#${tag}`,
  items: [
    { type: "cardtext" as const, text: "#", classes: ["hashtag-icon"] },
    { type: "cardtext" as const, text: tag, classes: ["hashtag-label"] },
  ],
});

/** Typing goes on behind the tag. */
function insertSuggestion(editor: Editor, range: Range, tag: string): void {
  // Tag, blank and caret make one step for undo.
  editor.undoManager.transact(() => {
    const hashtag = createHashtag(editor, tag);
    // As a rule, the first letter has already made a hashtag, which is replaced whole. Otherwise
    // the range with the typed letters is emptied and filled.
    const typed = hashtagAround(range.startContainer);
    if (typed) typed.replaceWith(hashtag);
    else {
      range.deleteContents();
      range.insertNode(hashtag);
    }
    // An ordinary blank at the end of a line would not show. The caret goes into this text,
    // outside the hashtag.
    const space = editor.getDoc().createTextNode("\u00a0");
    hashtag.after(space);
    editor.selection.setCursorLocation(space, 1);
  });
}
