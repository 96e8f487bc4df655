/** A choice among pictures, such as layouts. */
import { type ReactNode, useId } from "react";
import { Icon } from "../icons/Icon";
import "./tile-chooser.css";

export interface TileChooserProps<Value extends string> {
  items: { value: Value; title: string; image: string }[];
  /**
   * When it is left out, or equals no item's value, no tile is checked.
   */
  selected?: Value;
  onChange: (value: Value) => void;
  disabled?: boolean;
  "aria-label"?: string;
}

/**
 * The caller holds the choice: a click only calls onChange, and the tile is drawn as checked once
 * selected comes back with the new value. Values also serve as React keys, so they must differ
 * within items.
 */
export function TileChooser<Value extends string>(props: TileChooserProps<Value>): ReactNode {
  const { items, selected, onChange, disabled, "aria-label": label } = props;
  // Radios of one name exclude each other, so a generated name keeps two choosers in the same form
  // from unchecking one another.
  const name = useId();
  return (
    <div className="tile-chooser" role="radiogroup" aria-label={label}>
      {items.map(({ value, title, image }) => (
        <label key={value}>
          <input
            type="radio"
            name={name}
            value={value}
            checked={value === selected}
            disabled={disabled}
            onChange={() => onChange(value)}
          />
          <img src={image} alt="" />
          <span>{title}</span>
          {value === selected && <Icon name="checkmark" className="tile-chooser-badge" />}
        </label>
      ))}
    </div>
  );
}
