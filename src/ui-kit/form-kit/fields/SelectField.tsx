/*
 * Ties a native select to a form field and puts it in the frame that the field's other parts come
 * from. The options are drawn in the order given, with their values as keys, so no value may occur
 * twice.
 */
import { css } from "@emotion/react";
import type { ReactNode, SelectHTMLAttributes } from "react";
import { FieldFrame } from "../FieldFrame";
import type { SelectOption } from "../selects/options";
import { useConfigField } from "../useConfigField";
import { inputLook } from "../WidgetConfigLayout";

export interface SelectFieldProps extends SelectHTMLAttributes<HTMLSelectElement> {
  name: string;
  options: SelectOption<string>[];
}

/** A short list of a form, as the browser draws it. */
export function SelectField({ options, ...props }: SelectFieldProps): ReactNode {
  // A null or undefined value is shown as the empty text, which keeps the select controlled.
  const { value, inputProps, frameProps } = useConfigField<string>(props.name, props);
  return (
    <FieldFrame {...frameProps}>
      <select css={look} {...props} {...inputProps} value={value ?? ""}>
        {options.map((option) => (
          <option key={option.value} value={option.value}>
            {option.label}
          </option>
        ))}
      </select>
    </FieldFrame>
  );
}

const look = css`
  ${inputLook}
  height: 48px;
`;
