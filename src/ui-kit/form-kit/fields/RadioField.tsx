/*
 * Draws one radio button and ties it to a form field by comparing the field's value with its own.
 * Buttons with the same name share that field, so choosing one unchecks the others on the next
 * render.
 */
import type { ReactNode } from "react";
import { CheckIndicator, CheckWrapper, Container, Label, Wrapper } from "../RadioFieldStyles";
import { SelectionInput, type SelectionInputProps } from "../SelectionInput";
import { useConfigField } from "../useConfigField";

export interface RadioFieldProps extends SelectionInputProps {
  name: string;
  value: string;
  label: string;
  ariaLabel?: string;
}

/** One of several values of a form's field. */
export function RadioField({ name, value, label, ariaLabel, ...props }: RadioFieldProps): ReactNode {
  const field = useConfigField<string>(name);
  // Compared strictly: while the field has no value, no button is checked.
  const checked = field.value === value;
  return (
    <Container>
      <SelectionInput
        {...props}
        type="radio"
        aria-label={ariaLabel}
        {...{ name, value, checked }}
        onChange={() => field.setValue(value)}
        onBlur={field.touch}
      >
        <Wrapper>
          <CheckWrapper>{checked && <CheckIndicator />}</CheckWrapper>
          <Label>{label}</Label>
        </Wrapper>
      </SelectionInput>
    </Container>
  );
}
