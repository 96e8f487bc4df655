/** The editor's field for a comment, in the place of the plain text area. */
import { type ReactNode, useEffect, useEffectEvent, useImperativeHandle, useRef } from "react";
import type { CommentContents, CommentEditor, CommentEditorForm } from "./commentEditor";
import type { CommentTextFieldProps } from "./CommentTextFieldProps";

const toContents = (text = ""): CommentContents => ({ en_US: { content: text } });
const textOf = (form: CommentEditorForm | null) => form?.getContents()["en_US"]?.content ?? "";

export interface MentionFieldProps extends CommentTextFieldProps {
  Editor: CommentEditor;
}

export function MentionField(props: MentionFieldProps): ReactNode {
  const { placeholder = "", defaultValue, ref } = props;
  const place = useRef<HTMLDivElement>(null);
  const form = useRef<CommentEditorForm>(null);
  const text = useRef(defaultValue);
  const create = useEffectEvent((parent: HTMLElement) => {
    const { Editor, defaultHeight, autoFocus = false, onFocus, accessorLink } = props;
    return new Editor({
      contentType: "comment",
      contents: toContents(text.current),
      parent,
      disableMultiLang: true,
      minRichTextHeight: defaultHeight,
      autoFocusRichText: autoFocus,
      richTextPlaceholder: placeholder,
      onRichTextFocus: onFocus,
      accessor: accessorLink,
    });
  });

  // An editor keeps the placeholder that it was made with: another one takes a new editor, with the same text.
  useEffect(() => {
    if (!place.current) return undefined;
    const created = create(place.current);
    form.current = created;
    return () => {
      form.current = null;
      text.current = textOf(created);
      created.dispose();
    };
  }, [placeholder]);

  useImperativeHandle(ref, () => ({
    focus() {
      try {
        form.current?.getField("content")?.editor?.focus();
      } catch {
        // The editor has not started yet.
      }
    },
    get value() {
      return textOf(form.current);
    },
    set value(changed) {
      form.current?.applyChanges(toContents(changed));
    },
    set readonly(isReadonly: boolean) {
      form.current?.getField("content")?.setReadonly(isReadonly);
    },
  }));
  return <div ref={place} />;
}
