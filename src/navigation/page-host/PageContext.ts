/** What a content screen tells the page that holds it: its title, its classes, and what the navigation reads. */
import { createContext, type RefObject } from "react";
import type { Page } from "../../core/page/Page";

export interface RefreshablePage {
  refresh(): unknown;
  /** Somebody has followed a link to the page while it is open. */
  callAgain?(): unknown;
}

export interface PageContextValue {
  isOverlay: boolean;
  isMainPage: boolean;
  setTitle(title: string): void;
  setClassName(classes: string[]): void;
  /** An empty value removes the attribute; 0 is a value. */
  setAttribute(name: string, value: unknown): void;
  /** Writes a field of the page that the navigation manager reads, such as `post` or `id`. */
  setPageProperty<Name extends keyof Page>(name: Name, value: Page[Name]): void;
  updatePageIdentifierInfo(): void;
  /** Takes the screen's object that loads its content again. */
  refreshRef: RefObject<RefreshablePage | null>;
  header?: HTMLElement | null;
  /** Query of the page's address, with its "?". */
  locationSearch?: string;
  hash?: string;
  /** What a finger does that pulls the content down, besides loading it again. */
  onPull?(): void;
  /** Phones: shows another path in the same page. */
  pushHistoryEntry?(path: string): void;
}

const nothing = () => undefined;

export const PageContext = createContext<PageContextValue>({
  isOverlay: false,
  isMainPage: false,
  setTitle: nothing,
  setClassName: nothing,
  setAttribute: nothing,
  setPageProperty: nothing,
  updatePageIdentifierInfo: nothing,
  refreshRef: { current: null },
});
