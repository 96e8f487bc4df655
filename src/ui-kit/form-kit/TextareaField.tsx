/*
 * Ties a text area to the form value of the same name and sets it in the frame that shows the
 * field's state. The hook's props override the caller's, and a null value is drawn as "" to keep
 * the element controlled.
 */
import styled from "@emotion/styled";
import type { ReactNode, TextareaHTMLAttributes } from "react";
import { FieldFrame } from "./FieldFrame";
import { useConfigField } from "./useConfigField";
import { inputLook } from "./WidgetConfigLayout";

export interface TextareaFieldProps extends TextareaHTMLAttributes<HTMLTextAreaElement> {
  name: string;
}

/** Several lines of text of a form. */
export function TextareaField(props: TextareaFieldProps): ReactNode {
  const { value, inputProps, frameProps } = useConfigField<string | null>(props.name, props);
  return (
    <FieldFrame {...frameProps}>
      <Textarea {...props} {...inputProps} value={value ?? ""} />
    </FieldFrame>
  );
}

const Textarea = styled.textarea`
  ${inputLook}
  height: 100px;
  min-height: 40px;
  max-height: 500px;
  resize: vertical;
`;
