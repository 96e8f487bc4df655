/** The colleagues who may be meant, close to the text: the most likely one at the bottom. */
import { type ReactNode, useLayoutEffect, useRef } from "react";
import { useTranslate } from "../../../core/adapters/i18n";
import type { UserRecord } from "../../../core/api/records";
import { plainText } from "../../../ui-kit/html/sanitize";
import { UserAvatar } from "../../../ui-kit/people/UserAvatar";
import { plainName } from "../../../ui-kit/people/userNames";
import "./mentions.css";

export interface MentionsDropdownProps {
  /** Nothing before the first answer. */
  people?: UserRecord[];
  /**
   * An index into people, or -1 when there is nobody to select.
   */
  selected: number;
  onSelect: (index: number) => void;
  onChoose: (person: UserRecord) => void;
}

/**
 * Keeps no selection of its own: pointer events report an index or a person, and the new selection
 * comes back through the props. Keys are handled by the owner, as the focus stays in the text.
 */
export function MentionsDropdown({ people, selected, onSelect, onChoose }: MentionsDropdownProps): ReactNode {
  const t = useTranslate();
  const list = useRef<HTMLDivElement>(null);
  // Has no dependencies and so runs after each render, which covers a new selection as well as a
  // new list. With "nearest", a row already in full view does not move, and nothing happens while
  // no list is drawn.
  useLayoutEffect(() => {
    list.current?.querySelector(".selected")?.scrollIntoView({ block: "nearest" });
  });
  // No answer yet shows nothing, while an empty answer says that nobody was found.
  if (!people) return null;
  if (people.length === 0) {
    const text = t("editor.field.rich-text.plugin.mentions.dropdown.empty-result");
    return <div className="mentions-blank-slate">{text}</div>;
  }
  // Moving the mouse within the selected row reports nothing, which spares a render for each small
  // movement. Preventing the default of mousedown does not stop the click that chooses.
  return (
    <div
      ref={list}
      className="mentions-list"
      role="listbox"
      aria-label={t("editor.field.rich-text.plugin.mentions.dropdown.label")}
    >
      {people.map((person, index) => (
        <div
          key={person.id}
          role="option"
          tabIndex={-1}
          aria-selected={index === selected}
          className={index === selected ? "mentions-row selected" : "mentions-row"}
          onTouchStart={() => onSelect(index)}
          onMouseMove={() => index !== selected && onSelect(index)}
          // The text keeps the focus.
          onMouseDown={(event) => event.preventDefault()}
          onClick={() => onChoose(person)}
        >
          <UserAvatar user={person} size={40} />
          <div className="mentions-person">
            <span>{plainName(person)}</span>
            <Details person={person} />
          </div>
        </div>
      ))}
    </div>
  );
}

/**
 * Either part may be missing or blank, and the dash stands only between two: "Sales" and "Manager"
 * give "Sales - Manager", "Sales" alone stays "Sales".
 */
function Details({ person: { profile } }: { person: UserRecord }): ReactNode {
  const department = plainText(profile?.department).trim();
  const position = plainText(profile?.position).trim();
  return (
    <small>
      {department && <span className="mentions-profile-department">{department}</span>}
      {department && position && <span className="mentions-profile-separator"> - </span>}
      {position && <span className="mentions-profile-position">{position}</span>}
    </small>
  );
}
