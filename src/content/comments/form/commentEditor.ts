/** The editor's form for a comment, in which colleagues can be mentioned. The editor enters itself here. */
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
  accessor?: HypermediaLink | null;
}

export interface CommentEditorForm {
  getField(
    slug: "content",
  ): { setReadonly(isReadonly: boolean): void; editor?: { focus(): void } } | undefined;
  getContents(): CommentContents;
  applyChanges(contents: CommentContents): void;
  dispose(): void;
}

export type CommentEditor = new (options: CommentEditorOptions) => CommentEditorForm;

let editor: CommentEditor | undefined;

/** Without an editor, comments are written as plain text. */
export const getCommentEditor = (): CommentEditor | undefined => editor;

export function provideCommentEditor(provided: CommentEditor): void {
  editor = provided;
}
