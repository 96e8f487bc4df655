/** The picture of a menu entry, with its unread count. */
import { type ReactNode, useCallback } from "react";
import { sanitizeURL } from "../../ui-kit/html/sanitize";
import { Icon } from "../../ui-kit/icons/Icon";
import type { MenuItem } from "../menu/MenuItem";

interface BadgedIconProps {
  item: MenuItem;
  newsChannel?: boolean;
  badge?: HTMLElement;
}

export function BadgedIcon({ item, newsChannel, badge }: BadgedIconProps): ReactNode {
  const placeBadge = useCallback(
    (place: HTMLElement | null) => place?.replaceChildren(...(badge ? [badge] : [])),
    [badge],
  );
  const classes = ["badged-icon", newsChannel && "channel-dot", badge && "has-unread-marker"];
  return (
    <span className={classes.filter(Boolean).join(" ")}>
      {newsChannel ? <span aria-hidden="true">•</span> : <Picture item={item} />}
      <span ref={placeBadge} />
    </span>
  );
}

function Picture({ item }: { item: MenuItem }): ReactNode {
  const logo = item.getLogo(true);
  const address = sanitizeURL(logo?.icon?.url ?? logo?.original?.url);
  return address ? <img src={address} alt="" /> : <Icon char={item.icon} />;
}
