/** The menu of the session: loads it, keeps it, and tells when a refresh has changed it. */
import { api } from "../api/api";
import type { Id, Installation, MenuNode } from "../api/records";
import { isBreakingException, type ServerException } from "../api/ServerException";
import { wait } from "../common/debounce";
import type { DeferredPromise } from "../deferred";
import { yq } from "../yq";
import { HeldMenu, type HeldMenuNode } from "./HeldMenu";
import type { Session } from "./Session";
import type { SessionEmitter } from "./SessionEvents";

/** Pauses between the attempts at the first menu: without one there is neither a home page nor a way on. */
const retryPauses = [500, 1500];

/** Whoever comes back to the app later than that finds new entries and counts. */
const FRESH = 5000;

export class SessionMenu {
  /** When the menu that is held was asked for. */
  #askedAt = 0;
  #held = new HeldMenu();
  #call?: DeferredPromise<MenuNode>;
  /** The first load for this session. */
  #available?: Promise<unknown>;
  #refresh?: Promise<HeldMenuNode[]>;
  /** Why the session is without its menu. */
  #failure?: ServerException;

  /** What a session without a user shows. */
  #publicNodes: MenuNode[] = [];

  constructor(
    private readonly events: SessionEmitter,
    private readonly session: Session,
  ) {
    events.on("sessionApplied", (applied) => {
      this.#publicNodes = applied?.token?.menuNodes?.data ?? [];
      if (!session.hasUser()) this.#begin();
      else if (this.#askedAt && Date.now() - this.#askedAt > FRESH) void this.refreshMenu();
    });
    events.on("sessionChanged", () => this.#begin());
  }

  getMenu(): HeldMenuNode[] {
    return this.#held.items;
  }

  /** The menu as the server's root item describes it. Without a user it has no version. */
  getRootMenuItem(): Pick<MenuNode, "etag" | "children"> {
    return { etag: this.#held.etag, children: { data: this.#held.items } };
  }

  getMenuItem(id: Id): HeldMenuNode | undefined {
    return this.#held.node(id);
  }

  getHomeMenuItem(): HeldMenuNode | undefined {
    return this.#held.home;
  }

  getInstallation(id: Id): Installation | undefined {
    return this.#held.installation(id);
  }

  /** Nobody there means an empty menu; that of a user is still to be loaded. */
  #begin(): void {
    const nodes = this.session.hasUser() ? undefined : this.#publicNodes;
    this.#abort();
    this.#available = nodes && Promise.resolve();
    this.#replace(new HeldMenu(nodes));
  }

  /** Settles in every start: with the menu, which is empty when nobody is there or it could not be loaded. */
  async getMenuAsync(): Promise<HeldMenuNode[]> {
    if (this.session.hasUser()) await (this.#available ??= this.#loadFirst());
    return this.getMenu();
  }

  /** Why a start is without its menu. What the user has to do first is no failure. */
  getMenuFailure(): ServerException | undefined {
    return isBreakingException(this.#failure) ? undefined : this.#failure;
  }

  /** The start has found that the session cannot go on yet: nobody shall wait for its menu. */
  skipMenu(): void {
    this.#abort();
    this.#available = Promise.resolve();
  }

  /** Whether something that belongs to the menu was asked for before the menu itself was. */
  isOlderThanMenu(askedAt: number): boolean {
    return askedAt < this.#askedAt;
  }

  /** Never rejects: answers the menu that is held afterwards. A refresh under way is shared. */
  refreshMenu(): Promise<HeldMenuNode[]> {
    return (this.#refresh ??= this.#load());
  }

  async #loadFirst(): Promise<void> {
    await this.refreshMenu();
    for (const pause of retryPauses) {
      if (!this.#failure || isBreakingException(this.#failure)) return;
      await wait(pause);
      if (this.#failure) await this.refreshMenu();
    }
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
    return this.getMenu();
  }

  #receive(root: MenuNode, askedAt: number): void {
    this.#refresh = this.#failure = undefined;
    this.#askedAt = askedAt;
    this.events.emit("menuRefreshed", root, askedAt);
    this.#replace(new HeldMenu(root.children?.data, root.etag));
  }

  /** Drawing a menu can lead to its next refresh, so an unchanged one is no news. */
  #replace(menu: HeldMenu): void {
    if (menu.equals(this.#held)) return;
    this.#held = menu;
    this.events.emit("menuChanged", menu.items);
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
