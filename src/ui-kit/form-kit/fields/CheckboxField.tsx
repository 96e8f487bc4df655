/*
 * Ties a toggle switch to a boolean field of the form, found by its name, so that the form holds
 * the state.
 */
import type { ReactNode } from "react";
import { FieldFrame } from "../FieldFrame";
import { ToggleSwitch } from "../ToggleSwitch";
import { useConfigField } from "../useConfigField";

export interface CheckboxFieldProps {
  name: string;
  ariaLabel?: string;
  disabled?: boolean;
}

/** Something that a form turns on and off. */
export function CheckboxField({ name, ariaLabel, disabled }: CheckboxFieldProps): ReactNode {
  // A missing value shows as off, but nothing is written to the form until the switch is used.
  const { value, setValue, inputProps, frameProps } = useConfigField<boolean>(name);
  return (
    <FieldFrame {...frameProps}>
      <span css={{ display: "flex" }}>
        <ToggleSwitch
          id={inputProps.id}
          checked={Boolean(value)}
          onChange={setValue}
          {...{ ariaLabel, disabled }}
        />
      </span>
    </FieldFrame>
  );
}
