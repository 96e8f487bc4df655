/**
 * "My groups": the page on which people join and leave groups. It also stands inside the sign-up, where it works with
 * a session that the app has not taken over yet.
 */
import type { ReactNode } from "react";
import type { Id, SessionInfo } from "../../core/api/records";
import { i18n } from "../../core/i18n/i18n";
import { razo } from "../../core/razo";
import { authMgr } from "../../core/session/authMgr";
import type { DialogOptions } from "../../ui-kit/dialog/DialogOptions";
import { Growl } from "../../ui-kit/growl/Growl";
import { FramedPage } from "../../navigation/frame/FramedPage";
import { GroupList } from "./GroupList";

export class GroupManager extends FramedPage {
  #hasChanges = false;

  constructor() {
    super("groupManager", "groupManager.title");
  }

  /** `isEmbedded`: an element that waits for `init`, to stand inside another page. */
  override getWidget(isEmbedded = false): HTMLElement {
    if (isEmbedded && !this.widget) {
      this.widget = document.createElement("div");
      this.treeContainer = document.createElement("div");
      this.widget.append(this.treeContainer);
    }
    return super.getWidget();
  }

  /** Shows the groups of a session's user. The session stays what it is. */
  init({ sessionID, user }: SessionInfo, _options?: { skipDiscoverProcessing?: boolean }): void {
    const session = { sessionID, skipToken: true };
    this.renderTree(
      <GroupList userID={user?.id ?? "me"} memberOf={user?.groupIDs ?? []} session={session} />,
    );
  }

  protected override get dialogOptions(): DialogOptions {
    return { okButtonText: i18n.get("groupManager.close") };
  }

  protected render(): ReactNode {
    const user = authMgr.getUser();
    if (!user) return null;
    return (
      <div className="groups-page">
        <GroupList userID={user.id} memberOf={user.groupIDs ?? []} onChange={this.#remember} />
      </div>
    );
  }

  #remember = (group: Id, isMember: boolean): void => {
    const user = authMgr.getUser();
    if (!user) return;
    const others = (user.groupIDs ?? []).filter((id) => id !== group);
    authMgr.updateUser({ ...user, groupIDs: isMember ? [...others, group] : others });
    this.#hasChanges = true;
    // The answer may come after the page has been closed.
    if (!this.widget) this.#showChanges();
  };

  override dispose(): void {
    super.dispose();
    this.#showChanges();
  }

  /** Groups decide what the menu offers. */
  #showChanges(): void {
    if (!this.#hasChanges) return;
    this.#hasChanges = false;
    new Growl(i18n.get("groupManager.success"), { type: "success" });
    void authMgr.refreshMenu();
  }
}

export const groupManager = new GroupManager();

razo.setModule("yq.ui.groupManager", groupManager);
