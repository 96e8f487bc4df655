/** The page of the chat, a front end of its own with a server of its own. */
import type { ReactNode } from "react";
import type { Id } from "../../core/api/records";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import type { ChatOptions } from "../../core/page/pages";
import { ActivityTracker } from "../../core/reporting/ActivityTracker";
import { authMgr } from "../../core/session/authMgr";
import { MenuItemPage } from "../../navigation/frame/MenuItemPage";
import { useUnreadBadge } from "../../ui-kit/header/unreadMarker";
import "./chat-page.css";
import { chatShell } from "./chatShell";
import { MicroFrontend } from "./MicroFrontend";

export class ChatPage extends MenuItemPage {
  override id = "chat";
  protected override classNames = "new-chat";

  constructor(readonly options: ChatOptions) {
    super();
  }

  /**
   * A field and not a method: this stays bound, and the function is the same at each render.
   * MicroFrontend compares properties with Object.is and would take a new function for a change.
   */
  #onChatChange = (conversationId?: Id): void =>
    ActivityTracker.trackPageView(["content", "chat", this.menuItemID, conversationId]);

  protected render(): ReactNode {
    // May be missing, since renderError renders the same page. The chat then gets an empty
    // installation id and an empty list of rights.
    const { installation } = this;
    // Later properties win: the options can replace a member of chatShell, and the ones written
    // out below replace both.
    const chat = (
      <Chat
        {...chatShell}
        {...this.options}
        authContext={{ userId: authMgr.getUser()?.id, installationId: installation?.id ?? "" }}
        locale={i18n.getClientLanguage().locale}
        contentLocale={i18n.getLanguage()?.locale}
        useInformalLocale={Boolean(App.getWhitelabelOption("useInformalLanguage"))}
        canCreateNewConversations={authMgr.hasRight("CONTRIBUTE", installation?.rights ?? [])}
        containerApi={window.nativeContainer}
        onChatChange={this.#onChatChange}
      />
    );
    return App.isMobile ? chat : <div className="page-content">{chat}</div>;
  }

  /** The chat works without its menu item, only nobody can begin a conversation. */
  protected override renderError(): ReactNode {
    this.updateHeader();
    return this.render();
  }
}

/**
 * A component of its own because the class above cannot call hooks. When the badge changes, only
 * this part renders again, and MicroFrontend hands the new value to the running chat.
 */
function Chat(properties: Record<string, unknown>): ReactNode {
  const hasUnreads = useUnreadBadge();
  return (
    <MicroFrontend
      {...properties}
      name="chat"
      className={App.isMobile ? "micro-frontend" : "scroller"}
      sidebarHasUnreads={hasUnreads}
    />
  );
}
