/** Relates the dialog segments of the address to the dialogs that are really open. */
import { yq } from "../../core/yq";
import { browserHistory } from "../history/browserHistory";
import { DIALOG_SEGMENTS_REGEX, parseUrl } from "./UrlPathUtil";

export interface OpenDialog {
  options?: { noAnimations?: boolean };
  hasUnsaved?: boolean;
  cancel(): void;
  /** Asks first where something would be lost. */
  leave(): void;
  trapFocus?(): void;
  untrapFocus?(): void;
}

/** Open dialogs, the top one last. */
export function getOpenDialogs(): OpenDialog[] {
  return Object.values(yq._dialogs ?? {}) as OpenDialog[];
}

export function getTopDialog(): OpenDialog | undefined {
  return getOpenDialogs().at(-1);
}

export function getDialogSegmentCount(): number {
  const { pathname } = parseUrl(browserHistory.getState().url);
  return pathname.match(DIALOG_SEGMENTS_REGEX)?.length ?? 0;
}

export function trapDialogFocus(dialog?: OpenDialog | null): void {
  dialog?.trapFocus?.();
}

export function untrapDialogFocus(dialog?: OpenDialog | null): void {
  dialog?.untrapFocus?.();
}
