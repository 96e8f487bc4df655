/** Chooses the order of the apps. */
import type { ReactNode } from "react";
import { useTranslate } from "../../core/adapters/i18n";
import { useDropdown } from "../header/useDropdown";
import { LaunchpadSortMode } from "./sortApps";

/**
 * The keys are translation keys, and their order here is the order of the radio buttons, because
 * `Object.entries` keeps the order in which string keys were written. A further sort mode needs an
 * entry here to be offered.
 */
const choices = {
  "launchpad.sort.most-used": LaunchpadSortMode.MOST_USED,
  "launchpad.sort.alphabetical": LaunchpadSortMode.ALPHABETICAL,
};

export interface LaunchpadSortSwitchProps {
  mode: LaunchpadSortMode;
  onSortClick: (mode: LaunchpadSortMode) => void;
}

/**
 * The chosen mode is not kept here. A click on a radio button only calls `onSortClick`, and the
 * mark moves once the parent passes the new `mode` back. Choosing does not itself close the
 * dropdown, so the new order can be seen with the choices still open.
 */
export function LaunchpadSortSwitch({ mode, onSortClick }: LaunchpadSortSwitchProps): ReactNode {
  const t = useTranslate();
  const { isOpen, setIsOpen, container } = useDropdown();
  const title = t("launchpad.sort.title");
  return (
    <div className="launchpad-sort" {...container}>
      <button
        type="button"
        tabIndex={0}
        aria-label={title}
        aria-expanded={isOpen}
        onClick={() => setIsOpen(!isOpen)}
      >
        <img src="/switch.svg" alt="" />
      </button>
      {isOpen && (
        <fieldset className="header-dropdown">
          <legend>{title}</legend>
          {Object.entries(choices).map(([text, choice]) => (
            <label key={choice}>
              <input
                type="radio"
                name="launchpad-sort"
                checked={mode === choice}
                onChange={() => onSortClick(choice)}
              />
              {t(text)}
            </label>
          ))}
        </fieldset>
      )}
    </div>
  );
}
