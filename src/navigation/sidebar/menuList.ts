/** Draws the entries of the sidebar: the tenant's menu, and for visitors the way in. */
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import type { HeldMenuNode } from "../../core/session/HeldMenu";
import { createElement } from "../../ui-kit/dom/createElement";
import { getPublicLoginHint } from "../../ui-kit/links/publicLogin";
import { renderItem } from "../menu/menuEntries";
import { SidebarChannelListMode } from "../menu/MenuItem";
import { type ChannelLists, hasChannelList } from "./ChannelLists";
import { onLongPress } from "./longPress";

interface MenuListOptions {
  channels: ChannelLists;
  /** A news page was asked to show its channels without being opened. */
  onPeek: (newsPage: HTMLElement) => void;
}

export function createMenuList({ channels, onPeek }: MenuListOptions): HTMLElement {
  const list = createElement("div", App.isMobile ? "plugin-list scroller" : "plugin-list");
  for (const node of authMgr.getMenu()) {
    const entry = renderItem(node, { parent: list, preferLightIcon: App.isMobile });
    addSubtitle(entry, node);
    if (!hasChannelList(node)) continue;
    list.append(channels.create(node));
    if (App.isTouchDevice && node.sidebarChannelList === SidebarChannelListMode.ACTIVE) {
      entry.classList.add("with-channels-when-selected");
      onLongPress(
        entry,
        () => onPeek(entry),
        () => !entry.matches(".selected, .channel-selected"),
      );
    }
  }
  if (!authMgr.hasUser()) addWayIn(list);
  return list;
}

/** The tenant may explain an entry in a few words, or by a text of the app: "{{key}}". */
function addSubtitle(entry: HTMLElement, { id }: HeldMenuNode): void {
  const subtitles = App.getWhitelabelOption("sidebarSubtitles") as Record<string, string> | undefined;
  const text = subtitles?.[id];
  if (!text) return;
  const key = /^\{\{(.+)\}\}$/.exec(text)?.[1];
  const subtitle = createElement("span", "subtitle", key ? i18n.get(key.trim()) : text);
  entry.classList.add("with-subtitle");
  entry.append(subtitle);
}

function addWayIn(list: HTMLElement): void {
  const title = list.querySelector(".item .title");
  if (App.isPublic && title && !title.textContent?.trim()) title.textContent = i18n.get("app.title");
  endCategory(list);
  if (!App.isAndroid) {
    list.append(renderAboutItem());
    endCategory(list);
  }
  list.append(getPublicLoginHint({ buttonClass: App.isMobile ? "neutral" : "positive" }));
}

/** The space after it sets the next entries apart. */
export function endCategory(list: Element): void {
  list.lastElementChild?.classList.add("last-of-category");
}

function renderAboutItem(): HTMLElement {
  return renderItem({
    id: "about",
    config: { icon: "i" },
    title: i18n.get("menu.about"),
    marker: authMgr.isUpdateAvailable(),
  });
}
