/** The company's other tools: a flyout in the header bar of large screens, or the content of a page. */
import { type ReactNode, useState } from "react";
import type { LaunchpadApp } from "../../core/api/records";
import { useDropdown } from "../header/useDropdown";
import "./launchpad.css";
import { LaunchpadFlyout } from "./LaunchpadFlyout";
import { LaunchpadIcon } from "./LaunchpadIcon";
import { LaunchpadSortMode, sortApps } from "./sortApps";

export interface LaunchpadProps {
  apps: LaunchpadApp[];
  /** "mobile" fills a page and is always open. */
  visibility?: "desktop" | "mobile";
}

export function Launchpad({ apps, visibility = "desktop" }: LaunchpadProps): ReactNode {
  const isPage = visibility === "mobile";
  const { isOpen, setIsOpen, container } = useDropdown();
  const [mode, setMode] = useState(LaunchpadSortMode.MOST_USED);
  const [searchQuery, setSearchQuery] = useState("");
  return (
    <div className={isPage ? "launchpad-page" : "launchpad-entry"} {...container}>
      {!isPage && <LaunchpadIcon clicked={isOpen} clickHandler={() => setIsOpen(!isOpen)} />}
      <LaunchpadFlyout
        apps={sortApps(apps, mode)}
        flyoutOpen={isPage || isOpen}
        onAppClick={() => setIsOpen(false)}
        onSortClick={setMode}
        {...{ mode, searchQuery, setSearchQuery }}
      />
    </div>
  );
}
