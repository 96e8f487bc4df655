/**
 * The modal dialog of every screen. It opens on construction, is listed in `yq._dialogs` while it is open, and
 * on wide screens stands in the browser history, so that a step back closes it.
 */
import type { DialogItem, DialogOkHandler, DialogOptions } from "./DialogOptions";

export class Dialog {
  /** The root element; holds ".dialog-inner", the heading "h3", ".ma-list" and ".ok-button". */
  widget!: HTMLElement;
  options: DialogOptions;

  constructor(options: DialogOptions, _onOk?: DialogOkHandler, _onCancel?: () => unknown) {
    this.options = options;
  }

  hide(): void {}
  /** Closes as if the user had cancelled. */
  cancel(): void {}
  /** Acts as a press on OK. */
  _positive(): void {}
  /** Places the dialog again after its content changed. */
  recalcPos(): void {}
  /** Replaces the items of a "select" dialog. */
  renderListItems(_items: DialogItem[]): void {}
  disableOkButton(): void {}
  enableOkButton(): void {}
  okButtonLoading(_loading: boolean, _text?: string): void {}
  trapFocus(): void {}
  untrapFocus(): void {}
  /** The path that stands for this dialog in the browser history, when it has one. */
  getDialogPath(): string | undefined {
    return undefined;
  }
}
