/** A value of the surrounding form, with what ties its input to the label of its row and to its error. */
import { type FieldInputProps, useField, useFormikContext } from "formik";
import { useId } from "react";
import { afterPress } from "../dom/afterPress";
import { useConfigRow } from "./ConfigInputOption";
import type { FieldFrameProps } from "./FieldFrame";
import { hasNestedFieldError } from "./WidgetConfigSchema";

interface NamedInput {
  id?: string;
  "aria-label"?: string;
}

interface InputState {
  "aria-invalid"?: boolean;
  "aria-describedby"?: string;
}

interface ConfigField<Value> {
  value: Value | undefined;
  setValue: (value: Value | undefined) => void;
  /** Marks the field as left, after which it shows its error. */
  touch: () => void;
  /** For the input element. */
  inputProps: Omit<FieldInputProps<unknown>, "value"> & NamedInput & InputState;
  frameProps: FieldFrameProps;
}

export function useConfigField<Value>(name: string, input: NamedInput = {}): ConfigField<Value> {
  const form = useFormikContext();
  const [{ value, onChange, onBlur }, { error }, { setValue, setTouched }] = useField<Value | undefined>(
    name,
  );
  const { fieldId } = useConfigRow();
  const errorId = useId();
  const label = input["aria-label"];
  // Compound fields show what is wrong with their parts there.
  const shownError = hasNestedFieldError(form, name) && typeof error === "string" ? error : undefined;
  return {
    value,
    setValue: (changed) => void setValue(changed),
    touch: () => afterPress(() => setTouched(true)),
    inputProps: {
      name,
      onChange,
      onBlur: (event: unknown) => afterPress(() => onBlur(event)),
      // The row's label belongs to the field without a name of its own.
      id: input.id ?? (label ? undefined : fieldId),
      "aria-label": label,
      ...(shownError && { "aria-invalid": true, "aria-describedby": errorId }),
    },
    frameProps: { error: shownError, errorId },
  };
}
