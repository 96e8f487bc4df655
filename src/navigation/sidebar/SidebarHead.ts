/** The head of the phone's sidebar: who is signed in, and beside it what belongs to the user alone. */
import type { UserRecord } from "../../core/api/records";
import { App } from "../../core/config/App";
import { authMgr } from "../../core/session/authMgr";
import { renderActor } from "../../ui-kit/people/renderActor";
import { shellParts } from "../shellParts";

const PICTURE_SIZE = 28;
/** Narrower windows have no room for both names in one line. */
const NARROW_WINDOW = 360;

export class SidebarHead {
  readonly widget = document.createElement("div");
  #actor?: HTMLElement;
  #bell?: Promise<void>;

  constructor() {
    this.widget.className = "profile-header";
    if (App.isPublic || App.getWhitelabelOption("disableProfile")) return;
    this.#showUser(authMgr.getUser());
    authMgr.on("userSystemProfileFieldChanged", (user) => this.#showUser(user));
  }

  #showUser(user?: UserRecord): void {
    if (!user) return;
    const actor = renderActor(user, {
      withImage: true,
      imageSize: PICTURE_SIZE,
      linkAll: true,
      allowEmptyName: true,
      separate: App.isIOS && window.innerWidth < NARROW_WINDOW,
    });
    this.#actor?.remove();
    this.#actor = actor;
    this.widget.prepend(actor);
  }

  showBell(): Promise<void> {
    return (this.#bell ??= this.#addBell());
  }

  async #addBell(): Promise<void> {
    const centre = authMgr.hasUser() ? await shellParts.notificationCentre() : undefined;
    if (centre) this.widget.append(centre.renderNotificationBell());
  }

  /** The user menu as a row of icons. */
  showMenu(list: HTMLElement): void {
    list.className = `menu-list items-${list.childElementCount}`;
    if (list.parentElement !== this.widget) this.widget.append(list);
  }
}
