/** The two tabs above the forms of a page on which people can sign up as well as sign in. */
import { i18n } from "../../core/i18n/i18n";
import { createElement } from "../../ui-kit/dom/createElement";

export type Choice = "signup" | "login";

export function createChooser(choose: (choice: Choice) => void): HTMLElement {
  const chooser = createElement("ul", "chooser");
  // Its items are buttons, not entries of a list.
  chooser.setAttribute("role", "group");
  for (const choice of ["signup", "login"] as const) {
    const item = createElement("li", `clickable ${choice}`);
    item.dataset.view = choice;
    item.tabIndex = 0;
    item.setAttribute("role", "button");
    item.textContent = i18n.get(`login.${choice}`);
    item.addEventListener("click", () => choose(choice));
    chooser.append(item);
  }
  return chooser;
}

/** "login_reset" belongs to "login". */
export function markChoice(chooser: HTMLElement, view: string): void {
  for (const item of chooser.querySelectorAll<HTMLElement>("li")) {
    const isChosen = item.dataset.view === view.split("_")[0];
    item.classList.toggle("selected", isChosen);
    item.setAttribute("aria-pressed", String(isChosen));
  }
}
