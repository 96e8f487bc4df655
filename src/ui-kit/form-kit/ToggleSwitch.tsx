/** Turns a setting on and off. */
import { css } from "@emotion/react";
import type { ReactNode } from "react";
import { tokens } from "../theme/tokens";
import { singleLineEllipsis, themeBgColorDarkened2 } from "./KitStyles";
import { UI_COMMONS_PREFIX, UiCommonsColors } from "./uiCommons";
import styled from "@emotion/styled";

export interface ToggleSwitchProps {
  id?: string;
  checked?: boolean;
  onChange?: (checked: boolean) => void;
  /** Beside the switch. */
  label?: string;
  /** In place of the label while the switch is off. */
  offLabel?: string;
  ariaLabel?: string;
  disabled?: boolean;
}

const className = (part: string) => `${UI_COMMONS_PREFIX}toggle-switch__${part}`;

export function ToggleSwitch(props: ToggleSwitchProps): ReactNode {
  const { id, checked = false, onChange, label, offLabel = label, ariaLabel, disabled } = props;
  return (
    <span className={className("wrapper")} css={[wrapperLook, disabled && { opacity: 0.5 }]}>
      <button
        id={id}
        type="button"
        role="switch"
        className={className("bar")}
        css={barLook}
        aria-label={ariaLabel}
        aria-checked={checked}
        disabled={disabled}
        onClick={() => onChange?.(!checked)}
      >
        <Banner className={className("banner")} isOn={checked} />
      </button>
      {label && (
        <span aria-hidden className={className("value")} css={[valueLook, valueColor(checked)]}>
          {checked ? label : offLabel}
        </span>
      )}
    </span>
  );
}

const wrapperLook = css`
  display: inline-flex;
  align-items: center;
  justify-content: center;
`;

const barLook = css`
  position: relative;
  min-width: 46px;
  height: 18px;
  border: 1px solid ${UiCommonsColors.COLOR_BORDER};
  border-radius: 2px;
  background: #fff;

  &[aria-checked="true"] {
    background: ${tokens.color.accentSoft};
  }

  /* A finger needs more room than the drawing. */
  &::before {
    content: "";
    position: absolute;
    inset: -14px;
  }
`;

const Banner = styled.span<{ isOn: boolean }>`
  position: absolute;
  top: 0;
  left: ${({ isOn }) => (isOn ? "calc(100% - 20px)" : 0)};
  width: 20px;
  height: 100%;
  border-radius: 1px;
  background: ${(props) => (props.isOn ? themeBgColorDarkened2(props) : UiCommonsColors.COLOR_OFF)};
  transition: left ${tokens.motion.fast};

  @media (forced-colors: active) {
    background: ${({ isOn }) => (isOn ? "Highlight" : "GrayText")};
  }
`;

const valueLook = css`
  min-width: 30px;
  margin-left: 5px;
  font-size: 11px;
  font-weight: 700;
  line-height: 18px;
  text-align: center;
  ${singleLineEllipsis}
`;

const valueColor = (checked: boolean) => ({
  color: checked ? UiCommonsColors.COLOR_LABEL_CHECKED : UiCommonsColors.COLOR_LABEL_UNCHECKED,
});
