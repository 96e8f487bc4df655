/** Covers the app while the tenant demands a screen lock and the device has none. Leaves with the next start only. */
import { useTranslate } from "../../core/adapters/i18n";
import type { ReactNode } from "react";
import { containerBridge } from "../../core/adapters/containerBridge";
import { FramedPage } from "../../navigation/frame/FramedPage";
import { razo } from "../../core/razo";
import { yq } from "../../core/yq";
import { ButtonStyled } from "../../ui-kit/button/ButtonStyled";
import type { HeaderOptions } from "../../ui-kit/header/HeaderOptions";
import { sanitize } from "../../ui-kit/html/sanitize";
import { Html } from "../../ui-kit/html/writeHtml";
import { Icon } from "../../ui-kit/icons/Icon";
import "./lock.css";

/**
 * Draws an overlay with a hint about the screen lock, worded and equipped by platform. show does
 * nothing unless yq.native is set; otherwise it clears yq._appLocked and leaves the rest to
 * FramedPage, for which render supplies LockScreen. Since _onClose is empty, a caller such as
 * BackButton uses up its press here without closing anything.
 */
class LockPage extends FramedPage {
  override overlayOpenMode = "skip-transition";

  constructor() {
    super("lock", "lock.title");
  }

  override show(): void {
    if (!yq.native) return;
    // Cleared before super.show, so that whatever runs in there already finds it false.
    yq._appLocked = false;
    super.show();
  }

  /**
   * Holds for any navigation data, so the page does not depend on how it was reached.
   */
  protected override opensAsOverlay(): boolean {
    return true;
  }

  protected override get headerOptions(): HeaderOptions {
    return { buttons: [null], withLogo: yq.native === "ios" };
  }

  protected render(): ReactNode {
    return <LockScreen />;
  }

  /** There is no way past it. */
  override _onClose(): void {}
}

/**
 * iOS gets a written hint about the settings, while Android gets a button that opens them through
 * the bridge. The description is markup with the app's title put in, hence sanitize before Html
 * writes it.
 */
function LockScreen(): ReactNode {
  const t = useTranslate();
  return (
    <div className="lock-screen">
      <div className="icon-container">
        <Icon char="[" />
      </div>
      <h2 className="hint hint-title">{t("lock.hint.title")}</h2>
      <Html
        as="p"
        className="hint hint-description"
        html={sanitize(t("lock.hint.description", t("app.title")), "formatOnly")}
      />
      {yq.native === "ios" && <p className="hint hint-settings">{t("lock.hint.ios-settings")}</p>}
      {yq.native === "android" && (
        <div className="actions">
          <ButtonStyled
            className="action-goto-settings clickable light"
            text={t("lock.action.goto-settings")}
            onClick={() => void containerBridge().openPasscodeSettings()}
          />
        </div>
      )}
    </div>
  );
}

/**
 * Importing the module creates and registers this one instance; it appears only once show is
 * called.
 */
export const lockPage = new LockPage();

razo.setModule("quillmere.ui.lock", lockPage);
