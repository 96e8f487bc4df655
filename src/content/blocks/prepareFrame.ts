/** Makes the window of an editor's frame able to hold content blocks. */
import { containerBridge } from "../../core/adapters/containerBridge";
import type { BlockWindow } from "./base/BlockDefinition";

export function applyPolyfills(win: BlockWindow): Promise<void> {
  applyElementConstructorAdapter(win);
  return applyCustomElementsPolyfill(win);
}

/** Lets classes that are plain functions, as older scripts have them, construct elements of the window. */
export function applyElementConstructorAdapter(win: BlockWindow): void {
  const NativeElement = win.HTMLElement;
  function AdaptedElement(this: HTMLElement) {
    return Reflect.construct(NativeElement, [], this.constructor) as HTMLElement;
  }
  AdaptedElement.prototype = NativeElement.prototype;
  AdaptedElement.prototype.constructor = AdaptedElement;
  Object.setPrototypeOf(AdaptedElement, NativeElement);
  win.HTMLElement = AdaptedElement as unknown as typeof HTMLElement;
}

/** Current browsers have custom elements of their own; for others the host of the app serves them. */
export async function applyCustomElementsPolyfill({ customElements, document }: BlockWindow): Promise<void> {
  if (customElements) return;
  const script = document.createElement("script");
  script.src = containerBridge().getImmutableStaticFilePath("/js/custom-elements.min.js");
  await new Promise((resolve, reject) => {
    script.onload = resolve;
    script.onerror = reject;
    document.head.append(script);
  });
}
