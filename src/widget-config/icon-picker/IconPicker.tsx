/** Chooses a character of the icon font out of a grid. */
import { type KeyboardEvent, type ReactNode, useRef } from "react";
import {
  type GroupBase,
  type MenuProps,
  type OptionProps,
  type Props,
  type SelectInstance,
  components as parts,
} from "react-select";
import { useTranslate } from "../../core/adapters/i18n";
import { type SelectOption, findOptionByValue } from "../../ui-kit/form-kit/selects/options";
import { RichSelect } from "../../ui-kit/form-kit/selects/SelectBase";
import { Icon } from "../../ui-kit/icons/Icon";
import { IconName } from "../../ui-kit/icons/IconName";
import "./icon-picker.css";
import { iconMenuWidth, iconPickerStyles } from "./iconPickerStyles";
import { iconOptions } from "./iconOptions";
import { moveIconFocus, moveOfKey } from "./moveIconFocus";

type IconOption = SelectOption<string>;
type Inner = SelectInstance<IconOption, false>;

export interface IconPickerProps extends Partial<
  Pick<
    Props<IconOption, false>,
    "name" | "inputId" | "aria-label" | "menuPlacement" | "menuPortalTarget" | "onBlur"
  >
> {
  /** A character; empty for no icon. */
  value?: string;
  /** Gets nothing when the icon was removed by key. */
  onChange: (icon: string | undefined) => void;
  /** Offers "no icon", too. */
  isClearable?: boolean;
  /**
   * Sets the menu width, the page size and the moves of the focus, which have to agree for the
   * keys to follow the grid that is seen.
   */
  itemsPerRow?: number;
  /** Of the control, in px. */
  height?: number;
}

/**
 * Heads the menu of a clearable picker. Choosing it hands its `value` to `onChange`, while removal
 * by key hands over undefined.
 */
const noIcon: IconOption = { value: "", label: "" };
/**
 * Given as both minimum and maximum, so the height wanted for the menu doesn't vary with the space
 * around it.
 */
const menuHeight = 335;

/**
 * The options are laid out as a grid, while react-select moves through a list. `handleKey`
 * therefore sees each key first and sets the focused option itself.
 */
export function IconPicker(props: IconPickerProps): ReactNode {
  const { value, onChange, isClearable = false, itemsPerRow = 8, height = 40, ...select } = props;
  const inner = useRef<Inner>(null);
  const t = useTranslate();
  // A picker that can't be cleared shows the home icon when it has no value. That is display only:
  // `onChange` isn't called, and the caller still has no icon stored.
  const icon = value || (isClearable ? undefined : IconName.home);

  const handleKey = (event: KeyboardEvent) => {
    // The dialog and the editor around the picker have uses of their own for them.
    event.stopPropagation();
    const picker = inner.current;
    // While the menu is closed, keys are left to react-select, which opens it by arrow key, for
    // instance.
    if (!picker?.props.menuIsOpen) return;
    const move = moveOfKey(event.key);
    if (move) focusIcon(picker, move);
    else if (isClearable && /^(?:Delete|Backspace)$/.test(event.key))
      picker.setValue(null, "deselect-option");
    else return;
    // Tells react-select to skip its own handling, which would move the focus a second time. Keys
    // not used here, such as Enter, return earlier and keep their usual effect.
    event.preventDefault();
  };
  // Turns a key move into an index among the options. -1 stands for no focus yet, and a move
  // without a target leaves the focus where it is. `isClearable` is passed along because the entry
  // for no icon then takes index 0.
  const focusIcon = (picker: Inner, move: NonNullable<ReturnType<typeof moveOfKey>>) => {
    const options = picker.getFocusableOptions();
    const focused = picker.state.focusedOption ? options.indexOf(picker.state.focusedOption) : -1;
    const next = moveIconFocus(move, { count: options.length, focused, isClearable, itemsPerRow });
    const focusedOption = next === undefined ? undefined : options[next];
    if (!focusedOption) return;
    // The id has to change together with the option, as react-select names the active option to
    // screen readers by it.
    const entry = picker.state.focusableOptionsWithIds.find(({ data }) => data === focusedOption);
    // Set before the state changes, since react-select reads it after the update to scroll the
    // option into view.
    picker.scrollToFocusedOptionOnUpdate = true;
    picker.setState({ focusedOption, focusedOptionId: entry?.id ?? null, focusedValue: null });
  };
  // A stored icon that isn't among the options is wrapped in an option of its own, so it is still
  // shown.
  return (
    <RichSelect<IconOption>
      {...select}
      selectRef={inner}
      options={isClearable ? [noIcon, ...iconOptions] : iconOptions}
      value={icon ? (findOptionByValue(iconOptions, icon) ?? { value: icon, label: icon }) : null}
      onChange={(option) => onChange(option?.value)}
      onKeyDown={handleKey}
      isSearchable={false}
      placeholder=""
      tabSelectsValue={false}
      minMenuHeight={menuHeight}
      maxMenuHeight={menuHeight}
      pageSize={itemsPerRow}
      getOptionLabel={({ label }) => label || t("icon-picker.no-icon")}
      formatOptionLabel={(option) =>
        option.value ? (
          <Icon char={option.value} style={{ fontSize: 16 }} />
        ) : (
          <span className="icon-picker__clear-option">{t("icon-picker.no-icon")}</span>
        )
      }
      components={iconPickerParts}
      styles={iconPickerStyles(iconMenuWidth(itemsPerRow), height) as object}
    />
  );
}

/**
 * `placement` is the side on which the menu really opened, so the arrow's class follows when the
 * menu flips for lack of space.
 */
function Menu(props: MenuProps<IconOption, false, GroupBase<IconOption>>): ReactNode {
  return (
    <parts.Menu {...props} className="scrollable innerScroll">
      <>
        <span className={`icon-picker__menu-arrow ${props.placement}`} />
        {props.children}
      </>
    </parts.Menu>
  );
}

/** Named, as it only shows a picture. */
function Option(props: OptionProps<IconOption, false, GroupBase<IconOption>>): ReactNode {
  // The label comes from `getOptionLabel`, so the entry for no icon is read out by its translated
  // text.
  return <parts.Option {...props} innerProps={{ ...props.innerProps, "aria-label": props.label }} />;
}

/**
 * Kept outside the component: new component types on each render would make React mount the menu
 * and its options afresh.
 */
const iconPickerParts = { Menu, Option };
