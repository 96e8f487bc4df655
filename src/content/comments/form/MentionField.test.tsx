import { expect, test, vi } from "vitest";
import { renderInto, unmountSafely } from "../../../ui-kit/dom/renderToFragment";
import type { CommentEditorOptions } from "./commentEditor";
import type { CommentField } from "./CommentTextFieldProps";
import { MentionField } from "./MentionField";

/**
 * Does only what MentionField relies on: it gives back the contents it was made with or was last
 * given, and counts calls to focus, setReadonly and dispose.
 */
class Editor {
  contents;
  field = { focus: vi.fn(), setReadonly: vi.fn() };
  dispose = vi.fn();
  constructor(readonly options: CommentEditorOptions) {
    this.contents = options.contents;
    editors.push(this);
  }
  getField = () => this.field;
  getContents = () => this.contents;
  applyChanges = (contents: CommentEditorOptions["contents"]) => void (this.contents = contents);
}
const editors: Editor[] = [];
/**
 * A timeout runs after the pending promise callbacks, so a loader that has resolved or rejected
 * has been dealt with by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

/**
 * The default loader resolves to the class itself, which MentionField then constructs. Passing
 * another loader lets a test make loading fail.
 */
function open(defaultValue = "", loadEditor = async () => Editor) {
  // Emptied in place, because the constructor pushes into this same array.
  editors.length = 0;
  const host = document.body.appendChild(document.createElement("div"));
  const field = { current: null as CommentField | null };
  // Calling it again with the same host updates the mounted field instead of making a second one;
  // only the placeholder differs.
  const show = (placeholder: string) => {
    const props = { placeholder, defaultValue, loadEditor, defaultHeight: 60, onFocus: vi.fn() };
    renderInto(host, <MentionField {...props} ref={field} />);
    return settle();
  };
  return { host, field, show };
}

test("what is typed before the editor has come goes on in it", async () => {
  const { host, field, show } = open();
  await show("Write");
  // An empty field loads no editor until it gets the focus.
  expect(editors).toHaveLength(0);
  const area = host.querySelector("textarea") as HTMLTextAreaElement;
  area.focus();
  await settle();
  area.value = "1 < 2\n\nHi";
  // Three lines become three paragraphs: "<" is encoded, and the empty line gets a non-breaking
  // space.
  expect(field.current?.value).toBe("<p>1 &lt; 2</p><p>&nbsp;</p><p>Hi</p>");
  editors[0]?.options.onUpdate();
  await settle();
  expect(host.querySelector("textarea")).toBeNull();
  expect(editors[0]?.field.focus).toHaveBeenCalled();
  expect(field.current?.value).toBe("<p>1 &lt; 2</p><p>&nbsp;</p><p>Hi</p>");
  unmountSafely(host);
});

test("the text outlives an editor that gives way to one with another placeholder", async () => {
  // A text from the start makes the field load the editor at once, without any focus.
  const { host, field, show } = open("Hi <a>Anna</a>");
  await show("Be the first");
  await show("Write");
  expect(editors.map(({ options }) => options.richTextPlaceholder)).toEqual(["Be the first", "Write"]);
  expect(field.current?.value).toBe("Hi <a>Anna</a>");
  unmountSafely(host);
  // Both the replaced editor and the last one have to be disposed of, and neither twice.
  expect(editors.every(({ dispose }) => dispose.mock.calls.length === 1)).toBe(true);
});

test("without the editor, a text that is there already goes on as plain text", async () => {
  const text = `<p>Hi <mention-block user-id="1" label="@Anna">@Anna</mention-block>,</p><p>R&amp;D</p>`;
  const { host, field, show } = open(text, () => Promise.reject(new Error("No connection")));
  await show("Write");
  const area = host.querySelector("textarea") as HTMLTextAreaElement;
  // The end of a paragraph before another becomes a line break, the mention shrinks to its name,
  // and &amp; turns into a plain character.
  expect(area.value).toBe("Hi @Anna,\nR&D");
  // Unchanged plain text still yields the original markup, mention included.
  expect(field.current?.value).toBe(text);
  area.value += "!";
  // One added character makes the text differ, so the markup is built anew from the lines and the
  // mention stays a mere name.
  expect(field.current?.value).toBe("<p>Hi @Anna,</p><p>R&amp;D!</p>");
  unmountSafely(host);
});
