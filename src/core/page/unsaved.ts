/**
 * What somebody is writing and has not stored yet. Forms say so by the attribute "data-unsaved", with the value "kept"
 * when a reload brings their text back; others by a question.
 */
const questions = new Set<() => boolean>();

const isUnsaved = () => [...questions].some((hasUnsaved) => hasUnsaved());

const ask = (event: Event) => {
  if (isUnsaved()) event.preventDefault();
};

/** Has the browser ask before a window with something unsaved is left, until the answer is called. */
export function askBeforeUnload(hasUnsaved: () => boolean): () => void {
  questions.add(hasUnsaved);
  window.addEventListener("beforeunload", ask);
  return () => {
    questions.delete(hasUnsaved);
    if (questions.size === 0) window.removeEventListener("beforeunload", ask);
  };
}

/** Before a new start that brings everything back as it was. */
export function stopAsking(): void {
  questions.clear();
  window.removeEventListener("beforeunload", ask);
}

const signs = "[data-unsaved], :is(input, textarea, [contenteditable], iframe):focus";

export const isSomebodyWriting = (): boolean => isUnsaved() || document.querySelector(signs) !== null;
