/** Tells testers that a cookie has given them a preview version of the client, and lets them go back. */
import { useTranslate } from "../../core/adapters/i18n";
import type { ReactNode } from "react";
import { createRoot, type Root } from "react-dom/client";
import { authMgr } from "../../core/session/authMgr";
import { leaveFor } from "../../ui-kit/links/leaveFor";
import "./preview-banner.css";

/**
 * The name has to stand at the beginning or after a semicolon, so a longer name that merely ends
 * in it does not match. From "a=1; quillmere-preview=5.0" the group takes "5.0".
 */
const cookiePattern = /(?:^|;)\s*quillmere-preview\s*=\s*([^;\s]+)/;

export class PreviewBanner {
  static #instance?: PreviewBanner;
  #root?: Root;
  #container?: HTMLElement;

  /**
   * Created on first use and kept, so the root and container that onDismiss needs stay with the
   * one instance.
   */
  static getInstance(): PreviewBanner {
    return (this.#instance ??= new PreviewBanner());
  }

  hasCookie(): boolean {
    return this.getPreviewVersion() !== "";
  }

  /**
   * The pattern wants at least one character of value, so a missing cookie and an empty one both
   * give the empty string, which hasCookie relies on.
   */
  getPreviewVersion(): string {
    return cookiePattern.exec(document.cookie)?.[1] ?? "";
  }

  /**
   * Draws into a React root of its own at the end of the body, apart from the app's pages. The
   * version is read once, here.
   */
  registerBanner(): void {
    const tenantColor = authMgr.getBranch()?.colors?.backgroundColor ?? "#ffffff";
    // The control panel has a fixed colour; elsewhere the tenant's background counts, or white
    // where none is set.
    const color = authMgr.isAdminPanel() ? "#00a4fd" : tenantColor;
    this.#container = document.createElement("div");
    this.#container.id = "preview-banner-wrap";
    document.body.append(this.#container);
    this.#root = createRoot(this.#container);
    this.#root.render(
      <Banner
        color={color}
        version={this.getPreviewVersion()}
        onReset={this.onReset}
        onDismiss={this.onDismiss}
      />,
    );
  }

  /** The server answers the empty version by taking the cookie back. */
  onReset = (): void => {
    const address = new URL(location.href);
    // Replaces a value that is already there and keeps the rest of the address, so the user
    // returns to the same place.
    address.searchParams.set("_preview_version", "");
    leaveFor(address.href);
  };

  /**
   * An arrow function, because the banner calls it without its instance. React lets go of the
   * content before the container leaves the page. The cookie stays, so a later start can show the
   * banner again.
   */
  onDismiss = (): void => {
    this.#root?.unmount();
    this.#container?.remove();
  };
}

interface BannerProps {
  color: string;
  version: string;
  onReset: () => void;
  onDismiss: () => void;
}

function Banner({ color, version, onReset, onDismiss }: BannerProps): ReactNode {
  const t = useTranslate();
  return (
    <div className="preview-banner" style={{ background: color }}>
      <span title={version}>{t("preview.banner.title")}</span>
      <button type="button" onClick={onReset}>
        {t("preview.banner.reset")}
      </button>
      <button type="button" onClick={onDismiss}>
        {t("preview.banner.dismiss")}
      </button>
    </div>
  );
}
