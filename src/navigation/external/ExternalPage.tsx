/** Shows a page of another site inside the app: a bar that names the site and leads out or back, and its frame. */
import type { ReactNode } from "react";
import { createRoot, type Root } from "react-dom/client";
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { navigationMgr } from "../../core/page/navigationMgr";
import {
  type CloseOptions,
  NavigationCancelError,
  type NavigationData,
  type Page,
} from "../../core/page/Page";
import { getHomeLink } from "../../core/start/namespace";
import { IconButton } from "../../ui-kit/button/IconButton";
import type { LinkOpenOptions } from "../../ui-kit/links/openLink";
import { tokens } from "../../ui-kit/theme/tokens";

const { space, font, color } = tokens;

/** Another site may work as on its own, but must not take the app's place in the tab. */
const SANDBOX =
  "allow-scripts allow-same-origin allow-forms allow-popups allow-popups-to-escape-sandbox allow-downloads allow-modals";

export class ExternalPage implements Page {
  readonly id = "external";
  readonly isOverlay = App.isMobile;
  widget: HTMLElement | null = null;
  title = "";
  #url = "";
  #options: LinkOpenOptions = {};
  #root?: Root;

  get headerTitle(): string {
    return this.title;
  }

  /** The address comes only from whoever opened the page: one in the address bar could be anybody's. */
  beforeShow({ url, options }: NavigationData): void {
    const target =
      typeof url === "string" && URL.canParse(url, location.origin) && new URL(url, location.origin);
    if (!target || !/^https?:$/.test(target.protocol)) {
      navigationMgr()?.goTo(getHomeLink());
      throw new NavigationCancelError();
    }
    this.#url = target.href;
    this.#options = (options as LinkOpenOptions | undefined) ?? {};
    this.title = this.#options.title || target.host;
  }

  show(): unknown {
    this.getWidget();
    return navigationMgr()?.show(this);
  }

  getWidget(): HTMLElement {
    if (this.widget) return this.widget;
    this.widget = document.createElement("div");
    this.widget.className = "page external iframe";
    if (this.isOverlay) this.widget.classList.add(this.#options.animation ?? "slide-bottom");
    this.#root = createRoot(this.widget);
    this.#root.render(<FramedSite url={this.#url} title={this.title} onClose={this.#close} />);
    return this.widget;
  }

  #close = (): void => {
    if (this.isOverlay) this._onClose();
    else navigationMgr()?.goBack(getHomeLink());
  };

  _onClose(_event?: Event | null, options?: CloseOptions): void {
    navigationMgr()?.hideOverlay(this, options);
  }

  dispose(): void {
    this.#root?.unmount();
    this.widget?.remove();
    this.widget = null;
    this.#options.callback?.();
  }
}

interface FramedSiteProps {
  url: string;
  title: string;
  onClose: () => void;
}

function FramedSite({ url, title, onClose }: FramedSiteProps): ReactNode {
  const closeLabel = i18n.get("close");
  return (
    <div css={{ display: "flex", flexDirection: "column", height: "100%", background: color.surface }}>
      <div
        css={{
          display: "flex",
          alignItems: "center",
          gap: space[2],
          minHeight: 48,
          padding: `0 ${space[3]}`,
          borderBottom: `1px solid ${color.hairline}`,
          font: font.small,
        }}
      >
        <IconButton name="cancel" label={closeLabel} onClick={onClose} css={{ width: 44, height: 44 }} />
        <strong css={{ flex: 1, overflow: "hidden", textOverflow: "ellipsis", whiteSpace: "nowrap" }}>
          {title}
        </strong>
        <a href={url} target="_blank" rel="noopener noreferrer" className="default-link-handling">
          {i18n.get("external.open")}
        </a>
      </div>
      <iframe
        src={url}
        title={title}
        sandbox={new URL(url).origin === location.origin ? undefined : SANDBOX}
        css={{ flex: 1, width: "100%", minHeight: 0 }}
      />
    </div>
  );
}
