/** What moves away under a finger is not pressed: with a press under way, acts when that has done its work. */
export function afterPress(act: () => void): void {
  const isPressing = document.querySelector(":active") !== null;
  if (isPressing) window.addEventListener("click", () => setTimeout(act), { once: true, capture: true });
  else setTimeout(act);
}
