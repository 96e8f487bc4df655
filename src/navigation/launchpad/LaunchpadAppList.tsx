/** The apps that match the search, three in a row. */
import type { ReactNode } from "react";
import type { LaunchpadApp } from "../../core/api/records";
import { LaunchpadAppTile } from "./LaunchpadAppTile";

const ROW_LENGTH = 3;

export interface LaunchpadAppListProps {
  apps: LaunchpadApp[];
  onAppClick: () => void;
  query: string;
}

export function LaunchpadAppList({ apps, onAppClick, query }: LaunchpadAppListProps): ReactNode {
  // An empty query matches each app, as any text includes the empty string.
  const term = query.toLowerCase();
  const matches = apps.filter(({ label, description = "" }) =>
    [label, description].some((text) => text.toLowerCase().includes(term)),
  );
  // The index of the first tile in the last row: 7 matches give floor(6 / 3) * 3 = 6, and 6
  // matches give 3. Without the subtraction, 6 would give 6 and no tile would be marked. No
  // matches give -3, which no tile is compared with.
  const lastRowStart = Math.floor((matches.length - 1) / ROW_LENGTH) * ROW_LENGTH;
  return (
    <ul className="launchpad-apps" tabIndex={-1}>
      {matches.map((app, index) => (
        <LaunchpadAppTile
          key={app.id}
          app={app}
          onAppClick={onAppClick}
          lastRow={index >= lastRowStart}
          singleRow={matches.length <= ROW_LENGTH}
          appsLength={apps.length}
        />
      ))}
    </ul>
  );
}
