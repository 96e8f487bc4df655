/** Makes the window of an editor's frame able to hold content blocks. */
import type { BlockWindow } from "./base/BlockDefinition";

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
