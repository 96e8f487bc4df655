/** Chooses groups, people and the like from several sources. */
import type { ReactNode } from "react";
import { Icon } from "../../icons/Icon";
import { UserAvatar } from "../../people/UserAvatar";
import type { EntityOption, EntitySource } from "./EntityOption";
import { GroupedEntitySelect, type GroupedEntitySelectProps } from "./GroupedEntitySelect";

/**
 * `groups` is left out because `entities` takes its place.
 */
export interface EntitySelectProps extends Omit<GroupedEntitySelectProps, "groups"> {
  entities: EntitySource[];
}

/**
 * The caller's props come last and win. `components` is replaced as a whole, not merged, so
 * whoever passes some must leave out the arrow again.
 */
export function EntitySelect({ entities, ...props }: EntitySelectProps): ReactNode {
  return (
    <GroupedEntitySelect
      groups={entities}
      renderOptionIcon={renderEntityOptionIcon}
      highlightInputValue
      components={withoutArrow}
      {...props}
    />
  );
}

const withoutArrow = { DropdownIndicator: () => null };

/**
 * A user option without its record gets no icon, since the avatar is drawn from the record. A type
 * that is not named here gives null.
 */
export function renderEntityOptionIcon({ type, user }: EntityOption): ReactNode {
  if (type === "group") return peopleIcon;
  if (type === "user") return user && <UserAvatar user={user} size={24} />;
  if (type === "token") return <Icon name="key" css={{ fontSize: 20 }} />;
  return type === "partialCsvTag" ? <Icon name="text" css={{ fontSize: 20 }} /> : null;
}

/**
 * Made once and shared by the group options; the function above reads it only when called, after
 * the module has loaded.
 */
const peopleIcon = (
  <svg width="24" height="24" viewBox="0 0 24 16" aria-hidden>
    <path d="M12 2a3 3 0 1 1 0 6 3 3 0 0 1 0-6M5 4a2.2 2.2 0 1 1 0 4.4 2.2 2.2 0 0 1 0-4.4m14 0a2.2 2.2 0 1 1 0 4.4 2.2 2.2 0 0 1 0-4.4M6.5 15c0-7.5 11-7.5 11 0zM0 14c0-4 3-5 6-4.2A7 7 0 0 0 4.9 14zm24 0c0-4-3-5-6-4.2a7 7 0 0 1 1.1 4.2z" />
  </svg>
);
