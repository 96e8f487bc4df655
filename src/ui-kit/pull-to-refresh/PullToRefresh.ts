/** Refreshes a page's content when it is pulled down beyond its top on a touch device. */
export interface PullToRefreshOptions {
  /** Reloads the content; the indicator stays until its result settles or `afterLoad` is called. */
  callback?: () => unknown;
}

export class PullToRefresh {
  /** The indicator. */
  el: HTMLElement = document.createElement("div");

  constructor(
    readonly content: HTMLElement,
    readonly options: PullToRefreshOptions = {},
  ) {}

  /** Refreshes with the indicator shown. */
  load(): void {}

  afterLoad(): void {}

  /** Height of what stands above the content and should stay clear of the indicator, in px. */
  updateScrollOffset(_offset: number): void {}

  dispose(): void {}
}
