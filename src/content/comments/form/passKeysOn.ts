/**
 * For the moment after the focus has gone into a frame while somebody types: Safari still gives the page around it the
 * key that is pressed then, and the letter would be lost.
 */
export function passKeysOn(): void {
  const passOn = ({ target, key, ctrlKey, metaKey }: KeyboardEvent) => {
    const { activeElement, body } = document;
    if (target !== body || !(activeElement instanceof HTMLIFrameElement)) return;
    if (key.length === 1 && !ctrlKey && !metaKey)
      activeElement.contentDocument?.execCommand("insertText", false, key);
  };
  document.addEventListener("keydown", passOn);
  setTimeout(() => document.removeEventListener("keydown", passOn), 1000);
}
