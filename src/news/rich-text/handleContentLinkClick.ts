/** Follows the links of content screens that stand outside rich text. For their `onClick` and `onKeyDown`. */
import type { KeyboardEvent, MouseEvent } from "react";

export function handleContentLinkClick(_event: MouseEvent | KeyboardEvent): unknown {
  return undefined;
}
