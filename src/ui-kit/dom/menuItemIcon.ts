/** The picture or character that stands for a menu entry. */
import type { Images, Installation, MenuNode, PluginRecord } from "../../core/api/records";
import { sanitizeURL } from "../html/sanitize";
import { ImageUtil } from "../images/ImageUtil";

export interface MenuItemIconOptions {
  /** In px. */
  size?: number;
  installation?: Installation;
  plugin?: PluginRecord;
  /** The icon stands on a dark background. */
  preferLightIcon?: boolean;
}

interface IconSettings {
  icon?: string;
  logo?: Images;
  logoDark?: Images;
}

/** What the installation says comes first, then the menu entry, then the plugin. Null when none has an icon. */
export function renderMenuItemIcon(
  item: MenuNode | null | undefined,
  options: MenuItemIconOptions = {},
): HTMLElement | null {
  const installation = options.installation ?? item?.installation;
  const candidates = [installation?.config, item?.config, (options.plugin ?? installation?.plugin)?.config];
  for (const settings of candidates as (IconSettings | undefined)[]) {
    const icon = settings && render(settings, options);
    if (icon) return icon;
  }
  return null;
}

function render(
  settings: IconSettings,
  { size = 18, preferLightIcon }: MenuItemIconOptions,
): HTMLElement | undefined {
  const element = document.createElement("span");
  element.setAttribute("aria-hidden", "true");
  const { logo, logoDark, icon } = settings;
  const image = preferLightIcon ? (logo ?? logoDark) : (logoDark ?? logo);
  if (image) {
    const url = sanitizeURL(logoAddress(image, size));
    if (!url) return undefined;
    element.className = "image";
    element.style.backgroundImage = `url("${url}")`;
    element.style.backgroundSize = logoSize(image, size);
    return element;
  }
  if (!icon) return undefined;
  element.className = "yq-icon";
  if (/^\S+$/.test(icon)) element.classList.add(`yq-icon-${icon}`);
  element.textContent = icon;
  return element;
}

function logoAddress({ original, icon }: Images, size: number): string | undefined {
  const transform = { cMode: "limit", width: size, height: size, adjustToRetina: true };
  return (original?.url && ImageUtil.resizeImage(original.url, transform)) || icon?.url;
}

/** The longer side takes the icon's size. */
function logoSize({ original, icon }: Images, size: number): string {
  const { width, height } = original ?? icon ?? {};
  if (!width || !height) return `${size}px ${size}px`;
  return height > width ? `auto ${size}px` : `${size}px auto`;
}
