/** One filter of the directory on large screens: its name opens the list of its values. */
import type { ReactNode } from "react";
import { useDropdown } from "../../navigation/header/useDropdown";
import { CountBadge } from "../../ui-kit/filters/CountBadge";
import { Icon } from "../../ui-kit/icons/Icon";

export interface DirectoryFilterItemProps {
  title: string;
  /** How many values are chosen. */
  count: number;
  children: ReactNode;
}

export function DirectoryFilterItem({ title, count, children }: DirectoryFilterItemProps): ReactNode {
  const { isOpen, setIsOpen, container } = useDropdown();
  return (
    <div className="directory-filter" {...container}>
      <button
        type="button"
        className="button"
        tabIndex={0}
        aria-expanded={isOpen}
        onClick={() => setIsOpen(!isOpen)}
      >
        <CountBadge amount={count}>{title}</CountBadge>
        <Icon name="down" />
      </button>
      {isOpen && (
        // Takes the focus of presses on its texts, which would else count as turning away.
        <div className="header-dropdown" tabIndex={-1}>
          {children}
        </div>
      )}
    </div>
  );
}
