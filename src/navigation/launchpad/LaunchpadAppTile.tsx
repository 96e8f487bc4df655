/** One app of the launchpad. Large screens tell more about it after the pointer has rested on it. */
import type { MouseEvent, ReactNode } from "react";
import type { LaunchpadApp } from "../../core/api/records";
import { App } from "../../core/config/App";
import { ActivityTracker } from "../../core/reporting/ActivityTracker";
import { sanitizeURL } from "../../ui-kit/html/sanitize";
import { parseInternalLink } from "../../ui-kit/links/openLink";
import { AppThumbnail } from "./AppThumbnail";
import { openResultLink } from "./openResultLink";

export interface LaunchpadAppTileProps {
  app: LaunchpadApp;
  onAppClick: () => void;
  /** Its description opens upwards, where the list does not cut it off. */
  lastRow: boolean;
  /**
   * The matches fill at most one row, so the last row is also the first. Such tiles have `lastRow`
   * set as well.
   */
  singleRow: boolean;
  /**
   * The number of apps before the search narrows them; it is only reported with the click.
   */
  appsLength: number;
}

export function LaunchpadAppTile(props: LaunchpadAppTileProps): ReactNode {
  const { app, onAppClick, lastRow, singleRow, appsLength } = props;
  const { id, label, description, url, image, enforceNewWindow } = app;
  // The native event is passed on because `openResultLink` finds the link from its target and may
  // cancel the default. A click that asks for a new tab makes `openResultLink` return early, but
  // it still closes the flyout and is still tracked.
  const open = ({ nativeEvent }: MouseEvent) => {
    onAppClick();
    openResultLink(nativeEvent, { enforceNewWindow });
    ActivityTracker.trackActivity("CLICK_LAUNCHPAD_APP", {
      type: "launchpad",
      launchpadAppTitle: label,
      launchpadAppId: id,
      launchpadAppCount: appsLength,
    });
  };
  // Flags that are false drop out before joining: a tile in the second of three rows has just
  // "launchpad-app", one in a single row has all three classes.
  const classes = ["launchpad-app", lastRow && "last-row", singleRow && "single-row"];
  return (
    <li className={classes.filter(Boolean).join(" ")}>
      <a
        className={App.isMobile ? "clickable" : "tooltip-parent with-hover-animation"}
        href={sanitizeURL(url)}
        rel="noopener"
        target={parseInternalLink(null, url) ? undefined : "_blank"}
        onClick={open}
      >
        <span className={`launchpad-app-icon${image ? "" : " launchpad-app-icon-placeholder"}`}>
          <AppThumbnail image={image} label="" />
        </span>
        <p className="launchpad-app-title">{label}</p>
        {description && !App.isMobile && <p className="tooltip">{description}</p>}
      </a>
    </li>
  );
}
