/** The switch between the two feeds of a news page, in the header of large screens. */
import { css } from "@emotion/react";
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { FeedType } from "./FeedTypeContext";

const feedTypes: FeedType[] = ["dashboard", "posts"];

export interface FeedTypeSwitchBarProps {
  currentType: FeedType;
  /** Also called with the type that is shown already. */
  onSwitch: (type: FeedType) => unknown;
}

export function FeedTypeSwitchBar({ currentType, onSwitch }: FeedTypeSwitchBarProps): ReactNode {
  const t = useTranslate();
  return (
    <div className={`header-feed-type-switch feed-type-${currentType}`} css={bar}>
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
            css={look}
            onClick={() => onSwitch(type)}
          >
            {t(`feed.type.${type}`)}
          </button>
        );
      })}
    </div>
  );
}

/** As high as the header bar, on whose lower edge the mark of the current type lies. */
const bar = css`
  display: inline;
  padding-top: 14px;
  white-space: nowrap;
`;

const look = css`
  display: inline-block;
  max-width: 130px;
  height: 50px;
  padding: 0 8px 8px;
  overflow: hidden;
  border: 0;
  border-bottom: 6px solid transparent;
  background: transparent;
  text-overflow: ellipsis;
  white-space: nowrap;
  opacity: 0.65;

  &.active {
    border-bottom-color: rgb(0 0 0 / 15%);
    opacity: 1;
  }

  @media (hover: hover) {
    &:hover {
      opacity: 1;
    }
  }
`;
