/** The kinds of hits to choose from. On phones the bar scrolls sideways. */
import { type ReactNode, useEffect, useRef } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { App } from "../../core/config/App";
import { formatNumber } from "../../core/i18n/numbers";
import type { SearchTab } from "../lists/useSearchResults";
import "./tab-bar.css";

export interface TabBarProps {
  tabs: SearchTab[];
  /**
   * Compared with the tabs by key, so it need not be the same object as the one in the list.
   */
  active: SearchTab;
  /** Absent while nobody knows. */
  countOf: (tab: SearchTab) => number | undefined;
  onSelect: (tab: SearchTab) => void;
}

export function TabBar({ tabs, active, countOf, onSelect }: TabBarProps): ReactNode {
  const t = useTranslate();
  const bar = useRef<HTMLUListElement>(null);
  // Runs after the first render and whenever the active key changes, so a tab chosen elsewhere
  // also comes into view. With "nearest" the page does not move vertically if the bar is already
  // visible.
  useEffect(() => {
    bar.current?.querySelector(".active")?.scrollIntoView({ block: "nearest", inline: "center" });
  }, [active.key]);
  return (
    <ul ref={bar} className="search-tabs">
      {tabs.map((tab) => {
        // Zero and undefined differ: 0 marks the tab as empty and, off phones, prints "(0)", while
        // undefined does neither.
        const count = countOf(tab);
        const classes = [tab.key === active.key && "active", count === 0 && "is-empty"];
        return (
          <li key={tab.key} data-key={tab.key} className={classes.filter(Boolean).join(" ")}>
            <button type="button" aria-current={tab.key === active.key} onClick={() => onSelect(tab)}>
              {t(tab.label).trim()}{" "}
              {!App.isMobile && count !== undefined && <small>({formatNumber(count)})</small>}
            </button>
          </li>
        );
      })}
    </ul>
  );
}
