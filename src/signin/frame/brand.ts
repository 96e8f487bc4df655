/** What shows whose app it is before anybody has signed in: the tenant's logo, the app's name and a picture. */
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import { createElement } from "../../ui-kit/dom/createElement";
import { ImageUtil } from "../../ui-kit/images/ImageUtil";
import { getThemeInfo } from "../../ui-kit/theme/themeInfo";

export function createLogo(): HTMLElement {
  const logo = createElement("div", "logo");
  const { logoURL } = getThemeInfo();
  if (logoURL) {
    const image = document.createElement("img");
    image.src = ImageUtil.resizeImage(logoURL, { width: 160, height: 160, cMode: "limit" });
    image.alt = authMgr.getBranch(true)?.name ?? "";
    logo.append(image);
  }
  logo.append(createElement("h1", "", i18n.get("app.title")));
  return logo;
}

/** Stands beside the form on large screens. Nothing for a tenant without a picture. */
export function createPicture(): HTMLElement | undefined {
  const { bgImg } = getThemeInfo();
  if (!bgImg) return undefined;
  const image = createElement("img", "sign-in-picture");
  // The tenant's record names a small copy.
  image.src = ImageUtil.resizeImage(bgImg, { width: 1600, cMode: "limit", cleanTransformations: true });
  image.alt = "";
  return image;
}
