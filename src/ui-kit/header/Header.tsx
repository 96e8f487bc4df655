/** The header that a page builds for itself. */
import type { HeaderOptions } from "./HeaderOptions";

export class Header {
  constructor(readonly options: HeaderOptions = {}) {}

  /** The header's element; on large screens rendered anew by every call. */
  getWidget(): HTMLElement {
    return document.createElement("div");
  }

  dispose(): void {}
}
