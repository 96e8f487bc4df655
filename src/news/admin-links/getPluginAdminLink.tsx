/** The link with which administrators set up a plugin, for headers and lists. */
import { App } from "../../core/config/App";
import { Icon } from "../../ui-kit/icons/Icon";
import { openLink } from "../../ui-kit/links/openLink";
import { adminAddress } from "./adminAddress";
import type { AdminControl, AdminLinkOptions } from "./AdminLinkOptions";
import { ButtonStyledLink } from "./ButtonStyledLink";
import { showAdminDialog } from "./showAdminDialog";
import { toAdminControl } from "./toAdminControl";

const glyph = "a";

/**
 * Makes a DOM and a React form that share `open`. Unlike the edit link, a press does not lead to
 * the editor: it shows the admin page in a dialog, or on mobile through `openLink`.
 */
export function getPluginAdminLink(options: AdminLinkOptions): AdminControl | undefined {
  if (!options.link) return undefined;
  const { buttonText, asButton, side = "right", headerText, callback } = options;
  const link = adminAddress(options.link);
  const open = (event: Pick<Event, "preventDefault" | "stopPropagation">) => {
    event.preventDefault();
    if (!App.isMobile) {
      // The completed address has to replace the path in the options, because the dialog loads
      // `link` into its frame.
      showAdminDialog({ ...options, link });
      return;
    }
    if (App.isIOS && !App.isNative) event.stopPropagation();
    openLink({ title: headerText, iframe: true, animation: "slide-bottom", callback }, link);
  };

  const element = document.createElement("a");
  element.tabIndex = 0;
  element.setAttribute("role", "button");
  // Without a text only the glyph remains, and the whole element is hidden from screen readers. As
  // a button it shows no text either, but has one to use as its name. Otherwise the visible text
  // names it.
  if (!buttonText) element.setAttribute("aria-hidden", "true");
  else if (asButton) element.setAttribute("aria-label", buttonText);
  const icon = document.createElement(asButton ? "button" : "span");
  icon.className = asButton ? `yq-icon ${side}` : "yq-icon";
  icon.textContent = glyph;
  icon.setAttribute("aria-hidden", "true");
  // The space keeps glyph and text apart: `Set up` reads as `a Set up`. An empty string adds
  // nothing visible.
  element.append(icon, asButton || !buttonText ? "" : ` ${buttonText}`);
  element.addEventListener("click", open);

  const jsx = (
    <ButtonStyledLink
      role="button"
      tabIndex={0}
      className="header-button header-button-plugin-admin-link"
      href={link}
      onClick={open}
    >
      <Icon char={glyph} label={App.isMobile ? buttonText : undefined} />
      {!App.isMobile && <span className="button-text">{buttonText}</span>}
    </ButtonStyledLink>
  );
  return toAdminControl(element, jsx, options);
}
