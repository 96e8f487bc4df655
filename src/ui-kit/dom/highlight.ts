/** Marks a field, its container or its label as invalid, until the user turns to it. */
import { tokens } from "../theme/tokens";

/**
 * Works on a field as well as on something around it. A call for an element that is already marked
 * changes nothing.
 */
export function highlight(element: HTMLElement | null | undefined): void {
  if (!element || element.classList.contains("highlight")) return;
  // Read before the red outline is set, so that `unmark` can bring back an inline outline of the
  // element's own.
  const { outline } = element.style;
  element.classList.add("highlight");
  element.style.outline = `2px solid ${tokens.color.danger}`;
  const fields = "input, textarea, select";
  const field = element.matches(fields) ? element : element.querySelector(fields);
  field?.setAttribute("aria-invalid", "true");
  const unmark = () => {
    element.classList.remove("highlight");
    element.style.outline = outline;
    field?.removeAttribute("aria-invalid");
    element.removeEventListener("input", unmark);
    element.removeEventListener("click", unmark);
  };
  // Both events bubble, so a container also hears them from the field inside it.
  element.addEventListener("input", unmark);
  element.addEventListener("click", unmark);
}
