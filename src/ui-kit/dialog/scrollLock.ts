/** Keeps the page behind a modal layer from scrolling, and brings it back to where it was. Locks are counted. */
let locks = 0;
let pendingReturn: ReturnType<typeof setTimeout> | undefined;

const wrapper = () => document.getElementById("wrapper");

export function lockScroll(): void {
  if (locks++ > 0) return;
  // A layer that follows at once finds the page still held at its place.
  if (pendingReturn === undefined) holdPosition();
  clearTimeout(pendingReturn);
  pendingReturn = undefined;
  const scrollbar = window.innerWidth - document.documentElement.clientWidth;
  Object.assign(document.body.style, {
    width: `calc(100vw - ${scrollbar}px)`,
    // The layers inside the fixed body measure themselves by it.
    height: "100%",
    overflow: "hidden",
    position: "fixed",
    transform: "translateZ(0)",
  });
}

export function unlockScroll(): void {
  if (locks === 0 || --locks > 0) return;
  Object.assign(document.body.style, { width: "", height: "", overflow: "", position: "", transform: "" });
  pendingReturn = setTimeout(returnToPosition, 20);
}

function holdPosition(): void {
  const element = wrapper();
  if (element) element.style.top = `${document.documentElement.clientTop - window.scrollY}px`;
}

function returnToPosition(): void {
  pendingReturn = undefined;
  const element = wrapper();
  const position = Math.abs(Number.parseFloat(element?.style.top ?? "")) || 0;
  if (element) element.style.top = "";
  document.body.scrollTop = position;
  document.documentElement.scrollTop = position;
}
