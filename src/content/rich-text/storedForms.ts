/** What stood in stored content where something else is shown now. Whoever copies on a page takes it along. */
import { afterPaint } from "../../core/common/afterPaint";

const forms = new WeakMap<Element, string>();
let isFollowed = false;

export const storedForm = (shown: Element): string | undefined => forms.get(shown);

/** To be called before the stored element changes. */
export function rememberStored(shown: Element, stored = shown): void {
  forms.set(shown, forms.get(stored) ?? stored.outerHTML);
  followCopying();
}

export function followCopying(): void {
  if (isFollowed) return;
  isFollowed = true;
  // Without it, people copy what browsers make of the page.
  afterPaint(() =>
    import("./copyStored").then(
      ({ copyStored }) => document.addEventListener("copy", copyStored),
      () => (isFollowed = false),
    ),
  );
}
