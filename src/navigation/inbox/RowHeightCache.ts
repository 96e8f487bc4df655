/** Measured heights of the inbox's rows by position, so that a list that is shown again starts with the right ones. */
import { ENTRY_ROW_HEIGHT } from "./NotificationConstants";

export class RowHeightCache {
  readonly #heights = new Map<number, number>();

  getHeight(index: number): number {
    return this.#heights.get(index) ?? ENTRY_ROW_HEIGHT;
  }

  /** Rows that are not displayed have no height. */
  setHeight(index: number, height: number): void {
    if (height > 0) this.#heights.set(index, height);
  }

  clear(index: number): void {
    this.#heights.delete(index);
  }

  clearAll(): void {
    this.#heights.clear();
  }
}
