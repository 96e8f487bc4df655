/** The colour of the status-bar text on iOS, which follows the tenant's colour and some full-screen pages. */
import { containerBridge } from "../../core/adapters/containerBridge";
import type { BranchRecord } from "../../core/api/records";
import { App } from "../../core/config/App";
import { authMgr } from "../../core/session/authMgr";
import { getColorLum } from "./colors";

export type StatusBarStyle = "light_content" | "dark_content" | "default";

let remembered: StatusBarStyle | undefined;

export function getBranchStatusBarStyle(
  branch: BranchRecord | null | undefined = authMgr.getBranch(true),
): StatusBarStyle {
  const background = branch?.colors?.backgroundColor;
  return background && getColorLum(background) > 160 ? "dark_content" : "light_content";
}

/** With `remember`, `resetStatusBarStyle` comes back to this style. */
export function setStatusBarStyle(style: StatusBarStyle, remember = false): void {
  if (!App.isIOS) return;
  if (remember) remembered = style;
  void containerBridge().setStatusBarStyle(style);
}

export function resetStatusBarStyle(): void {
  if (remembered) setStatusBarStyle(remembered);
}
