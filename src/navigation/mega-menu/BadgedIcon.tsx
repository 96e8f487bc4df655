/** The picture of a menu entry, with its unread count. */
import { type ReactNode, useCallback } from "react";
import { App } from "../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../core/config/FlagMgr";
import { sanitizeURL } from "../../ui-kit/html/sanitize";
import { Icon } from "../../ui-kit/icons/Icon";
import type { MenuItem } from "../menu/MenuItem";

interface BadgedIconProps {
  item: MenuItem;
  newsChannel?: boolean;
  badge?: HTMLElement;
}

export function BadgedIcon({ item, newsChannel, badge }: BadgedIconProps): ReactNode {
  // The badge is a finished DOM element, which React cannot render as a child, so the ref callback
  // inserts it. A new badge makes a new callback, which React then calls with the place again: the
  // old badge is replaced, or the place emptied if there is none. React also passes null when it
  // detaches the ref.
  const placeBadge = useCallback(
    (place: HTMLElement | null) => place?.replaceChildren(...(badge ? [badge] : [])),
    [badge],
  );
  const isHidden = FlagMgr.has(FeatureFlag.HIDE_HORIZONTAL_MENU_ICONS) && !App.isMobile;
  const classes = [
    "badged-icon",
    newsChannel && "channel-dot",
    badge && "has-unread-marker",
    isHidden && "hidden-icon",
  ];
  return (
    <span className={classes.filter(Boolean).join(" ")}>
      {newsChannel ? <span aria-hidden="true">•</span> : <Picture item={item} />}
      <span ref={placeBadge} />
    </span>
  );
}

function Picture({ item }: { item: MenuItem }): ReactNode {
  const logo = item.getLogo(true);
  // Prefers the icon's address to the original's. If no address is left after sanitizing, the
  // entry's icon character is shown.
  const address = sanitizeURL(logo?.icon?.url ?? logo?.original?.url);
  return address ? <img src={address} alt="" /> : <Icon char={item.icon} />;
}
