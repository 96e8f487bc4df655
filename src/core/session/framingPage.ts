/**
 * What the page that frames the app says to it. The code that understands it comes after the first page; what is said
 * earlier waits.
 */
type Listener = (event: MessageEvent) => void;

const waiting: MessageEvent[] = [];
let hear: Listener = (event) => waiting.push(event);

export function listenToFramingPage(): void {
  window.addEventListener("message", (event) => hear(event));
}

export function hearFramingPage(listener: Listener): void {
  hear = listener;
  waiting.splice(0).forEach(listener);
}
