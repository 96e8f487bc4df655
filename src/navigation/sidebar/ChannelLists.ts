/** The channels of news pages, listed below their entries in the sidebar. */
import { api } from "../../core/api/api";
import type { Channel, Id, MenuNode, ResultPage } from "../../core/api/records";
import type { ServerCall } from "../../core/api/serverCall";
import { App } from "../../core/config/App";
import { isNewsPage } from "../../core/menu/isNewsPage";
import { authMgr } from "../../core/session/authMgr";
import { cacheMgr } from "../../core/state/cacheMgr";
import { createElement } from "../../ui-kit/dom/createElement";
import { Spinner } from "../../ui-kit/spinner/Spinner";
import { renderItem } from "../menu/menuEntries";
import { SidebarChannelListMode } from "../menu/MenuItem";
import { keepFocus } from "./keepFocus";

export const hasChannelList = (node: MenuNode): boolean =>
  isNewsPage(node) && node.sidebarChannelList !== SidebarChannelListMode.NEVER;

export class ChannelLists {
  readonly #requests = new Map<Id, { askedAt: number; call: ServerCall<ResultPage<Channel>> }>();

  /** `onChange` learns of every list that was drawn or has gone. */
  constructor(private readonly onChange: (list: HTMLElement) => void) {}

  /** What is known of the channels is there at once; the rest follows. */
  create({ id, sidebarChannelList }: MenuNode): HTMLElement {
    const list = createElement("div", "channel-list");
    list.dataset.menuitemId = id;
    if (sidebarChannelList === SidebarChannelListMode.ACTIVE) list.classList.add("visible-when-selected");

    const children = authMgr.getMenuItem(id)?.children?.data;
    if (children) {
      const channels = children.flatMap(({ installation }) =>
        installation ? [installation as Channel] : [],
      );
      draw(list, channels);
      return list;
    }
    const known = cacheMgr.getChannelList(id);
    if (known?.length) draw(list, known);
    void this.#load(list, id);
    return list;
  }

  /** With its entry, a list that has gone for want of an answer comes back below it when there is one. */
  async #load(list: HTMLElement, id: Id, entry?: Element): Promise<void> {
    const spinner = entry || list.hasChildNodes() ? undefined : showSpinner(list);
    const finish = () => {
      spinner?.hide();
      list.classList.remove("loading");
    };
    try {
      const { data } = await this.#request(id);
      finish();
      if (data?.length) {
        draw(list, data);
        if (list.hasChildNodes()) cacheMgr.saveChannelList(id, data);
      }
      if (!list.isConnected) entry?.after(list);
    } catch {
      // Without its channels the news page itself still leads to all of them.
      finish();
      const place = entry ?? list.previousElementSibling;
      authMgr.once("menuRefreshed", () => place?.isConnected && void this.#load(list, id, place));
    }
    if (!list.hasChildNodes()) list.remove();
    this.onChange(list);
  }

  /** An answer that is newer than the menu serves all who draw that. */
  #request(id: Id): ServerCall<ResultPage<Channel>> {
    const last = this.#requests.get(id);
    if (last && !authMgr.isOlderThanMenu(last.askedAt)) return last.call;
    api.abortCall(last?.call);
    const call = api.getMenuItemNewsfeed(id, "dashboard", { postLimit: 0 });
    this.#requests.set(id, { askedAt: Date.now(), call });
    call.fail(() => this.#requests.delete(id));
    return call;
  }
}

function showSpinner(list: HTMLElement): Spinner {
  list.classList.add("loading");
  return new Spinner({ parent: list }, { length: 3, width: 1.5, radius: 4 });
}

/** Channels without posts are left out. */
function draw(list: HTMLElement, channels: Channel[]): void {
  const filled = channels.filter(({ articles }) => !articles || Boolean(articles.total));
  const entries = filled.map((channel) => {
    const { id, unreadMarker, unreadCount, reference } = channel;
    cacheMgr.saveChannel(id, channel);
    const entry = { id, parentID: list.dataset.menuitemId, pluginID: "news", installation: channel };
    return renderItem(
      { ...entry, nodeType: "installation", unreadMarker, unreadCount, reference },
      { preferLightIcon: App.isMobile },
    );
  });
  keepFocus(list, () => list.replaceChildren(...entries));
}
