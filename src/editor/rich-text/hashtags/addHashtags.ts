/** Turns "#" and a letter into a hashtag while somebody types, and suggests the tags that others use. */
import { SearchClient } from "../../../core/api/SearchClient";
import type { Editor } from "../component/hugerte";

const tagName = "hashtag-block";
const letter = /^\p{L}$/u;
const tagPattern = /^\p{L}[\p{L}\d_]*$/u;
const maximum = 5;

export function addHashtags(editor: Editor): void {
  editor.on("input", ({ data }) => {
    if (data && letter.test(data)) startHashtag(editor, data);
  });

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

const hashtagAround = (node: Node) => node.parentElement?.closest<HTMLElement>(tagName);

/** The letter has been typed already. */
function startHashtag(editor: Editor, typed: string): void {
  const { endContainer: node, endOffset: offset } = editor.selection.getRng();
  if (node.nodeType !== Node.TEXT_NODE || node.parentElement?.closest(`${tagName}, a`)) return;
  const text = node as Text;
  const start = offset - typed.length - 1;
  if (text.data.slice(Math.max(0, start), offset) !== `#${typed}`) return;
  editor.undoManager.ignore(() => {
    text.splitText(offset);
    const hashtag = createHashtag(editor, typed);
    text.splitText(start).replaceWith(hashtag);
    editor.selection.setCursorLocation(hashtag.firstChild ?? hashtag, typed.length + 1);
  });
}

function createHashtag(editor: Editor, tag: string): HTMLElement {
  const hashtag = editor.getDoc().createElement(tagName);
  hashtag.setAttribute("label", tag);
  hashtag.textContent = `#${tag}`;
  return hashtag;
}

async function suggest(typed: string): Promise<string[]> {
  if (!tagPattern.test(typed)) return [];
  try {
    const tags = await new SearchClient().suggestHashtags(typed);
    return Array.isArray(tags) ? tags.filter((tag) => tagPattern.test(tag)).slice(0, maximum) : [];
  } catch {
    return [];
  }
}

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
  editor.undoManager.transact(() => {
    const hashtag = createHashtag(editor, tag);
    const typed = hashtagAround(range.startContainer);
    if (typed) typed.replaceWith(hashtag);
    else {
      range.deleteContents();
      range.insertNode(hashtag);
    }
    const space = editor.getDoc().createTextNode("\u00a0");
    hashtag.after(space);
    editor.selection.setCursorLocation(space, 1);
  });
}
