/** One of several values of a form's field, explained by a picture. */
import type { ReactNode } from "react";
import { useConfigRow } from "../../ui-kit/form-kit/ConfigInputOption";
import { CheckedMarkIcon } from "../../ui-kit/form-kit/icons/UiCommonsIcons";
import { useConfigField } from "../../ui-kit/form-kit/useConfigField";
import "./radio-button-tile.css";

export interface RadioButtonTileProps {
  name: string;
  value: string;
  icon: ReactNode;
  title: string;
}

/**
 * Tiles with the same `name` form one radio group and share one form value, so at most one of them
 * is checked if their values differ.
 */
export function RadioButtonTile({ name, value, icon, title }: RadioButtonTileProps): ReactNode {
  const field = useConfigField<string | null>(name);
  // Derived from the form and not kept here; a value of null leaves the tile unchecked.
  const checked = field.value === value;
  // The label around the input names only this option; the row's label adds the question it
  // answers. The tile therefore belongs inside a `ConfigInputOption`.
  const { labelId } = useConfigRow();
  return (
    <label className="radio-button-tile">
      <input
        type="radio"
        aria-describedby={labelId}
        aria-invalid={field.inputProps["aria-invalid"]}
        {...{ name, value, checked }}
        onChange={() => field.setValue(value)}
        onBlur={field.touch}
      />
      {icon}
      <b>{title}</b>
      {checked && <CheckedMarkIcon />}
    </label>
  );
}
