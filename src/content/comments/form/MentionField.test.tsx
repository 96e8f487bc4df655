import { expect, test, vi } from "vitest";
import { renderInto, unmountSafely } from "../../../ui-kit/dom/renderToFragment";
import type { CommentEditorOptions } from "./commentEditor";
import type { CommentField } from "./CommentTextFieldProps";
import { MentionField } from "./MentionField";

class Editor {
  contents;
  dispose = vi.fn();
  constructor(readonly options: CommentEditorOptions) {
    this.contents = options.contents;
  }
  getField = () => undefined;
  getContents = () => this.contents;
  applyChanges = (contents: CommentEditorOptions["contents"]) => void (this.contents = contents);
}

test("the text outlives an editor that gives way to one with another placeholder", () => {
  const host = document.createElement("div");
  const editors: Editor[] = [];
  const field = { current: null as CommentField | null };
  const create = class extends Editor {
    constructor(options: CommentEditorOptions) {
      super(options);
      editors.push(this);
    }
  };
  const show = (placeholder: string) =>
    renderInto(
      host,
      <MentionField Editor={create} {...{ placeholder }} ref={field} defaultHeight={60} onFocus={vi.fn()} />,
    );
  show("Be the first");
  expect(field.current?.value).toBe("");
  field.current!.value = "Hi <a>Anna</a>";
  show("Write");
  expect(editors.map(({ options }) => options.richTextPlaceholder)).toEqual(["Be the first", "Write"]);
  expect(field.current?.value).toBe("Hi <a>Anna</a>");
  unmountSafely(host);
  expect(editors.every(({ dispose }) => dispose.mock.calls.length === 1)).toBe(true);
});
