/** Stands in place of the chat for people who have left it. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { Id } from "../../core/api/records";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { NavigationData } from "../../core/page/Page";
import { FramedPage } from "../../navigation/frame/FramedPage";
import { EmptyState } from "../../ui-kit/layout/EmptyState";

/**
 * Shows fixed texts and one button, whatever it is opened with; from the navigation data it keeps
 * just the menu entry's id.
 */
export class ChatDeactivatedScreen extends FramedPage {
  protected override contentClassNames = "page-column";
  menuItemID?: Id;

  constructor() {
    super("chat", "menu.chat");
  }

  /**
   * A page in its own right, whatever the data asks for.
   */
  protected override opensAsOverlay(): boolean {
    return false;
  }

  override show(data: NavigationData = {}): unknown {
    // Set before the base class shows the page, so that it is up to date by then. Showing it
    // without data clears the id of an earlier visit.
    this.menuItemID = data.menuItemID as Id | undefined;
    return super.show(data);
  }

  protected render(): ReactNode {
    // The texts come from a hook, which needs a function component around it; this method is none.
    return <ChatDeactivated />;
  }
}

function ChatDeactivated(): ReactNode {
  const t = useTranslate();
  return (
    <div className="section-card">
      <EmptyState
        icon="chatOptOut"
        title={t("chat.deactivated.title")}
        text={t("chat.deactivated.description")}
      >
        <button type="button" className="positive" onClick={() => navigationMgr()?.goTo("/settings/account")}>
          {t("chat.deactivated.go-to-settings")}
        </button>
      </EmptyState>
    </div>
  );
}
