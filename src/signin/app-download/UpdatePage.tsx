/**
 * Asks people to install a newer version of the app. Only code from outside opens it, by its place among the app's
 * modules.
 */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { navigationMgr } from "../../core/page/navigationMgr";
import type { NavigationData } from "../../core/page/Page";
import { razo } from "../../core/razo";
import { authMgr } from "../../core/session/authMgr";
import { FramedPage } from "../../navigation/frame/FramedPage";
import type { HeaderOptions } from "../../ui-kit/header/HeaderOptions";
import { sanitize, sanitizeURL } from "../../ui-kit/html/sanitize";
import { Html } from "../../ui-kit/html/writeHtml";
import { openLink } from "../../ui-kit/links/openLink";
import { resetStatusBarStyle, setStatusBarStyle } from "../../ui-kit/theme/statusBar";
import "./app-download.css";

interface UpdateOptions extends NavigationData {
  title?: string;
  text?: string;
  /** The text of the button. */
  action?: string;
  link?: string;
  /** The user may go on without the update. */
  optional?: boolean;
}

class UpdatePage extends FramedPage {
  constructor() {
    super("update", "update.title");
  }

  protected override opensAsOverlay(): boolean {
    return true;
  }

  protected override get headerOptions(): HeaderOptions | null {
    return null;
  }

  /** While the page is open, what it was first asked to say counts. */
  override show(options: UpdateOptions = {}): unknown {
    return super.show(this.widget ? this.data : options);
  }

  afterShow(): void {
    setStatusBarStyle("default");
  }

  afterClose(): void {
    resetStatusBarStyle();
  }

  protected render(): ReactNode {
    return <Update {...(this.data as UpdateOptions)} close={() => this._onClose()} />;
  }
}

function Update({ title, text, action, link, optional, close }: UpdateOptions & { close: () => void }) {
  const t = useTranslate();
  const storeLink = link ?? authMgr.getStoreLink();
  // A native shell has no page of downloads, the browser of the device does.
  const address = sanitizeURL(
    storeLink ?? (App.isNative ? `${authMgr.getWebURL().replace(/\/$/, "")}/download` : undefined),
  );
  const showDownloads = () => {
    close();
    navigationMgr()?.goTo("/download");
  };
  return (
    <div className="update-notice">
      <h1>{title ?? t("update.title")}</h1>
      <Html as="p" html={sanitize(text ?? t("update.text"))} />
      {address ? (
        <a
          className={App.isIOS ? "button positive default-link-handling" : "button positive"}
          href={address}
          target="_blank"
          rel="noreferrer"
          onClick={(event) => {
            if (App.isIOS) openLink({ useDefault: !storeLink }, event);
          }}
        >
          {action ?? t("update.action")}
        </a>
      ) : (
        <button type="button" className="positive" onClick={showDownloads}>
          {action ?? t("update.action")}
        </button>
      )}
      {optional && (
        <button type="button" className="light" onClick={close}>
          {t("update.close")}
        </button>
      )}
    </div>
  );
}

export const updatePage = new UpdatePage();

razo.setModule("yq.ui.update", updatePage);
