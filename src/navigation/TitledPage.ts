/** Base of simple pages that build their element themselves: an id and a title. */
import type { NavigationData, Page } from "../core/page/Page";

export abstract class TitledPage implements Page {
  readonly id: string;
  title: string;
  widget: HTMLElement | null = null;

  constructor({ id, title }: { id: string; title: string }) {
    this.id = id;
    this.title = title;
  }

  get headerTitle(): string {
    return this.title;
  }

  abstract getWidget(): HTMLElement;
  abstract show(data?: NavigationData): unknown;
  abstract dispose(): void;
}
