/**
 * At the edge of a format or link, browsers make a space one at which no line can end: the last one that is typed before
 * it, and one behind it as soon as a letter before that is deleted. It becomes what it was. So do those between two words
 * that somebody has chosen, as in "10 €": with each letter in their text, the component makes them common ones.
 */
import type { Editor } from "../component/hugerte";

/** Others have come about while somebody typed. */
const chosenSpaces = /(?<=\S)\u00a0(?=\S)/g;

export function keepSpaces(editor: Editor): void {
  keepChosenSpaces(editor);
  const before = new Map<Text, string>();
  editor.on("beforeinput", ({ inputType }) => {
    before.clear();
    if (inputType.startsWith("delete")) for (const text of textsOfLine(editor)) before.set(text, text.data);
  });
  editor.on("input", ({ data }) => {
    if (data) freeSpaceBefore(editor, data);
    if (before.size === 0) return;
    const texts = textsOfLine(editor);
    const { startContainer } = editor.selection.getRng();
    texts.forEach((text, index) => {
      const data = before.get(text);
      // The caret would lose its place, and an input method its word.
      if (data === undefined || text === startContainer || text.data === data) return;
      const isSame = text.data.replaceAll("\u00a0", " ") === data.replaceAll("\u00a0", " ");
      // Of two spaces side by side, readers would see one.
      const around = (texts[index - 1]?.data.at(-1) ?? " ") + data + (texts[index + 1]?.data[0] ?? " ");
      if (isSame && !/^\s\s|\s\s$/.test(around)) text.data = data;
    });
    before.clear();
  });
}

function keepChosenSpaces(editor: Editor): void {
  /** As the browser finds the text, and as the component does. */
  let before: string[] = [];
  const remember = () => before.push(editor.selection.getRng().startContainer.nodeValue ?? "");
  editor.on("beforeinput", () => {
    before = [];
    remember();
  });
  editor.on("input", remember, true);
  // Behind the component's own listener.
  editor.on("init", () => {
    editor.on("input", ({ isComposing }) => {
      const { startContainer: text, startOffset } = editor.selection.getRng();
      if (isComposing || text.nodeValue === null) return;
      const data = before.reduce(withChosenSpaces, text.nodeValue);
      before = [];
      if (data === text.nodeValue) return;
      text.nodeValue = data;
      editor.selection.setCursorLocation(text, startOffset);
    });
  });
}

/** Each is looked for from both ends, as something in between has changed. */
function withChosenSpaces(text: string, before: string): string {
  const [now, then] = [text, before].map((data) => data.replaceAll("\u00a0", " ")) as [string, string];
  let result = text;
  for (const { index } of before.matchAll(chosenSpaces)) {
    const fromEnd = index + text.length - before.length;
    const place = now.startsWith(then.slice(0, index + 1)) ? index : fromEnd;
    if (place === index || now.slice(place) === then.slice(index))
      result = `${result.slice(0, place)}\u00a0${result.slice(place + 1)}`;
  }
  return result;
}

/** What has been typed is the beginning of a format, or of what follows one. */
function freeSpaceBefore(editor: Editor, typed: string): void {
  const { startContainer } = editor.selection.getRng();
  if (startContainer.textContent?.replaceAll("\ufeff", "") !== typed || !typed.trim()) return;
  const texts = textsOfLine(editor);
  const previous = texts[texts.indexOf(startContainer as Text) - 1];
  if (previous && /[^ ]\u00a0$/.test(previous.data)) previous.data = previous.data.slice(0, -1) + " ";
}

function textsOfLine(editor: Editor): Text[] {
  const line = editor.dom.getParent(editor.selection.getStart(), editor.dom.isBlock) ?? editor.getBody();
  const walker = editor.getDoc().createTreeWalker(line, NodeFilter.SHOW_TEXT);
  const texts: Text[] = [];
  while (walker.nextNode()) texts.push(walker.currentNode as Text);
  return texts.filter(({ data }) => data !== "");
}
