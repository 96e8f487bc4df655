/** The messages that the start page brings itself speak English or German, until the texts of all languages are there. */
import { i18n } from "../../core/i18n/i18n";

export function translateStartPage(): void {
  for (const template of document.querySelectorAll("template")) {
    for (const element of template.content.querySelectorAll<HTMLElement>("[data-text]")) {
      element.textContent = i18n.get(element.dataset.text ?? "", null, element.textContent);
    }
  }
}
