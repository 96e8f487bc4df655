/** The animated loading indicator that lists, buttons and pages put into an element while they load. */
export interface SpinOptions {
  lines?: number;
  length?: number;
  width?: number;
  radius?: number;
  color?: string;
}

export class Spinner {
  /** May be moved to another element while it runs. */
  wrapper: HTMLElement;

  constructor(options: { parent: Element }, _spinOptions?: SpinOptions) {
    this.wrapper = document.createElement("div");
    options.parent.append(this.wrapper);
  }

  hide(): void {
    this.wrapper.remove();
  }
}
