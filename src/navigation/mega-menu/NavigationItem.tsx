/** The link of a menu entry: icon with unread count, and the title. */
import { type ReactNode, useMemo } from "react";
import { sanitizeURL } from "../../ui-kit/html/sanitize";
import { Icon } from "../../ui-kit/icons/Icon";
import type { MenuItem } from "../menu/MenuItem";
import { getMenuItemClassNames, getMenuItemLink, getUnreadCountNode } from "../menu/MenuItemUtil";
import { openMenuLink } from "../menu/openMenuLink";
import { BadgedIcon } from "./BadgedIcon";

interface NavigationItemProps {
  item: MenuItem;
  /** Channels of a news page have a dot instead of a picture. */
  newsChannel?: boolean;
  selected?: boolean;
  /** For folders: whether their entries are shown. */
  isExpanded?: boolean;
  clickable?: boolean;
  onClick?: (event: Event) => void;
}

export function NavigationItem({
  item,
  newsChannel,
  selected = false,
  isExpanded,
  clickable = true,
  onClick = openMenuLink,
}: NavigationItemProps): ReactNode {
  // Drawing a badge asks for fresh counts, so it is drawn once.
  const { link, title, badge } = useMemo(() => {
    const created = getMenuItemLink(item);
    const name = item.title || created.attrs["aria-label"] || "";
    return { link: created, title: name, badge: getUnreadCountNode(item, name, created) };
  }, [item]);
  return (
    <a
      {...link.attrs}
      href={sanitizeURL(link.attrs.href)}
      className={getMenuItemClassNames(item, selected, link, Boolean(badge))}
      aria-current={selected ? "page" : undefined}
      aria-expanded={isExpanded}
      data-clickable={clickable ? undefined : false}
      onClick={(event) => {
        if (clickable) onClick(event.nativeEvent);
        else event.preventDefault();
      }}
    >
      <BadgedIcon item={item} newsChannel={newsChannel} badge={badge} />
      {/* The title always takes the room that it needs when it is selected. */}
      <span className="item-title">
        <span className="item-widthholder">{title}</span>
        <span className="item-text">{title}</span>
      </span>
      {isExpanded !== undefined && <Icon name="rightArrow" className="item-arrow" />}
    </a>
  );
}
