/** The tenant's links for the header bar. They are entries of the menu, and change with it. */
import { EventEmitter } from "eventemitter3";
import type { MenuNode } from "../../core/api/records";
import { MenuClient } from "../../core/menu/MenuClient";
import { authMgr } from "../../core/session/authMgr";
import { MenuItem } from "../menu/MenuItem";

class QuickLinks extends EventEmitter<{ quicklinksChanged: [] }> {
  #links?: MenuItem[];
  /** What the links were made of. */
  #answer?: string;
  #call?: Promise<void>;
  /** Nothing before somebody shows the links. */
  #askedAt?: number;

  /** Nothing before the first `fetchQuicklinks` has ended. */
  getQuicklinks(): MenuItem[] | undefined {
    return this.#links;
  }

  /** Never fails: without an answer the links stay as they were. */
  fetchQuicklinks(): Promise<void> {
    this.#call ??= this.#fetch().finally(() => {
      this.#call = undefined;
    });
    return this.#call;
  }

  /** The menu has changed: its links may have, too. */
  followMenu(): void {
    const isOld = this.#askedAt !== undefined && authMgr.isOlderThanMenu(this.#askedAt);
    if (isOld && authMgr.hasUser()) void this.fetchQuicklinks();
  }

  async #fetch(): Promise<void> {
    this.#askedAt = Date.now();
    const call = new MenuClient().get<{ data?: MenuNode[] } | null>({ endpoint: "/quicklinks" });
    const page = await call.catch(() => void authMgr.once("menuRefreshed", () => this.followMenu()));
    const data = page?.data ?? this.#links?.map(({ raw }) => raw) ?? [];
    const answer = JSON.stringify(data);
    if (answer === this.#answer) return;
    this.#answer = answer;
    this.#links = data.map((node) => MenuItem.fromResponseItem(node));
    this.emit("quicklinksChanged");
  }
}

export const QuickLinksStore = new QuickLinks();

authMgr.on("menuChanged", () => QuickLinksStore.followMenu());
