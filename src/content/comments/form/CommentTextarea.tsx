/**
 * A text area that grows with its text. It does not shrink while someone edits, so that nothing below it jumps; only
 * another width, at which the lines break elsewhere, gives it a new height.
 */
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
    let width = 0;
    const grow = () => setHeight((current) => Math.max(current, area.scrollHeight));
    const sizes = new ResizeObserver(() => {
      if (area.clientWidth === width) return;
      width = area.clientWidth;
      setHeight(neededHeight(area, defaultHeight));
    });
    sizes.observe(area);
    area.addEventListener("input", grow);
    return () => {
      sizes.disconnect();
      area.removeEventListener("input", grow);
    };
  }, [defaultHeight]);

  useEffect(() => {
    if (autoFocus) place.current?.querySelector("textarea")?.focus();
  }, [autoFocus]);

  return (
    <div ref={place}>
      <textarea {...attributes} ref={ref} style={{ height, overflow: "hidden" }} />
    </div>
  );
}

function neededHeight(area: HTMLTextAreaElement, least: number): number {
  const { height } = area.style;
  area.style.height = `${least}px`;
  const needed = Math.max(least, area.scrollHeight);
  area.style.height = height;
  return needed;
}
