/** One of several values of a form's field, explained by a picture. */
import { css } from "@emotion/react";
import type { ReactNode } from "react";
import { CheckedMarkIcon } from "../../ui-kit/form-kit/icons/UiCommonsIcons";
import { useConfigField } from "../../ui-kit/form-kit/useConfigField";
import { ColorPalette } from "../../ui-kit/theme/ColorPalette";
import { tokens } from "../../ui-kit/theme/tokens";

export interface RadioButtonTileProps {
  name: string;
  value: string;
  icon: ReactNode;
  title: string;
}

export function RadioButtonTile({ name, value, icon, title }: RadioButtonTileProps): ReactNode {
  const field = useConfigField<string | null>(name);
  const checked = field.value === value;
  return (
    <label css={look}>
      <input
        type="radio"
        {...{ name, value, checked }}
        onChange={() => field.setValue(value)}
        onBlur={field.touch}
      />
      {icon}
      <b>{title}</b>
      {checked && <CheckedMarkIcon className="mark" />}
    </label>
  );
}

const look = css`
  position: relative;
  display: grid;
  flex: 1 1 0;
  gap: 16px;
  justify-items: center;
  padding: 32px 8px 16px;
  border-radius: 4px;
  text-align: center;
  background: ${ColorPalette.backgroundField};
  box-shadow: inset 0 0 0 1px ${ColorPalette.borderSolid};
  cursor: pointer;

  & + & {
    margin-left: 8px;
  }

  &:has(:checked) {
    box-shadow: inset 0 0 0 2px ${ColorPalette.blue};
  }

  input {
    position: absolute;
    opacity: 0;
  }

  b {
    font-size: 13px;
    font-weight: 600;
  }

  .mark {
    position: absolute;
    top: 16px;
    right: 16px;
    color: ${ColorPalette.blue};
  }

  body:not(.using-mouse) &:has(:focus-visible) {
    outline: 3px solid ${tokens.color.focus};
    outline-offset: 1px;
  }

  @media (forced-colors: active) {
    border: 1px solid;
  }
`;
