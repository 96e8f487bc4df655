/** The list below the user's picture in the header bar. */
import type { ReactNode } from "react";
import { authMgr } from "../../core/session/authMgr";
import { Icon } from "../../ui-kit/icons/Icon";
import { getNamePart } from "../../ui-kit/people/userNames";
import { openMenuLink } from "../menu/openMenuLink";
import { type PersonalEntry, personalEntries } from "./personalEntries";

export interface UserSettingsDropdownProps {
  menuOpen: boolean;
  setIsComponentVisible: (isVisible: boolean) => void;
}

export function UserSettingsDropdown(props: UserSettingsDropdownProps): ReactNode {
  const { menuOpen, setIsComponentVisible } = props;
  // While closed nothing is rendered, so user and entries are read afresh when the list opens.
  if (!menuOpen) return null;
  const user = authMgr.getUser();
  return (
    <div
      className="menu-list header-dropdown open"
      onClick={({ nativeEvent }) => {
        // One handler serves all entries, as their clicks bubble up to the list. `openMenuLink`
        // gets the browser's own event, as it does where it is a plain DOM listener. Any click
        // inside closes the list, even one on the name.
        openMenuLink(nativeEvent);
        setIsComponentVisible(false);
      }}
    >
      <p className="user-name">
        {getNamePart(user, "firstName")} {getNamePart(user, "lastName")}
      </p>
      {personalEntries().map((entry) => (
        <Entry key={entry.id} {...entry} />
      ))}
    </div>
  );
}

/**
 * `data-menu-item-id` names the entry in the markup; the marker shows only as a class on the link.
 */
function Entry({ id, config, title, link, marker }: PersonalEntry): ReactNode {
  return (
    <a className={marker ? "item with-marker" : "item"} href={link} data-menu-item-id={id}>
      <Icon char={config.icon} />
      <span className="title">{title}</span>
    </a>
  );
}
