/** The company's app on a phone, for tenants that have no picture of their own. */
import { useTranslate } from "../../core/adapters/i18n";
import type { ReactNode } from "react";
import { navigationMgr } from "../../core/page/navigationMgr";
import { authMgr } from "../../core/session/authMgr";
import { Icon } from "../../ui-kit/icons/Icon";
import { ImageUtil } from "../../ui-kit/images/ImageUtil";

/**
 * The logo is fitted to this box by resizeImage, together with the mode "limit".
 */
const logoSize = { width: 90, height: 35 };

/**
 * The whole drawing is hidden from screen readers, so nothing in it may be the only place where a
 * text can be found.
 */
export function DrawnPhone(): ReactNode {
  const t = useTranslate();
  const fallback = t("welcome.firstPage.title");
  // When there is no navigation manager, the empty object keeps the destructuring from throwing,
  // and the title falls back to the welcome text.
  const { headerTitle } = navigationMgr()?.getPageTitles(undefined, undefined, fallback, true) ?? {};
  // Any gap in this chain leaves the logo undefined, and the header then shows the title alone.
  const logo = authMgr.getBranch()?.image?.icon?.url;
  return (
    <div className="header-image no-img" aria-hidden="true">
      <div className="drawn-phone">
        <div className="drawn-header">
          {logo && (
            <img
              className="custom-logo"
              src={ImageUtil.resizeImage(logo, { ...logoSize, cMode: "limit" })}
              alt=""
            />
          )}
          <span className="drawn-title">{headerTitle ?? fallback}</span>
          <Icon name="menu" className="menu-btn" />
        </div>
        <div className="drawn-card" />
        <div className="drawn-card" />
      </div>
    </div>
  );
}
