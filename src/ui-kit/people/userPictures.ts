/** User pictures for hand-built markup. */
import { authMgr } from "../../core/session/authMgr";
import { ImageUtil } from "../images/ImageUtil";
import { avatarColor } from "./avatarColor";
import "./user-pic.css";
import { type Actor, getUserImageCharacters } from "./userNames";

/** Styles an element as the placeholder for a missing picture; without an element nothing is done. */
export function getAvatarDummy(
  text: string,
  seed = text,
  size = 24,
  element?: HTMLElement | null,
): HTMLElement | undefined {
  if (!element) return undefined;
  element.classList.add("avatar-initials");
  element.style.backgroundColor = avatarColor(seed);
  element.style.fontSize = `${Math.floor(0.48 * size)}px`;
  element.style.lineHeight = `${size}px`;
  element.textContent = text;
  return element;
}

/** The name usually stands beside the picture, so screen readers skip it. */
export function getUserPic(user: Actor | null | undefined, size = 24): HTMLElement {
  const url = (user?.profile?.avatar ?? user?.avatar)?.thumb?.url;
  const element = document.createElement(url ? "img" : "div");
  if (element instanceof HTMLImageElement && url) {
    element.src = ImageUtil.resizeImage(url, {
      cMode: "fill",
      width: size,
      height: size,
      adjustToRetina: true,
    });
    element.alt = "";
    const withoutPicture = { ...user, avatar: undefined, profile: { ...user?.profile, avatar: undefined } };
    element.addEventListener("error", () => element.replaceWith(getUserPic(withoutPicture, size)));
  } else {
    const initials = getUserImageCharacters(user);
    getAvatarDummy(initials, user?.id ?? initials, size, element);
  }
  element.classList.add("user-pic");
  element.style.width = element.style.height = `${size}px`;
  element.setAttribute("aria-hidden", "true");
  Object.assign(element.dataset, { userId: user?.id ?? "", size: String(size), handBuilt: "" });
  return element;
}

/**
 * Shows the user's new picture wherever the old one stands in hand-built markup. Components follow the user's
 * record by themselves.
 */
export function updateUserPics(user: Actor | undefined = authMgr.getUser()): void {
  for (const picture of document.querySelectorAll<HTMLElement>(".user-pic[data-hand-built]")) {
    if (user?.id && picture.dataset.userId === user.id) {
      picture.replaceWith(getUserPic(user, Number(picture.dataset.size)));
    }
  }
}
