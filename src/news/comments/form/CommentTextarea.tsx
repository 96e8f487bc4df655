/** A text area that grows with its text. It never shrinks again, so that nothing below it jumps while someone edits. */
import { type ReactNode, type Ref, type TextareaHTMLAttributes, useEffect, useRef, useState } from "react";

export interface CommentTextareaProps extends TextareaHTMLAttributes<HTMLTextAreaElement> {
  /** Height of the empty field in px. */
  defaultHeight: number;
  /** Takes the focus when it appears, and whenever this becomes true. */
  autoFocus?: boolean;
  ref?: Ref<HTMLTextAreaElement>;
}

export function CommentTextarea(props: CommentTextareaProps): ReactNode {
  const { defaultHeight, autoFocus, ref, ...attributes } = props;
  const place = useRef<HTMLDivElement>(null);
  const [height, setHeight] = useState(defaultHeight);

  // Also sees the text that the field begins with, which has no height before the page is shown.
  useEffect(() => {
    const area = place.current?.querySelector("textarea");
    if (!area) return undefined;
    const grow = () => setHeight((current) => Math.max(current, area.scrollHeight));
    const sizes = new ResizeObserver(grow);
    sizes.observe(area);
    area.addEventListener("input", grow);
    return () => {
      sizes.disconnect();
      area.removeEventListener("input", grow);
    };
  }, []);

  useEffect(() => {
    if (autoFocus) place.current?.querySelector("textarea")?.focus();
  }, [autoFocus]);

  return (
    <div ref={place} className="comment-textarea">
      <textarea {...attributes} ref={ref} style={{ height, overflow: "hidden" }} />
    </div>
  );
}
