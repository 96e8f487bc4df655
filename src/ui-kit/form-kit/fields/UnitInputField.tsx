/*
 * Shows a number input with its unit joined to the right and ties it to a form field. The unit is
 * only decoration: it is hidden from screen readers and is not part of the stored value.
 */
import { css } from "@emotion/react";
import type { ReactNode } from "react";
import { FieldFrame } from "../FieldFrame";
import type { TextFieldProps } from "../TextField";
import { UiCommonsColors } from "../uiCommons";
import { useConfigField } from "../useConfigField";
import { BaseInput } from "../WidgetConfigLayout";

export interface UnitInputFieldProps extends TextFieldProps {
  unitName: string;
}

/** A number with its unit. */
export function UnitInputField({ unitName, ...props }: UnitInputFieldProps): ReactNode {
  // The fallback uses ??, so 0 is shown as 0, while null and undefined leave the input empty but
  // controlled.
  const { value, inputProps, frameProps } = useConfigField<number | "">(props.name, props);
  return (
    <FieldFrame {...frameProps}>
      <span css={look}>
        <BaseInput type="number" {...props} {...inputProps} value={value ?? ""} />
        <span aria-hidden>{unitName}</span>
      </span>
    </FieldFrame>
  );
}

/**
 * Input and unit look like one box: the input loses its rounded end corners, and the unit has no
 * left border.
 */
const look = css`
  display: flex;

  input {
    border-start-end-radius: 0;
    border-end-end-radius: 0;
    appearance: textfield;
  }

  input::-webkit-inner-spin-button {
    appearance: none;
  }

  > span {
    display: grid;
    place-items: center;
    width: 48px;
    border: 1px solid ${UiCommonsColors.COLOR_BORDER};
    border-left: 0;
    border-radius: 0 8px 8px 0;
    font-size: 14px;
  }
`;
