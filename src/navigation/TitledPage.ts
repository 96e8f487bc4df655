/** Base of simple pages that build their element themselves: an id and a title in the reader's language. */
import { i18n } from "../core/i18n/i18n";
import type { NavigationData, Page } from "../core/page/Page";

export abstract class TitledPage implements Page {
  readonly id: string;
  widget: HTMLElement | null = null;
  readonly #titleKey: string;

  /** `title` is the key of a text. */
  constructor({ id, title }: { id: string; title: string }) {
    this.id = id;
    this.#titleKey = title;
  }

  get title(): string {
    return i18n.get(this.#titleKey);
  }

  get headerTitle(): string {
    return this.title;
  }

  abstract getWidget(): HTMLElement;
  abstract show(data?: NavigationData): unknown;
  abstract dispose(): void;
}
