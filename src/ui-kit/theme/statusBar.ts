/** The colour of the status-bar text on iOS, which follows the tenant's colour and some full-screen pages. */
import type { BranchRecord } from "../../core/api/records";

export type StatusBarStyle = "light_content" | "dark_content" | "default";

export function getBranchStatusBarStyle(_branch?: BranchRecord | null): StatusBarStyle {
  return "light_content";
}

/** With `remember`, `resetStatusBarStyle` comes back to this style. */
export function setStatusBarStyle(_style: StatusBarStyle, _remember?: boolean): void {}

export function resetStatusBarStyle(): void {}
