/** What the launchpad opens: search, order, and the apps. */
import { type ReactNode, useEffect, useEffectEvent } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import type { LaunchpadApp } from "../../core/api/records";
import { App } from "../../core/config/App";
import { ActivityTracker } from "../../core/reporting/ActivityTracker";
import { SearchInput } from "../../ui-kit/search-field/SearchInput";
import { LaunchpadAppList } from "./LaunchpadAppList";
import { LaunchpadSortSwitch } from "./LaunchpadSortSwitch";
import type { LaunchpadSortMode } from "./sortApps";

export interface LaunchpadFlyoutProps {
  apps: LaunchpadApp[];
  flyoutOpen: boolean;
  onAppClick: () => void;
  onSortClick: (mode: LaunchpadSortMode) => void;
  mode: LaunchpadSortMode;
  /**
   * Held by the parent, so the search text outlives the closing of the flyout, which unmounts the
   * field.
   */
  searchQuery: string;
  setSearchQuery: (query: string) => void;
}

export function LaunchpadFlyout(props: LaunchpadFlyoutProps): ReactNode {
  const { apps, flyoutOpen, onAppClick, onSortClick, mode, searchQuery, setSearchQuery } = props;
  const t = useTranslate();
  // An effect event reads the current `apps` without being a dependency of the effect. With `apps`
  // as a dependency, renders of the launchpad while it is open would report further openings,
  // since `sortApps` returns a new array each time.
  const trackOpening = useEffectEvent(() =>
    ActivityTracker.trackActivity("OPEN_LAUNCHPAD", { type: "launchpad", launchpadAppCount: apps.length }),
  );
  // Runs when the flyout turns from closed to open, and on mount if it is open from the start, as
  // on the page. Apps that arrive later do not cause a second report.
  useEffect(() => {
    if (flyoutOpen) trackOpening();
  }, [flyoutOpen]);
  // This return has to stay below the hooks, which React needs in the same order on each render.
  if (!flyoutOpen) return null;
  return (
    <div className="launchpad-flyout" role="region" aria-label={t("launchpad.title")}>
      <div className="launchpad-topbar">
        <SearchInput
          data-testid="launchpad-search"
          aria-label={t("launchpad.search.placeholder")}
          placeholder={t("launchpad.search.placeholder")}
          externalValue={searchQuery}
          enableDebounce
          autoFocus={!App.isMobile}
          onQuery={setSearchQuery}
          onClear={() => setSearchQuery("")}
        />
        <div className="launchpad-topbar-switch">
          <LaunchpadSortSwitch mode={mode} onSortClick={onSortClick} />
        </div>
      </div>
      <LaunchpadAppList apps={apps} onAppClick={onAppClick} query={searchQuery} />
    </div>
  );
}
