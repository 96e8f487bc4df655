/** Shows a page of another site inside the app: a header that leads back, or out into a new tab, and its frame. */
import type { ReactNode } from "react";
import { webAddress } from "../../core/common/webAddress";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import { NavigationCancelError, type NavigationData } from "../../core/page/Page";
import { getHomeLink } from "../../core/session/homeLink";
import type { HeaderOptions } from "../../ui-kit/header/HeaderOptions";
import type { LinkOpenOptions } from "../../ui-kit/links/openLink";
import { FramedPage } from "../frame/FramedPage";
import { closeButtons } from "../frame/headerButtons";
import "./external-page.css";

/** Another site may work as on its own, but must not take the app's place in the tab. */
const SANDBOX =
  "allow-scripts allow-same-origin allow-forms allow-popups allow-popups-to-escape-sandbox allow-downloads allow-modals";

export class ExternalPage extends FramedPage {
  protected override classNames = "iframe";
  #url = "";
  #options: LinkOpenOptions = {};

  constructor() {
    super("external");
  }

  /** The address comes only from whoever opened the page: one in the address bar could be anybody's. */
  override beforeShow({ url, options }: NavigationData): void {
    const target = webAddress(url, location.origin);
    if (!target) {
      navigationMgr()?.goTo(getHomeLink());
      throw new NavigationCancelError();
    }
    this.#url = target.href;
    this.#options = (options as LinkOpenOptions | undefined) ?? {};
    this.setTitle(this.#options.title || target.host);
    this.overlayOpenMode = this.#options.animation ?? this.overlayOpenMode;
  }

  protected override opensAsOverlay(): boolean {
    return App.isMobile;
  }

  protected override get headerOptions(): HeaderOptions {
    const text = i18n.get("external.open");
    const jsx = (
      <a className="button light" href={this.#url} target="_blank" rel="noopener noreferrer">
        {text}
      </a>
    );
    const action = () => window.open(this.#url, "_blank", "noopener,noreferrer");
    const openOutside = { type: "right custom", text, action, jsx, position: "right" } as const;
    return { buttons: [...(this.isOverlay ? (closeButtons(this) ?? []) : [null]), openOutside] };
  }

  protected render(): ReactNode {
    const isOwnSite = new URL(this.#url).origin === location.origin;
    return <iframe src={this.#url} title={this.title} sandbox={isOwnSite ? undefined : SANDBOX} />;
  }

  override dispose(): void {
    super.dispose();
    this.#options.callback?.();
  }
}
