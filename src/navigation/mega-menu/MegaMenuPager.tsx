/** Two arrows that turn the pages of the bar. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { Icon } from "../../ui-kit/icons/Icon";

interface MegaMenuPagerProps {
  prevBtnHandler: () => void;
  nextBtnHandler: () => void;
}

/**
 * Keeps no state and disables neither button, so the handlers must cope with a turn past either
 * end, as turnTo in useBarPages does: of 3 pages, -1 becomes (-1 + 3) % 3 = 2.
 */
export function MegaMenuPager({ prevBtnHandler, nextBtnHandler }: MegaMenuPagerProps): ReactNode {
  const t = useTranslate();
  return (
    <div className="mega-menu-pager">
      <button type="button" data-testid="prev-slide" aria-label={t("menu.previous")} onClick={prevBtnHandler}>
        <Icon name="leftArrow" />
      </button>
      <button type="button" data-testid="next-slide" aria-label={t("menu.next")} onClick={nextBtnHandler}>
        <Icon name="rightArrow" />
      </button>
    </div>
  );
}
