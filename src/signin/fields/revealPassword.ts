/** Shows the characters of a password, or hides them again. To be called with the clicks of a whole form. */
import { i18n } from "../../core/i18n/i18n";

export function revealPassword({ target }: Event): void {
  const control = target instanceof Element ? target.closest(".reveal-icon") : null;
  const group = control?.closest(".input-group");
  const input = group?.querySelector("input");
  if (!control || !group || !input) return;
  const reveals = input.type === "password";
  input.type = reveals ? "text" : "password";
  group.classList.toggle("reveal-icon-hidden", !reveals);
  if (control instanceof HTMLButtonElement) {
    control.setAttribute("aria-label", i18n.get(reveals ? "signin.secret.hide" : "signin.secret.show"));
  }
}
