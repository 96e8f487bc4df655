/** Stands where a page has no content of its own yet: the page's title, and an empty state below it. */
import type { ReactNode } from "react";
import { createRoot, type Root } from "react-dom/client";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { NavigationData, Page } from "../../core/page/Page";
import { authMgr } from "../../core/session/authMgr";
import { Header } from "../../ui-kit/header/Header";
import { tokens } from "../../ui-kit/theme/tokens";

const { space, font, color, media } = tokens;

export class PlaceholderPage implements Page {
  widget: HTMLElement | null = null;
  menuItemID?: string;
  title = "";
  headerTitle = "";
  header: HTMLElement | null = null;
  #root?: Root;

  constructor(readonly id: string) {}

  show(data: NavigationData = {}): unknown {
    this.menuItemID = data.menuItemID as string | undefined;
    this.title = this.headerTitle = this.#findTitle();
    this.getWidget();
    this.#showHeader();
    this.#root?.render(<EmptyPage />);
    return navigationMgr()?.showPage(this);
  }

  getWidget(): HTMLElement {
    if (this.widget) return this.widget;
    this.widget = document.createElement("div");
    this.widget.className = `page ${this.id}`;
    const content = document.createElement("div");
    this.widget.append(content);
    this.#root = createRoot(content);
    return this.widget;
  }

  #showHeader(): void {
    const label = i18n.get("sidebar.title");
    const action = () => void navigationMgr()?.openSidebar();
    const sidebarButton = { type: "menu-button right yq-icon", text: "m", label, action };
    this.header?.remove();
    this.header = new Header({
      title: { text: this.title },
      buttons: [null, sidebarButton],
      withLogo: true,
      asOverlay: false,
    }).getWidget();
    if (App.isMobile) this.widget?.prepend(this.header);
  }

  dispose(): void {
    this.#root?.unmount();
    this.widget?.remove();
    this.#root = undefined;
    this.widget = null;
  }

  /** What the menu calls the page, else the name of its kind. */
  #findTitle(): string {
    const { config, installation } = (this.menuItemID && authMgr.getMenuItem(this.menuItemID)) || {};
    const named = i18n.getContent(config?.localization ?? installation?.config?.localization);
    return named?.title ?? i18n.get(`placeholder.${this.id}`, [], i18n.get("app.title"));
  }
}

function EmptyPage(): ReactNode {
  return (
    <div
      className="page-content scrolling"
      css={{
        boxSizing: "border-box",
        width: "100%",
        maxWidth: 880,
        margin: "0 auto",
        padding: `${space[5]} ${space[4]}`,
        [media.desktop]: { padding: `${space[7]} ${space[5]}` },
      }}
    >
      <p css={{ font: font.body, color: color.textSecondary, margin: 0 }}>{i18n.get("placeholder.empty")}</p>
    </div>
  );
}
