/** The way from the small editor to the full one in the studio, as the admin area is called in texts. */
import { i18n } from "../../core/i18n/i18n";
import { createElement } from "../dom/createElement";
import "./studio-link.css";

export const StudioLink = {
  /** Begins the keys of texts about the studio. */
  getPrefix: (): string => "studio",

  create(address: string): HTMLElement {
    const link = createElement("a", "open-full-editor tooltip-parent");
    link.href = address;
    link.target = "_blank";
    link.rel = "noopener";
    StudioLink.appendOpenInPanelBtn(link);
    return link;
  },

  /** The parent is the link itself. The button only shows it. */
  appendOpenInPanelBtn: (parent: Element): void => {
    const key = `post.${StudioLink.getPrefix()}-link.switch-to-full`;
    const button = createElement("button", "", i18n.get(`${key}.btn`));
    button.tabIndex = -1;
    const tooltip = createElement("p", "tooltip left", i18n.get(key));
    parent.append(button, tooltip);
  },
};
