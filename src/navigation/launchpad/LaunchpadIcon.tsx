/** Opens the launchpad in the header bar; in a new tab it is a page. */
import type { MouseEvent, ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { Icon } from "../../ui-kit/icons/Icon";
import { opensNewTab } from "../../ui-kit/links/opensNewTab";
import { LAUNCHPAD_ID, LAUNCHPAD_PATH } from "./launchpadAddress";

export interface LaunchpadIconProps {
  /** The flyout is open. */
  clicked: boolean;
  /**
   * Called only for clicks that stay in this tab. The launchpad passes a toggle, so a second click
   * closes the flyout.
   */
  clickHandler: () => void;
}

export function LaunchpadIcon({ clicked, clickHandler }: LaunchpadIconProps): ReactNode {
  const t = useTranslate();
  const open = (event: MouseEvent) => {
    // With the default left alone, the browser follows `href` and the launchpad opens as a page in
    // the new tab.
    if (opensNewTab(event)) return;
    // Without this the browser would leave the current page for the launchpad's address instead of
    // just opening the flyout.
    event.preventDefault();
    clickHandler();
  };
  return (
    <a
      className="launchpad-icon header-control"
      href={LAUNCHPAD_PATH}
      role="button"
      tabIndex={0}
      aria-label={t("launchpad.title")}
      aria-expanded={clicked}
      data-menu-item-id={LAUNCHPAD_ID}
      data-page-id={LAUNCHPAD_ID}
      onClick={open}
    >
      <Icon char={"\ue806"} />
    </a>
  );
}
