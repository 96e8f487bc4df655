/**
 * Where comments are written: a text area or, where colleagues can be mentioned, the editor's field. Forms use
 * both in the same way, through a reference.
 */
import { type ReactNode, useImperativeHandle, useRef } from "react";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { getCommentEditor } from "./commentEditor";
import { CommentTextarea } from "./CommentTextarea";
import type { CommentTextFieldProps } from "./CommentTextFieldProps";
import { focusField } from "./focusField";
import { MentionField } from "./MentionField";

export function CommentTextField(props: CommentTextFieldProps): ReactNode {
  const loadEditor = FlagMgr.has(FeatureFlag.MENTIONS_POC) ? getCommentEditor() : undefined;
  return loadEditor ? <MentionField {...props} loadEditor={loadEditor} /> : <PlainField {...props} />;
}

function PlainField({ ref, ...props }: CommentTextFieldProps): ReactNode {
  const { accessorLink: _unused, ...attributes } = props;
  const area = useRef<HTMLTextAreaElement>(null);
  useImperativeHandle(ref, () => ({
    focus: () => focusField(area.current),
    get value() {
      return area.current?.value ?? "";
    },
    set value(text) {
      if (area.current) area.current.value = text;
    },
    set readonly(isReadonly: boolean) {
      if (area.current) area.current.readOnly = isReadonly;
    },
  }));
  return <CommentTextarea {...attributes} ref={area} />;
}
