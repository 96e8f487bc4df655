/** The elements of a dialog. Their class names are relied on by pages, tests and tenant styles. */
import { webAddress } from "../../core/common/webAddress";
import { i18n } from "../../core/i18n/i18n";
import { createElement } from "../dom/createElement";
import { sanitize, sanitizeURL } from "../html/sanitize";
import { htmlFragment } from "../html/writeHtml";
import { IconName } from "../icons/IconName";
import { getKitTheme } from "../theme/ThemeStore";
import type { DialogContent, DialogItem, DialogOptions } from "./DialogOptions";

/**
 * The builder wires these to clicks and closes nothing itself. An item accompanies ok only when a
 * list row was chosen; the OK button passes the event alone.
 */
export interface DialogHandlers {
  ok(event: Event, item?: DialogItem): void;
  cancel(event: Event): void;
}

/**
 * Builds the whole tree detached and returns its outer element. The content box and, for "select",
 * the list start out empty, so content that arrives later can be put in without rebuilding the
 * buttons.
 */
export function createDialogElement(
  options: DialogOptions,
  handlers: DialogHandlers,
  id: string,
): HTMLElement {
  const { type = "alert", headline, fullCoverWithLogo, cssClass = "" } = options;
  const title = headline ? createElement("h3", "dialog-headline", headline) : undefined;
  const content = createElement("div", "dialog-content");
  // The id goes to the headline if there is one, else to the content, so that aria-labelledby
  // below has a target either way. It must differ between dialogs open at once.
  (title ?? content).id = `${id}-name`;

  const inner = createElement(
    "div",
    "dialog-inner",
    fullCoverWithLogo && createLogo(),
    title,
    content,
    type === "select" && createElement("ul", "ma-list"),
    createButtons(options, handlers),
  );
  if (canClose(options)) inner.append(createCloseButton(handlers));
  inner.setAttribute("role", "dialog");
  // Keeps the focus, and with it the Escape key, when the focused control is disabled or text is clicked.
  inner.tabIndex = -1;
  inner.setAttribute("aria-modal", "true");
  if (options.label) inner.setAttribute("aria-label", options.label);
  else inner.setAttribute("aria-labelledby", `${id}-name`);
  const cover = fullCoverWithLogo ? "full-cover" : "";
  // Unused parts leave gaps, which are collapsed: a confirm dialog with cssClass "wide" and no
  // cover gets "dialog confirm-dialog wide".
  const className = `dialog ${type}-dialog ${cover} ${cssClass}`.replace(/\s+/g, " ").trim();
  return createElement("div", className, inner, createFocusGuard());
}

/** Takes the focus that leaves the dialog at its end, which would else leave the page unnoticed. */
function createFocusGuard(): HTMLElement {
  const guard = createElement("span", "");
  guard.tabIndex = 0;
  return guard;
}

/**
 * Only strings pass through the sanitizer; a node is handed on as it is, and null or undefined
 * becomes an empty text.
 */
export function toContentNode(content: DialogContent): Node | string {
  return typeof content === "string" ? htmlFragment(sanitize(content)) : (content ?? "");
}

export function createItem(item: DialogItem, handlers: DialogHandlers): HTMLElement {
  // The row that stands for items still to come cannot be chosen.
  if (item.id === "loading") return createElement("li", "ma-list-item loading", item.el ?? item.text);
  // Whatever is falsy after sanitizing yields a button instead of a link, so the row can still be
  // chosen.
  const href = sanitizeURL(item.link);
  const control = createElement(href ? "a" : "button", "ma-list-item clickable", item.el ?? item.text);
  if (href) control.setAttribute("href", href);
  if (webAddress(href)) {
    // Another page would take the app's place.
    control.setAttribute("target", "_blank");
    control.setAttribute("rel", "noopener");
  }
  if (item.label) control.setAttribute("aria-label", item.label);
  control.dataset.id = item.id;
  // The handler receives the whole item, not just its id, and the event, through which following
  // the link can be prevented.
  control.addEventListener("click", (event) => handlers.ok(event, item));
  return createElement("li", "", control);
}

function createButtons(options: DialogOptions, handlers: DialogHandlers): HTMLElement | undefined {
  const { type = "alert", okButton, okButtonClass, preventHide } = options;
  // With preventHide a confirm dialog loses its Cancel button, unless the caller names a text for
  // it.
  const canCancel = !preventHide || Boolean(options.cancelButtonText);
  const cancel = createElement(
    "button",
    "cancel-button button",
    options.cancelButtonText ?? i18n.get("dialog.cancel"),
  );
  cancel.addEventListener("click", (event) => handlers.cancel(event));
  const ok = createOkButton(options);
  // classList.add throws on empty names and on names with blanks, hence the splitting and
  // filtering.
  ok.classList.add("ok-button", "button", ...(okButtonClass || "positive").split(/\s+/).filter(Boolean));
  ok.addEventListener("click", (event) => handlers.ok(event));
  // The count ends up in the class: a plain confirm dialog gives "buttons-2", an alert
  // "buttons-1", and a select dialog no button row at all.
  const buttons = [
    type === "confirm" && canCancel && cancel,
    type !== "select" && okButton !== false && ok,
  ].filter((button) => button !== false);
  return buttons.length > 0
    ? createElement("div", `dialog-buttons buttons-${buttons.length}`, ...buttons)
    : undefined;
}

function createOkButton({ okButtonLink, okButtonText }: DialogOptions): HTMLElement {
  const text = okButtonText ?? i18n.get("dialog.ok");
  const href = sanitizeURL(okButtonLink);
  if (!href) return createElement("button", "", text);
  const link = createElement("a", "", text);
  link.href = href;
  link.target = "_blank";
  link.rel = "noopener";
  return link;
}

/** Dialogs without a button that closes them get one in the corner. */
function canClose({ type = "alert", okButton, preventHide }: DialogOptions): boolean {
  // A confirm dialog is left out because it has its Cancel button whenever preventHide is off.
  return !preventHide && (type === "select" || (type === "alert" && okButton === false));
}

function createCloseButton(handlers: DialogHandlers): HTMLElement {
  const button = createElement("button", "close-button yq-icon", IconName.cancel);
  // The button's content is an icon, so its spoken name has to come from here.
  button.setAttribute("aria-label", i18n.get("close"));
  button.addEventListener("click", (event) => handlers.cancel(event));
  return button;
}

function createLogo(): HTMLElement | undefined {
  const { logoURL } = getKitTheme();
  if (!logoURL) return undefined;
  const logo = createElement("img", "dialog-logo");
  logo.src = logoURL;
  // An empty alt marks the image as decoration, which screen readers pass over.
  logo.alt = "";
  return logo;
}
