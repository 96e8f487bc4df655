/** How callers describe a dialog. */
export interface DialogItem {
  /** Handed to the OK handler. "loading" stands for items still to come and cannot be chosen. */
  id: string;
  text?: string;
  /** Accessible name, where the text alone does not say enough. */
  label?: string;
  /** Makes the item a link. */
  link?: string;
  /** Shown as the item, in place of the text. */
  el?: HTMLElement;
  onclick?: (event: Event) => unknown;
  noIcon?: boolean;
  [field: string]: unknown;
}

export interface DialogOptions {
  /** "confirm": OK and Cancel; "alert": one button or none; "select": a list to pick from. */
  type?: "confirm" | "alert" | "select";
  headline?: string;
  /** Accessible name of a dialog without headline, which would else be called by all of its content. */
  label?: string;
  /** Text may hold simple markup, which is cleaned. */
  content?: DialogContent | Promise<DialogContent>;
  okButtonText?: string;
  cancelButtonText?: string;
  /** "negative" for what destroys something, "positive", "light". */
  okButtonClass?: string;
  /** false: no OK button, the content brings its own controls. */
  okButton?: boolean;
  /** Makes the OK button a link, followed when the OK handler lets it. */
  okButtonLink?: string;
  cssClass?: string;
  /** false: the buttons leave closing to their handlers. Default: true. */
  autoHide?: boolean;
  /** The user can neither cancel nor dismiss the dialog. */
  preventHide?: boolean;
  /** The container's own dialog may stand in. This one never needs it. */
  nativeUI?: boolean;
  /** Neither Enter nor a click beside the dialog answers it, only its buttons. */
  submitByButton?: boolean;
  /** Covers the whole page with the tenant's logo on top. */
  fullCoverWithLogo?: boolean;
  /** No control gets the focus, only the dialog itself, which hears the Escape key. */
  preventFocus?: boolean;
  items?: DialogItem[];
  /** Runs once the dialog is hidden, whichever way. */
  onHide?: () => void;
  /** Read when closing, so that callers may set it late. */
  noAnimations?: boolean;
}

export type DialogContent = string | Node | null | undefined;

/** false keeps the browser from following a link item or an OK link. */
export type DialogOkHandler = (event: Event, itemID?: string) => unknown;

/** false keeps the dialog open. There is no event when the navigation closes the dialog. */
export type DialogCancelHandler = (event?: Event) => unknown;
