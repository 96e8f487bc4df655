/** Brings the reader to a post's comment field: by the address, or by the post's own "Comment" button. */
import { type RefObject, useEffect, useEffectEvent } from "react";
import { whenShown } from "../whenShown";
import type { CommentField } from "./CommentTextFieldProps";

export function useWriteRequest(
  form: RefObject<HTMLElement | null>,
  field: RefObject<CommentField | null>,
  isForPost: boolean,
  isTarget: boolean,
): void {
  const write = useEffectEvent(() => {
    form.current?.scrollIntoView({ block: "center" });
    field.current?.focus();
  });

  useEffect(
    () => (isTarget && form.current ? whenShown(form.current, () => write()) : undefined),
    [form, isTarget],
  );

  // The button leads to an address that may be the current one: then nothing changes that could be noticed here.
  useEffect(() => {
    if (!isForPost) return undefined;
    const onClick = ({ target }: MouseEvent) => {
      const button = target instanceof Element && target.closest(".feed-post-detail .action-comment");
      if (button && form.current?.closest(".page")?.contains(button)) write();
    };
    // Before the button itself, which stops the event.
    document.addEventListener("click", onClick, true);
    return () => document.removeEventListener("click", onClick, true);
  }, [form, isForPost]);
}
