/** Places in a page to which links can lead. While the page is edited, each has buttons of its own. */
import { i18n } from "../../../core/i18n/i18n";
import { copyText } from "../../../ui-kit/dom/copyText";
import { Growl } from "../../../ui-kit/growl/Growl";
import { IconName } from "../../../ui-kit/icons/IconName";
import type { Editor } from "../component/hugerte";

const controlClass = "anchor-control";
/**
 * These are looked up with closest, so the innermost one wins: in a paragraph within a blockquote,
 * the paragraph becomes the anchor.
 */
const anchorable = "h1, h2, h3, p, blockquote, li";

const text = (key: string) => i18n.get(`editor.field.rich-text.plugin.anchor.${key}`);

/** What the drawings of widgets name for themselves is no anchor. */
export function getAnchors(editor: Editor): HTMLElement[] {
  const named = editor.getBody().querySelectorAll<HTMLElement>("[id]");
  return [...named].filter(
    (element) => element.id && element.matches(anchorable) && element.isContentEditable,
  );
}

/** The line at the caret, which can become an anchor. */
export const anchorableAtCaret = (editor: Editor): HTMLElement | null =>
  editor.selection.getNode().closest<HTMLElement>(anchorable);

/** Its buttons. */
export const getAnchorControl = (anchor?: Element | null): Element | null | undefined =>
  anchor?.querySelector(`:scope > .${controlClass}`);

/**
 * The buttons are part of the element's textContent, so their length is cut from the end. If they
 * add 3 characters to "Team", slice(0, 7 - 3) leaves "Team". This relies on the control being the
 * last child, which updateAnchorControls restores. A missing element gives an empty text.
 */
export function getAnchorText(element?: Element | null): string {
  const full = element?.textContent ?? "";
  const control = getAnchorControl(element)?.textContent ?? "";
  return full.slice(0, full.length - control.length);
}

export async function copyToClipboard(copied = ""): Promise<void> {
  // Nothing to copy means no notice either.
  if (!copied) return;
  try {
    await copyText(copied);
    showAnchorNotice();
  } catch {
    // A failed copy ends in a notice and not in a rejection, which the callers would leave
    // unhandled, as they discard the promise.
    showAnchorNotice("error");
  }
}

export function copyAnchorLink(urlPrefix: string, id = ""): Promise<void> {
  // An empty id makes the whole argument empty, so nothing is copied, not even the address of the
  // page.
  return copyToClipboard(id && `${urlPrefix}#${id}`);
}

function showAnchorNotice(type: "success" | "error" = "success"): void {
  new Growl(text(`growl.${type}`), { type });
}

/**
 * Each name serves three times: as the key of a handler in addAnchors, as the value of
 * data-anchor-action, and as the end of the translation key for the button's title.
 */
export type AnchorAction = "copy" | "edit" | "remove";

const buttons: [AnchorAction, string][] = [
  ["copy", IconName.link],
  ["edit", IconName.edit],
  ["remove", IconName.trash],
];

/** Gives each anchor its buttons, and takes them from what is none any more. */
export function updateAnchorControls(editor: Editor): void {
  const anchors = getAnchors(editor);
  // A control must also be the last child of its anchor. One with something behind it is removed
  // here, and the next loop appends a new one at the end, so this loop has to come first.
  for (const control of editor.getBody().querySelectorAll(`.${controlClass}`))
    if (!anchors.includes(control.parentElement as HTMLElement) || control.nextSibling) control.remove();
  // Anchors that still have their control keep it, so a repeated call changes nothing.
  for (const anchor of anchors) if (!getAnchorControl(anchor)) anchor.append(createControl(editor.getDoc()));
}

/**
 * The document is that of the edited text, which the editor may keep in a frame of its own.
 */
function createControl(document: Document): HTMLElement {
  const control = document.createElement("span");
  control.className = `${controlClass} mceNonEditable`;
  // The editor leaves elements marked this way out of its output together with their content, so
  // the buttons do not reach the stored text.
  control.dataset.mceBogus = "all";
  control.contentEditable = "false";
  for (const [action, icon] of buttons) {
    const button = document.createElement("button");
    button.type = "button";
    button.className = "quillmere-icon";
    button.dataset.anchorAction = action;
    button.title = text(action);
    button.setAttribute("aria-label", text(action));
    button.append(icon);
    control.append(button);
  }
  return control;
}
