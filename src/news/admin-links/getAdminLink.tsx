/** The link with which editors change a page or post, for headers and lists. */
import { App } from "../../core/config/App";
import { createElement } from "../../ui-kit/dom/createElement";
import { Icon } from "../../ui-kit/icons/Icon";
import { IconName } from "../../ui-kit/icons/IconName";
import { adminAddress } from "./adminAddress";
import type { AdminControl, AdminLinkOptions } from "./AdminLinkOptions";
import { ButtonStyledLink } from "./ButtonStyledLink";
import { openAdminLink } from "./openAdminLink";
import { toAdminControl } from "./toAdminControl";

/**
 * Builds the same link twice, as a DOM element and as a React element. Both share `open`, so a
 * press does the same in either form.
 */
export function getAdminLink(options: AdminLinkOptions): AdminControl | undefined {
  if (!options.link) return undefined;
  const link = adminAddress(options.link);
  // Takes the part after `plugin/`, up to the next slash or question mark:
  // `/admin/plugin/news/1/new` gives `news`. A link without such a part, like `/a`, leaves it
  // undefined.
  const pluginID = options.pluginID ?? /plugin\/([^/?]+)/.exec(link)?.[1];
  const open = (event: Pick<Event, "preventDefault">) => openAdminLink({ ...options, link, pluginID }, event);

  // The address in the element may differ from what a press opens: `open` prevents the navigation
  // and hands `link` to the editor, even where `href` names the full admin area.
  const href = options.fullEditorLink ?? link;
  const element = document.createElement("a");
  element.href = href;
  element.tabIndex = 0;
  element.setAttribute("role", "button");
  element.append(...(options.asButton ? [createButton(options)] : createText(options)));
  element.addEventListener("click", open);

  const { noIcon, text, label } = options;
  // On mobile this form shows no text, so the icon carries the name instead.
  const jsx = (
    <ButtonStyledLink
      role="button"
      tabIndex={0}
      className="header-button header-button-admin-link"
      href={href}
      onClick={open}
    >
      {!noIcon && <Icon char={IconName.edit2} label={App.isMobile ? label || text : undefined} />}
      {!App.isMobile && <span className="button-text">{text || label}</span>}
    </ButtonStyledLink>
  );
  return toAdminControl(element, jsx, options);
}

function createButton({ text, label, side = "right", noIcon }: AdminLinkOptions): HTMLElement {
  const button = document.createElement("button");
  button.type = "button";
  if (noIcon) return button;
  button.className = `yq-icon yq-icon-e ${side}`;
  button.textContent = IconName.edit2;
  const name = label || text;
  // The content is only a glyph, which says nothing when read aloud. Without a name the button is
  // therefore hidden from screen readers.
  if (name) button.setAttribute("aria-label", name);
  else button.setAttribute("aria-hidden", "true");
  return button;
}

/**
 * A label takes the place of the visible text here, and an empty one falls back to it.
 */
function createText({ text = "", label, side = "right", noIcon }: AdminLinkOptions): (string | Node)[] {
  const name = label || text;
  if (noIcon) return [name];
  const icon = createElement("span", "yq-icon yq-icon-e", IconName.edit2);
  icon.setAttribute("aria-hidden", "true");
  return side === "left" ? [icon, name] : [`${name} `, icon];
}
