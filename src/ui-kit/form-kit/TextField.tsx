/** A line of text, or a number, of a form. */
import { css } from "@emotion/react";
import type { InputHTMLAttributes, ReactNode } from "react";
import { FieldFrame } from "./FieldFrame";
import { DropdownArrowIcon } from "./icons/UiCommonsIcons";
import { singleLineEllipsis } from "./KitStyles";
import { useConfigField } from "./useConfigField";
import { BaseInput } from "./WidgetConfigLayout";

export interface TextFieldProps extends InputHTMLAttributes<HTMLInputElement> {
  name: string;
  /** Looks like plain text until it is edited. */
  isInline?: boolean;
}

/**
 * The isInline flag is taken out of props so that it does not end up as an attribute of the input
 * element.
 */
export function TextField({ isInline = false, ...props }: TextFieldProps): ReactNode {
  const { value, inputProps, frameProps } = useConfigField<string | number | null>(props.name, props);
  // The hook's props come after the caller's, so they win where both set the same one. A null or
  // undefined value becomes "", which keeps the input controlled, while a 0 stays 0.
  const input = <BaseInput {...props} {...inputProps} value={value ?? ""} />;
  return (
    <FieldFrame {...frameProps}>
      {isInline ? (
        <span css={inlineLook}>
          {input}
          <span aria-hidden>
            <span>{value || props.placeholder}</span>
            <DropdownArrowIcon color="#c3c3c3" />
          </span>
        </span>
      ) : (
        input
      )}
    </FieldFrame>
  );
}

/**
 * The real input stays in place but turns transparent without focus, and the span laid over it
 * shows the text instead. Focus hides the span through input:focus + span, so the span has to stay
 * directly after the input. Without pointer-events: none it would catch the clicks meant for the
 * input.
 */
const inlineLook = css`
  position: relative;
  display: block;

  input:not(:focus) {
    border-color: transparent;
    color: transparent;
    background: none;

    &::placeholder {
      color: transparent;
    }
  }

  input:focus + span {
    visibility: hidden;
  }

  > span {
    position: absolute;
    inset: 0;
    display: flex;
    align-items: center;
    gap: 4px;
    padding: 0 12px;
    font-size: 15px;
    pointer-events: none;
  }

  > span > span {
    ${singleLineEllipsis}
  }

  > span > svg {
    flex: none;
  }
`;
