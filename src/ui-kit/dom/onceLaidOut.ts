/**
 * Calls back when the browser has laid out the element for its next picture. Measuring is free then, at any other
 * time it can cost a layout of the whole page.
 */
export function onceLaidOut(element: Element, callback: () => void): void {
  const observer = new ResizeObserver(() => {
    observer.disconnect();
    callback();
  });
  observer.observe(element);
}
