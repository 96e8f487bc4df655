/** The picture of a menu entry, with its unread count. */
import { type ReactNode, useCallback } from "react";
import { Icon } from "../../ui-kit/icons/Icon";
import { sanitizeURL } from "../../ui-kit/html/sanitize";
import type { MenuItem } from "../menu/MenuItem";

interface BadgedIconProps {
  item: MenuItem;
  icon?: string;
  badge?: HTMLElement;
}

export function BadgedIcon({ item, icon, badge }: BadgedIconProps): ReactNode {
  const placeBadge = useCallback(
    (place: HTMLElement | null) => place?.replaceChildren(...(badge ? [badge] : [])),
    [badge],
  );
  const logo = icon ? undefined : item.getLogo(true);
  const picture = sanitizeURL(logo?.icon?.url ?? logo?.original?.url);
  return (
    <span className={badge ? "badged-icon has-unread-marker" : "badged-icon"}>
      {picture ? <img src={picture} alt="" /> : <Icon char={icon ?? item.icon} />}
      <span ref={placeBadge} />
    </span>
  );
}
