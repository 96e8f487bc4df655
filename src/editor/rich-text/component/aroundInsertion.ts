/** Makes the text ready for what is about to be inserted at the caret, and takes that back when it is there. */
import type { Editor } from "./hugerte";

export function aroundInsertion(editor: Editor, prepare: () => (() => void) | undefined): void {
  let finish = () => {};
  editor.on("BeforeSetContent", ({ selection, set }) => {
    if (!selection || set) return;
    finish();
    const takeBack = prepare();
    finish = () => {
      finish = () => {};
      takeBack?.();
    };
    // Whatever happens to the insertion.
    queueMicrotask(() => finish());
  });
  // The component marks the place first, which is a change, too.
  editor.on(
    "SetContent",
    ({ set }) => {
      if (!set) finish();
    },
    true,
  );
}
