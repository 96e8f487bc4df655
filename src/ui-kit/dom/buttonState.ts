/** Buttons of hand-built forms: busy while their action runs, and enabled once the form can be sent. */
interface NormalState {
  /** What the button showed before; empty when it still does. */
  content: DocumentFragment;
  disabled: boolean;
  minWidth: string;
  hadFocus: boolean;
}

const normalStates = new WeakMap<HTMLButtonElement, NormalState>();

/** While loading, the button shows `text` (or its own) beside a spinner, and can't be pressed. */
export function setBtnLoading(
  button: HTMLButtonElement | null | undefined,
  loading: boolean,
  text?: string | null,
  keepsSize?: boolean,
): void {
  if (!button) return;
  restore(button);
  if (!loading) return;
  const { disabled, offsetWidth } = button;
  const { minWidth } = button.style;
  const content = document.createDocumentFragment();
  const hadFocus = document.activeElement === button;
  normalStates.set(button, { content, disabled, minWidth, hadFocus });
  // A disabled button loses the focus, and with it the dialog around it loses the Escape key.
  if (hadFocus) button.closest<HTMLElement>("[role=dialog]")?.focus({ preventScroll: true });
  if (text) {
    content.append(...button.childNodes);
    button.append(text);
  }
  if (keepsSize) button.style.minWidth = `${offsetWidth}px`;
  button.disabled = true;
  // The kit's styles draw the spinner.
  button.setAttribute("aria-busy", "true");
}

function restore(button: HTMLButtonElement): void {
  const normal = normalStates.get(button);
  if (!normal) return;
  normalStates.delete(button);
  if (normal.content.hasChildNodes()) button.replaceChildren(normal.content);
  button.disabled = normal.disabled;
  button.style.minWidth = normal.minWidth;
  button.removeAttribute("aria-busy");
  // The keyboard goes on where it was, unless the focus is elsewhere by now.
  if (normal.hadFocus && document.activeElement?.contains(button)) button.focus({ preventScroll: true });
}

/** Enables the form's submit button when every required field is filled in correctly. */
export function checkBtnState(form: HTMLFormElement): void {
  const button = form.querySelector<HTMLButtonElement>("button[type=submit], button:not([type])");
  if (button) button.disabled = !form.checkValidity();
}

export function checkBtnStateOnInput({ target }: Event): void {
  const form = (target as HTMLInputElement | null)?.form;
  if (form) checkBtnState(form);
}
