/** The tile that turns a widget on and off for a kind of device. */
import styled from "@emotion/styled";
import type { ReactNode } from "react";
import { DesktopDeviceIcon, MobileDeviceIcon } from "./icons/UiCommonsIcons";
import { centredFlex, themeBgColor, themeTextColor } from "./KitStyles";

export const DeviceCheckboxField = styled("span", { shouldForwardProp: (prop) => prop !== "checked" })<{
  checked?: boolean;
}>`
  ${centredFlex}
  width: 40px;
  height: 40px;
  border: 1px solid ${({ checked }) => (checked ? "transparent" : "#e2e2e2")};
  border-radius: 4px;
  background: ${(props) => (props.checked ? themeBgColor(props) : "none")};

  .accent-fill {
    fill: ${(props) => (props.checked ? themeTextColor(props) : undefined)};
  }

  @media (forced-colors: active) {
    border-color: ${({ checked }) => (checked ? "Highlight" : "GrayText")};
    background: ${({ checked }) => (checked ? "Highlight" : "Canvas")};
    forced-color-adjust: none;

    .accent-fill {
      fill: ${({ checked }) => (checked ? "HighlightText" : "CanvasText")};
    }
  }
`;

export interface DeviceIconProps {
  device: "desktop" | "mobile";
  checked?: boolean;
}

export function DeviceIcon({ device, checked = false }: DeviceIconProps): ReactNode {
  const Drawing = device === "desktop" ? DesktopDeviceIcon : MobileDeviceIcon;
  const color = checked ? "#fff" : "#c3c3c3";
  return <Drawing width={33} height={23} fill={color} stroke={color} />;
}
