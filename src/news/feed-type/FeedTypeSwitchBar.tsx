/** The switch between the two feeds of a news page, in the header of large screens. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { FeedType } from "../../core/api/records";
import { feedTypes } from "./FeedTypeContext";
import "./feed-type-bar.css";

export interface FeedTypeSwitchBarProps {
  currentType: FeedType;
  /** Also called with the type that is shown already. */
  onSwitch: (type: FeedType) => unknown;
}

export function FeedTypeSwitchBar({ currentType, onSwitch }: FeedTypeSwitchBarProps): ReactNode {
  const t = useTranslate();
  return (
    <div className={`header-feed-type-switch feed-type-${currentType}`}>
      {feedTypes.map((type) => {
        const isCurrent = type === currentType;
        return (
          <button
            key={type}
            type="button"
            role="switch"
            tabIndex={0}
            aria-checked={isCurrent}
            className={`header-feed-type-switch-${type}${isCurrent ? " active" : ""}`}
            onClick={() => onSwitch(type)}
          >
            {t(`feed.type.${type}`)}
          </button>
        );
      })}
    </div>
  );
}
