/** Covers the app while the tenant demands a screen lock and the device has none. Leaves with the next start only. */
import type { ReactNode } from "react";
import { createRoot, type Root } from "react-dom/client";
import { containerBridge } from "../../core/adapters/containerBridge";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { Page } from "../../core/page/Page";
import { razo } from "../../core/razo";
import { yq } from "../../core/yq";
import { ButtonStyled } from "../../ui-kit/button/ButtonStyled";
import { Header } from "../../ui-kit/header/Header";
import { sanitize } from "../../ui-kit/html/sanitize";
import { Html } from "../../ui-kit/html/writeHtml";
import { Icon } from "../../ui-kit/icons/Icon";
import { ClientThemeProvider } from "../../ui-kit/theme/clientTheme";
import { tokens } from "../../ui-kit/theme/tokens";

const { space, font, color } = tokens;

class LockPage implements Page {
  readonly id = "lock";
  readonly isOverlay = true;
  widget: HTMLElement | null = null;
  header: HTMLElement | null = null;
  content: HTMLElement | null = null;
  scroller: HTMLElement | null = null;
  title = "";
  #root?: Root;
  #header?: Header;

  get headerTitle(): string {
    return this.title;
  }

  show(): void {
    if (!yq.native) return;
    yq._appLocked = false;
    this.title = i18n.get("lock.title");
    this.getWidget();
    this.#root?.render(
      <ClientThemeProvider>
        <LockScreen />
      </ClientThemeProvider>,
    );
    navigationMgr()?.showOverlay(this);
  }

  getWidget(): HTMLElement {
    if (this.widget) return this.widget;
    this.#header = new Header({
      title: { text: this.title },
      buttons: [null],
      withLogo: yq.native === "ios",
      asOverlay: true,
    });
    this.header = this.#header.getWidget();
    this.scroller = createElement("div", "scroller");
    this.content = createElement("div", "page-content scrolling", this.scroller);
    this.widget = createElement("div", "page lock", this.header, this.content);
    this.#root = createRoot(this.scroller);
    return this.widget;
  }

  dispose(): void {
    this.#root?.unmount();
    this.#header?.dispose();
    this.widget?.remove();
    this.#root = undefined;
    this.widget = this.header = this.content = this.scroller = null;
  }
}

function createElement(tag: string, className: string, ...children: (Node | string)[]): HTMLElement {
  const element = document.createElement(tag);
  element.className = className;
  element.append(...children);
  return element;
}

function LockScreen(): ReactNode {
  return (
    <div css={{ maxWidth: 440, margin: "0 auto", padding: `${space[8]} ${space[5]}`, textAlign: "center" }}>
      <div className="icon-container" css={{ fontSize: 64, color: color.accent }}>
        <Icon char="[" />
      </div>
      <h2 className="hint hint-title" css={{ font: font.title, margin: `${space[5]} 0 ${space[3]}` }}>
        {i18n.get("lock.hint.title")}
      </h2>
      <Html
        as="p"
        className="hint hint-description"
        css={{ font: font.body, color: color.textSecondary, margin: 0 }}
        html={sanitize(i18n.get("lock.hint.description", i18n.get("app.title")), "formatOnly")}
      />
      {yq.native === "ios" && (
        <p
          className="hint hint-settings"
          css={{ font: font.small, color: color.textSecondary, margin: `${space[4]} 0 0` }}
        >
          {i18n.get("lock.hint.ios-settings")}
        </p>
      )}
      {yq.native === "android" && (
        <div className="actions" css={{ marginTop: space[6] }}>
          <ButtonStyled
            className="action-goto-settings clickable light"
            text={i18n.get("lock.action.goto-settings")}
            onClick={() => void containerBridge().openPasscodeSettings()}
          />
        </div>
      )}
    </div>
  );
}

export const lockPage = new LockPage();

razo.setModule("quillmere.ui.lock", lockPage);
