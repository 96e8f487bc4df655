/** The menu of the session: loads it, keeps it, and tells when a refresh has changed it. */
import { showNotice } from "../failures/userNotices";
import { api } from "../api/api";
import type { Id, Installation, MenuNode } from "../api/records";
import { isBreakingException, type ServerException } from "../api/ServerException";
import { wait } from "../common/debounce";
import type { DeferredPromise } from "../deferred";
import { yq } from "../yq";
import { HeldMenu, type HeldMenuNode } from "./HeldMenu";

/** Pauses between the attempts at the first menu: without one there is neither a home page nor a way on. */
const retryPauses = [500, 1500];

interface MenuListener {
  refreshed(root: MenuNode): void;
  changed(items: HeldMenuNode[]): void;
}

export class SessionMenu {
  /** When the menu that is held was asked for. What has been asked for since knows no less. */
  askedAt = 0;
  #held = new HeldMenu();
  #call?: DeferredPromise<MenuNode>;
  /** The first load for this session. */
  #available?: Promise<unknown>;
  #refresh?: Promise<HeldMenuNode[]>;
  /** Why the session is without its menu. */
  #failure?: ServerException;

  constructor(private readonly listener: MenuListener) {}

  get items(): HeldMenuNode[] {
    return this.#held.items;
  }

  get home(): HeldMenuNode | undefined {
    return this.#held.home;
  }

  node(id: Id): HeldMenuNode | undefined {
    return this.#held.node(id);
  }

  installation(id: Id): Installation | undefined {
    return this.#held.installation(id);
  }

  /** Another session has begun. Without nodes its menu is still to be loaded. */
  begin(nodes?: MenuNode[]): void {
    this.#abort();
    this.#available = nodes && Promise.resolve();
    this.#replace(new HeldMenu(nodes));
  }

  /** Waits for the first load and starts it when nobody has. */
  async whenAvailable(): Promise<HeldMenuNode[]> {
    await (this.#available ??= this.#loadFirst());
    return this.items;
  }

  /** The session cannot go on yet: ends the first load, and nobody waits for it any longer. */
  skip(): void {
    this.#abort();
    this.#available = Promise.resolve();
  }

  /** Never rejects: answers what is held afterwards. A refresh under way is shared. */
  refresh(): Promise<HeldMenuNode[]> {
    return (this.#refresh ??= this.#load());
  }

  async #loadFirst(): Promise<void> {
    await this.refresh();
    for (const pause of retryPauses) {
      if (!this.#failure || isBreakingException(this.#failure)) return;
      await wait(pause);
      if (this.#failure) await this.refresh();
    }
    if (this.#failure) void showFailure(this.#failure);
  }

  async #load(): Promise<HeldMenuNode[]> {
    const askedAt = Date.now();
    const call = api.call<MenuNode>("menu", { platform: yq.platform });
    this.#call = call;
    try {
      const root: unknown = await call;
      if (!isMenu(root)) throw noMenu;
      if (this.#call === call) this.#receive(root, askedAt);
    } catch (error) {
      // The menu that is held stays. Whoever needs a missing entry loads it. The server's failures are no `Error`.
      if (error instanceof Error) reportError(error);
      else if (this.#call === call) this.#failure = error as ServerException;
    }
    if (this.#call === call) this.#call = this.#refresh = undefined;
    return this.items;
  }

  #receive(root: MenuNode, askedAt: number): void {
    this.#refresh = this.#failure = undefined;
    this.askedAt = askedAt;
    this.listener.refreshed(root);
    this.#replace(new HeldMenu(root.children?.data, root.etag));
  }

  /** Drawing a menu can lead to its next refresh, so an unchanged one is no news. */
  #replace(menu: HeldMenu): void {
    if (menu.equals(this.#held)) return;
    this.#held = menu;
    this.listener.changed(menu.items);
  }

  #abort(): void {
    const call = this.#call;
    this.#call = this.#refresh = this.#failure = undefined;
    api.abortCall(call);
  }
}

/** Something on the way may have answered in the server's place, such as the sign-in page of a hotel's network. */
const isMenu = (answer: unknown): answer is MenuNode => typeof answer === "object" && answer !== null;
const noMenu: ServerException = { type: "unknown-error" };

/** Stays, as everything will look empty until the app is opened again. */
const showFailure = (failure: ServerException) => showNotice(failure, { type: "error", sticky: true });
