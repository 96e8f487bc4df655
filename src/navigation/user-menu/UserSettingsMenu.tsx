/** The user's picture at the end of the header bar. It opens what belongs to the user. */
import { type ReactNode, useRef } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { authMgr } from "../../core/session/authMgr";
import { Icon } from "../../ui-kit/icons/Icon";
import { getUserPic } from "../../ui-kit/people/userPictures";
import { useDropdown } from "../header/useDropdown";
import "./user-menu.css";
import { UserSettingsDropdown } from "./UserSettingsDropdown";

export function UserSettingsMenu(): ReactNode {
  const t = useTranslate();
  const { isOpen, setIsOpen, container } = useDropdown();
  const button = useRef<HTMLButtonElement>(null);
  const leave = (isVisible: boolean) => {
    // A dialog that the chosen entry opens gives the focus back to what has it now.
    button.current?.focus();
    setIsOpen(isVisible);
  };
  return (
    <div className="user-settings" data-menu-item-id="user-settings" {...container}>
      <button
        ref={button}
        type="button"
        className="user-menu-btn header-control"
        tabIndex={0}
        aria-label={t("menu.dropdown")}
        aria-haspopup="true"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(!isOpen)}
      >
        <span ref={showPicture} />
        <Icon name="dropdownArrow" />
      </button>
      <UserSettingsDropdown menuOpen={isOpen} setIsComponentVisible={leave} />
    </div>
  );
}

/** A hand-built picture follows the user's record by itself. */
function showPicture(place: HTMLElement | null): void {
  place?.replaceChildren(getUserPic(authMgr.getUser(), 35));
}
