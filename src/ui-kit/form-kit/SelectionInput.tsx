/** A checkbox or radio button behind a face of the caller's: the real input is out of sight, but works. */
import styled from "@emotion/styled";
import type { InputHTMLAttributes, KeyboardEvent, ReactNode } from "react";
import { tokens } from "../theme/tokens";
import { useConfigRow } from "./ConfigInputOption";

export type SelectionInputProps = InputHTMLAttributes<HTMLInputElement>;

export function SelectionInput({ children, ...props }: SelectionInputProps): ReactNode {
  const { labelId } = useConfigRow();
  return (
    <Label>
      <HiddenInput aria-describedby={labelId} onKeyDown={switchByEnter} {...props} />
      <InputArea>{children}</InputArea>
    </Label>
  );
}

/** As the form's other switches, which are buttons. It would submit the form. */
function switchByEnter(event: KeyboardEvent<HTMLInputElement>): void {
  if (event.key !== "Enter" || event.currentTarget.type !== "checkbox") return;
  event.preventDefault();
  event.currentTarget.click();
}

const Label = styled.label`
  position: relative;
  display: inline-block;
  /* Its baseline depends on what is chosen. */
  vertical-align: top;

  & + & {
    margin-left: 8px;
  }
`;

const InputArea = styled.span`
  display: block;
  cursor: pointer;
`;

const HiddenInput = styled.input`
  position: absolute;
  width: 0;
  height: 0;
  margin: 0;
  opacity: 0;

  body:not(.using-mouse) &:focus-visible + span {
    border-radius: 4px;
    outline: 3px solid ${tokens.color.focus};
    outline-offset: 1px;
  }

  &:disabled + span {
    opacity: 0.5;
    cursor: not-allowed;
  }
`;
