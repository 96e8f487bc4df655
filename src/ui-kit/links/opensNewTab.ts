/** Whether a click on a link asks for a new tab or window, which the app leaves to the browser. */
export interface LinkActivation {
  ctrlKey?: boolean;
  metaKey?: boolean;
  shiftKey?: boolean;
  /** 1: the middle button of the mouse. */
  button?: number;
}

export const opensNewTab = ({ ctrlKey, metaKey, shiftKey, button }: LinkActivation): boolean =>
  Boolean(ctrlKey || metaKey || shiftKey) || button === 1;
