/** The editor's form, as comments use it: colleagues can be mentioned there. The editor enters itself here. */
import type { HypermediaLink } from "../../../core/api/HypermediaLinkStore";
import type { Localized } from "../../../core/api/records";

/** The editor keeps texts by language; a comment has one, whatever language it is written in. */
export type CommentContents = Localized<{ content?: string }>;

export interface CommentEditorOptions {
  contentType: "comment";
  contents: CommentContents;
  parent: HTMLElement;
  disableMultiLang: true;
  minRichTextHeight: number;
  autoFocusRichText: boolean;
  richTextPlaceholder: string;
  onRichTextFocus: () => unknown;
  /** Once somebody can write in it. */
  onUpdate: () => unknown;
  accessor?: HypermediaLink | null;
}

export interface CommentEditorForm {
  getField(slug: "content"): { setReadonly(isReadonly: boolean): void; focus(): void } | undefined;
  getContents(): Localized<Record<string, unknown>>;
  applyChanges(contents: CommentContents): void;
  dispose(): void;
}

export type CommentEditor = new (options: CommentEditorOptions) => CommentEditorForm;

let load: (() => Promise<CommentEditor>) | undefined;

/** Its code comes when somebody begins to write. Without an editor, comments are written as plain text. */
export const getCommentEditor = (): typeof load => load;

export function provideCommentEditor(loadEditor: () => Promise<CommentEditor>): void {
  load = loadEditor;
}
