/** The elements of hand-built headers. Pages and tenant styles rely on their class names. */
import { App } from "../../core/config/App";
import { i18n } from "../../core/i18n/i18n";
import { authMgr } from "../../core/session/authMgr";
import { createElement } from "../dom/createElement";
import { IconName } from "../icons/IconName";
import "../icons/injectIconFont";
import { getKitTheme } from "../theme/ThemeStore";
import "./header.css";
import type { HeaderButton, HeaderOptions, HeaderSlot } from "./HeaderOptions";
import { leavePage } from "./leavePage";
import { markUnreads } from "./unreadMarker";

type Content = (Node | string | undefined | false)[];

/** Whether the slot, or a button inside a ready element, has the word among those that choose its look. */
export function hasWord(slot: HeaderSlot, word: string): boolean {
  // Compares whole words: "menu-button right" has "right" but not "button". A slot without a type
  // has none.
  if (!(slot instanceof HTMLElement)) return slot.type?.split(/\s+/).includes(word) ?? false;
  // The word becomes part of a selector, so it must be a plain class name. Inside a ready element
  // only buttons count.
  return slot.classList.contains(word) || slot.querySelector(`button.${word}`) !== null;
}

/**
 * Sorts the buttons to both ends of the bar and puts the title between them or, on Android, into
 * the back button. A back button is known by the word "back" in its type, which `Header` fills in
 * beforehand; a first button that comes here without a type is an ordinary one.
 */
export function createHeaderElement(options: HeaderOptions): HTMLElement {
  const { type = "", withLogo, title, buttons = [] } = options;
  const slots = buttons.filter((button) => button !== null);
  const titleInBack = App.isAndroid && slots.some(isBack) && Boolean(title) && type !== "header-editor";
  // A search field or a dropdown title has to stay usable beside the button. In other headers
  // whose title moves into the button, a visually hidden `h1` keeps the page's heading.
  const keepsTitle = !titleInBack || ["search-header", "dropdown-title-header"].includes(type);

  // The first slot goes to the start even if it names no side: of two slots with the type
  // "custom", one stands at each end. In search headers both stand at the end.
  const standsFirst = (slot: HeaderSlot) =>
    hasWord(slot, "left") ||
    isBack(slot) ||
    (slot === slots[0] && !hasWord(slot, "right") && type !== "search-header");
  const toElement = (slot: HeaderSlot) => {
    if (slot instanceof HTMLElement) return slot;
    if (!isBack(slot)) return createButton(slot, [slot.text]);
    // Whoever speaks to the phone names what stands on the button.
    const words = titleInBack ? [title?.text, options.subtitle].filter(Boolean).join(" ") : "";
    // An `aria-label` takes the place of the button's content for screen readers, so the title has
    // to be in it: "Back", "News" and "All" become "Back, News All".
    const label = [slot.label, words].filter(Boolean).join(", ");
    return createButton({ ...slot, label }, backContent(slot, options, titleInBack));
  };
  const start: Content = slots.filter(standsFirst).map(toElement);
  const end = slots.filter((slot) => !standsFirst(slot)).map(toElement);
  // With the title in the back button, `backContent` has already put the logo there.
  if (withLogo && !titleInBack) start.push(createLogo());

  const classes = ["page-header", type, withLogo && "with-logo", `buttons-${slots.length}`];
  const header = createElement(
    "div",
    classes.filter(Boolean).join(" "),
    createElement("div", "header-start", ...start),
    keepsTitle ? createTitle(options) : createElement("h1", "visually-hidden", title?.text),
    createElement("div", "header-end", ...end),
  );
  // Has to come last, as it looks for the class "with-logo" and for the finished button. Later
  // changes reach the header through the listener in `unreadMarker`.
  markUnreads(header);
  return header;
}

const isBack = (slot: HeaderSlot) => hasWord(slot, "back");

function createButton({ type, label, action, disabled }: HeaderButton, content: Content): HTMLElement {
  const button = createElement("button", type, ...content);
  button.disabled = disabled === true;
  if (label) button.setAttribute("aria-label", label);
  // A null action counts like a missing one: the button then leaves the page, whatever its type.
  // One that should do nothing needs an action of its own.
  button.addEventListener("click", (event) => void (action ?? leavePage)(event));
  return button;
}

/** An arrow, or the sign of the navigation; on Android the page's title is a part of the button. */
function backContent({ text }: HeaderButton, options: HeaderOptions, withTitle: boolean): Content {
  const { title, type, withLogo } = options;
  // On Android the button of a header with logo leads to the navigation, hence the menu sign.
  const glyph = !App.isAndroid ? IconName.backIos : withLogo ? IconName.menu : IconName.backAndroid;
  // Drawn by the style sheet: as text it would count as a part of the button's words.
  const icon = createElement("span", "yq-icon back-icon");
  icon.dataset.glyph = glyph;
  if (!withTitle) {
    // The arrow says so by itself.
    const isPlain = text === i18n.get("back");
    // The usual word is hidden but still there for screen readers; another text, such as
    // "Comments", is shown beside the arrow.
    return [icon, createElement("span", isPlain ? "visually-hidden" : "back-text", text)];
  }
  const logo = withLogo && createLogo();
  // The dropdown keeps the title's text in its own element, so the button takes just the icon.
  if (type === "dropdown-title-header")
    return [icon, logo, title?.icon && createGlyph("title-icon", title.icon)];
  return [icon, logo, createElement("span", "back-text", ...titleContent(options))];
}

function createTitle(options: HeaderOptions): HTMLElement | undefined {
  if (!options.title) return undefined;
  const { dom } = options.title;
  // A given element is moved into the header, not copied, so it can serve one header at a time.
  return dom ? createElement("div", "title", dom) : createElement("h1", "title", ...titleContent(options));
}

/**
 * The space keeps the words apart wherever the text is read as a whole: "News All", not "NewsAll".
 */
function titleContent({ title, subtitle }: HeaderOptions): Content {
  return [
    title?.icon && createGlyph("title-icon", title.icon),
    title?.text,
    ...(subtitle ? [" ", createElement("small", "subtitle", subtitle)] : []),
  ];
}

/** Large screens lead home by it. */
function createLogo(): HTMLElement | undefined {
  // The theme is read once; a logo that changes later does not reach a header already built.
  const { logoURL } = getKitTheme();
  const name = authMgr.getBranch(true)?.name ?? "";
  const logo = document.createElement("img");
  // Without an image phones show no logo, while large screens fall back to the name as the link's
  // text.
  if (App.isMobile && !logoURL) return undefined;
  Object.assign(logo, { className: "logo", src: logoURL, alt: App.isMobile ? "" : name });
  if (App.isMobile) return logo;
  const link = createElement("a", "home-link", logoURL ? logo : name);
  link.href = App.homeLink ?? "/";
  return link;
}

function createGlyph(className: string, glyph: string): HTMLElement {
  const icon = createElement("span", `yq-icon ${className}`, glyph);
  // The character means something in the icon font only, so screen readers skip it.
  icon.setAttribute("aria-hidden", "true");
  return icon;
}
