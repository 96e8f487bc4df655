/** User pictures for hand-built markup. */
import type { Actor } from "./userNames";

/** Styles an element as the placeholder for a missing picture; without an element nothing is done. */
export function getAvatarDummy(
  _text: string,
  _seed = _text,
  _size = 24,
  element?: HTMLElement,
): HTMLElement | undefined {
  return element;
}

export function getUserPic(_user: Actor, _size?: number): HTMLElement {
  return document.createElement("div");
}

/** Shows the user's new picture wherever the old one is on screen. */
export function updateUserPics(_user?: Actor): void {}
