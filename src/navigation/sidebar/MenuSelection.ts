/** Keeps the entry of the shown page marked in the sidebar, and the news page that a channel belongs to. */
import type { Page } from "../../core/page/Page";

export class MenuSelection {
  entry?: HTMLElement;
  /** The news page above the selected channel, whose channels show only while one of them is selected. */
  #newsPage?: HTMLElement;
  /** The news page whose channels were asked for by a long press. */
  #peekedNewsPage?: HTMLElement;

  /** Nothing is selected, or the list with the selected entry has been replaced. */
  get isLost(): boolean {
    return !this.entry?.isConnected;
  }

  /** Answers the entry under `root` that stands for the page, if there is one. */
  update(root: Element, page: Page, targetURL?: string): HTMLElement | undefined {
    const entry = findEntry(root, page, targetURL);
    const newsPage = entry && newsPageOf(entry);
    if (this.entry !== entry) unmark(this.entry, "selected");
    for (const former of [this.#newsPage, this.#peekedNewsPage]) {
      if (former !== newsPage) unmark(former, "channel-selected");
    }
    this.entry = entry;
    this.#newsPage = newsPage;
    this.#peekedNewsPage = undefined;
    entry?.classList.add("selected");
    entry?.setAttribute("aria-current", "page");
    newsPage?.classList.add("channel-selected");
    return entry;
  }

  showChannels(newsPage: HTMLElement): void {
    if (this.#peekedNewsPage !== this.#newsPage) unmark(this.#peekedNewsPage, "channel-selected");
    this.#peekedNewsPage = newsPage;
    newsPage.classList.add("channel-selected");
  }
}

function unmark(entry: HTMLElement | undefined, className: string): void {
  entry?.classList.remove(className);
  if (className === "selected") entry?.removeAttribute("aria-current");
}

function findEntry(root: Element, page: Page, targetURL?: string): HTMLElement | undefined {
  const [attribute, value] = keyOf(page);
  const find = (name: string, sought?: string) =>
    (sought && root.querySelector<HTMLElement>(`[${name}="${CSS.escape(sought)}"]`)) || undefined;
  return find(attribute, value) ?? find("href", targetURL);
}

/** The attribute that names the page's entry, with its value. */
function keyOf({ id, menuItemID, installationID, channelID, post }: Page): [name: string, value?: string] {
  switch (id) {
    case "menuPage":
      return ["data-page-id", `menu-${menuItemID}`];
    case "feed":
      return ["data-page-id", `news-${menuItemID}`];
    case "archive":
      return ["data-page-id", `item-${channelID}`];
    // Whoever reads a post is still in its channel: its list must not fold up meanwhile.
    case "news":
      return ["data-page-id", `item-${post?.channelID}`];
    case "network":
    case "plugin":
    case "staticPage":
    case "chat": {
      if (menuItemID) return ["data-page-id", `item-${menuItemID}`];
      const installation = installationID ?? channelID;
      return installation ? ["data-installation-id", installation] : ["data-page-id", id];
    }
    default:
      return ["data-page-id", id];
  }
}

function newsPageOf(entry: HTMLElement): HTMLElement | undefined {
  const list = entry.parentElement;
  const isHidable = list?.matches(".channel-list.visible-when-selected");
  return isHidable ? (list?.previousElementSibling as HTMLElement) : undefined;
}
