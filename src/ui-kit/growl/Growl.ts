/** The short notice over the page that tells of successes, warnings and failures. */
import { withBrowser } from "../../core/adapters/adapterStore";
import type { GrowlOptions as NoticeOptions } from "../../core/adapters/growl";
import type { ServerException } from "../../core/api/ServerException";
import { navigationMgr } from "../../core/page/navigationMgr";
import { razo } from "../../core/razo";
import { createElement } from "../dom/createElement";
import { errorText } from "../errors/errorText";
import { sanitize } from "../html/sanitize";
import { setHtml } from "../html/writeHtml";
import "../icons/injectIconFont";
import "./growl.css";

/** A text may hold simple markup, which is cleaned; the text of a failure is plain. */
export type GrowlMessage = string | Partial<ServerException> | Error;

export interface GrowlOptions extends Omit<NoticeOptions, "type"> {
  /** Without one it is a hint. */
  type?: NoticeOptions["type"] | (string & {});
  /** Time on screen in ms. Default: long enough to read the text. */
  duration?: number;
  /** false: a click does not close the notice. */
  hideOnClick?: boolean;
}

/** More than these would hide the page. */
const maximumNotices = 3;

function showNotice(message: GrowlMessage, options: GrowlOptions = {}): HTMLElement {
  const { type = "", sticky = false, hideOnClick = true, action } = options;
  const content = createElement("div", "growl-message");
  const text = document.createElement("div");
  if (typeof message === "string") setHtml(text, sanitize(message));
  else text.textContent = errorText(message);
  content.append(text);

  const notice = createElement("div", `growl ${type}`.trim());
  notice.classList.toggle("clickable", hideOnClick);
  notice.dataset.sticky = String(sticky);
  if (type !== "success") notice.setAttribute("role", "alert");
  notice.append(content);
  if (action) notice.append(createButton(action));
  if (hideOnClick) notice.addEventListener("click", () => leave(notice));

  makeRoomFor(notice);
  noticeArea().prepend(notice);
  if (options.endsWithPage) leaveWithPage(notice);
  if (!sticky) leaveLater(notice, options.duration ?? Math.max(4000, (text.textContent ?? "").length * 70));
  return notice;
}

function createButton({ text, run }: Required<GrowlOptions>["action"]): HTMLElement {
  const button = createElement("button", "growl-action", text);
  button.addEventListener("click", run);
  return button;
}

/**
 * One region for all. Screen readers tell what enters it only when it was there before. It is no `div`: while the
 * page holds only one of these, the spinner of the start turns.
 */
function noticeArea(): HTMLElement {
  const existing = document.querySelector<HTMLElement>("body > .growls");
  if (existing) return existing;
  const area = createElement("section", "growls");
  area.setAttribute("aria-live", "polite");
  document.body.append(area);
  return area;
}

/** The notice before may say the same, or may have waited for this one. A way on stays. */
function makeRoomFor(notice: HTMLElement): void {
  const shown = [...noticeArea().querySelectorAll<HTMLElement>(".growl")];
  shown
    .filter(
      (other, index) =>
        (other.dataset.sticky === "true" && !other.querySelector(".growl-action")) ||
        other.textContent === notice.textContent ||
        index >= maximumNotices - 1,
    )
    .forEach((other) => other.remove());
}

function leaveLater(notice: HTMLElement, delay: number): void {
  setTimeout(() => {
    if (notice.matches(":hover")) leaveLater(notice, 1000);
    else leave(notice);
  }, delay);
}

function leaveWithPage(notice: HTMLElement): void {
  const navigation = navigationMgr();
  // The one that is just opening is no later one.
  const coming = navigation?.isUnderWay ? navigation.getCurrentURL() : undefined;
  const look = () => {
    if (navigation?.getCurrentURL() === coming) return;
    navigation?.off("onNavigate", look);
    navigation?.off("onOverlayClosed", look);
    leave(notice);
  };
  navigation?.on("onNavigate", look);
  // On phones, the way back closes a page.
  navigation?.on("onOverlayClosed", look);
}

function leave(notice: HTMLElement): void {
  notice.classList.add("leaving");
  setTimeout(() => notice.remove(), 200);
}

withBrowser(noticeArea);

/** `new Growl(message, options)` shows a notice and is its element; the first child holds the message. */
export const Growl = showNotice as unknown as new (
  message: GrowlMessage,
  options?: GrowlOptions,
) => HTMLElement;

razo.setModule("yq.ui.widget.Growl", Growl);
