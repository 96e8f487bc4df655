/**
 * "My groups": the page on which people join and leave groups. It also stands inside the sign-up, where it works with
 * a session that the app has not taken over yet.
 */
import type { ReactNode } from "react";
import type { Id, SessionInfo } from "../../core/api/records";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import type { NavigationData } from "../../core/page/Page";
import { razo } from "../../core/razo";
import { authMgr } from "../../core/session/authMgr";
import { Dialog } from "../../ui-kit/dialog/Dialog";
import { renderInto } from "../../ui-kit/dom/renderToFragment";
import { Growl } from "../../ui-kit/growl/Growl";
import { KitHeader } from "../../ui-kit/header/KitHeader";
import { AppProviders } from "../../ui-kit/page/AppProviders";
import { BasePage } from "../../ui-kit/page/BasePage";
import { GroupList } from "./GroupList";

export interface GroupManagerOptions extends NavigationData {
  asPage?: boolean;
  filter?: Record<string, string>;
}

export class GroupManager extends BasePage {
  /** The dialog of the page that embeds the list. */
  dialog?: Dialog;
  /** Where the list goes while it is embedded. */
  #place = document.createElement("div");
  #hasChanges = false;

  constructor() {
    super("groupManager");
  }

  get title(): string {
    return i18n.get("groupManager.title");
  }

  /** `isEmbedded`: an element that waits for `init`, to stand inside another page. */
  override getWidget(isEmbedded = false): HTMLElement {
    if (isEmbedded && !this.widget) {
      this.widget = document.createElement("div");
      this.widget.append(this.#place);
    }
    return super.getWidget();
  }

  /** Shows the groups of a session's user. The session stays what it is. */
  init({ sessionID, user }: SessionInfo, _options?: { skipDiscoverProcessing?: boolean }): void {
    const session = { sessionID, skipToken: true };
    renderInto(
      this.#place,
      <AppProviders>
        <GroupList userID={user?.id ?? "me"} memberOf={user?.groupIDs ?? []} session={session} />
      </AppProviders>,
    );
  }

  /** Phones: a page or an overlay. Larger screens: a dialog over whatever is open. */
  override async show({ asPage = false }: GroupManagerOptions = {}): Promise<void> {
    if (App.isMobile) {
      this.isOverlay = !asPage;
      await super.show();
      return;
    }
    this.dialog = new Dialog({
      headline: this.title,
      content: this.getWidget(),
      okButtonText: i18n.get("groupManager.close"),
      onHide: () => this.dispose(),
    });
  }

  render(): ReactNode {
    const user = authMgr.getUser();
    if (!user) return null;
    const list = <GroupList userID={user.id} memberOf={user.groupIDs ?? []} onChange={this.#remember} />;
    if (!App.isMobile) return list;
    return (
      <>
        <KitHeader title={this.title} asOverlay={this.isOverlay} />
        <div className="page-content scrolling" css={{ padding: 16 }}>
          {list}
        </div>
      </>
    );
  }

  #remember = (group: Id, isMember: boolean): void => {
    const user = authMgr.getUser();
    if (!user) return;
    const others = (user.groupIDs ?? []).filter((id) => id !== group);
    authMgr.updateUser({ ...user, groupIDs: isMember ? [...others, group] : others });
    this.#hasChanges = true;
  };

  /** Groups decide what the menu offers. */
  override dispose(): void {
    super.dispose();
    this.dialog = undefined;
    if (!this.#hasChanges) return;
    this.#hasChanges = false;
    new Growl(i18n.get("groupManager.success"), { type: "success" });
    void authMgr.refreshMenu();
  }
}

export const groupManager = new GroupManager();

razo.setModule("yq.ui.groupManager", groupManager);
