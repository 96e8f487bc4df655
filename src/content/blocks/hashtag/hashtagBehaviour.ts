/** Makes stored hashtags links to the search, and in an editor text that stays a hashtag while somebody types. */
import { App } from "../../../core/config/App";
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { pages } from "../../../core/page/pages";
import { openPage } from "../../../ui-kit/lazy/openPage";
import { ActivityTracker } from "../../../core/reporting/ActivityTracker";
import { authMgr } from "../../../core/session/authMgr";
import { sanitizeLinkElAttributes } from "../../../ui-kit/html/sanitize";
import { rememberStored } from "../../rich-text/storedForms";
import { BlockUtil } from "../base/BlockUtil";
import { writeBlockGlobalStyles } from "../base/blockGlobalStyles";
import { CONNECTED_CLASS, NON_EDITABLE_CLASS } from "../base/EditorBlockConstants";
import { HASHTAG_BLOCK_TAG, HASHTAG_LABEL_ATTRIBUTE, type HashtagBlock } from "./hashtagBlock";
import {
  ensureHashPrefix,
  isValidHashtag,
  replaceWithText,
  revalidateHashtagElement,
  sanitizeHashtag,
  stripHashPrefix,
} from "./HashtagText";

/**
 * Classes that a block in an editor must keep; keepClasses restores them and unmount takes them
 * off.
 */
const ownClasses = [HASHTAG_BLOCK_TAG, CONNECTED_CLASS];
const editableClasses = ["mceEditable", NON_EDITABLE_CLASS];

const isOn = () => FlagMgr.has(FeatureFlag.HASHTAGS);

const labelOf = (block: HashtagBlock) => block.getAttribute(HASHTAG_LABEL_ATTRIBUTE) ?? "";

/** Answers whether the label has been clean already. */
function cleanLabel(block: HashtagBlock): boolean {
  // Writing the clean label calls changeAttribute again, this time with nothing left to clean.
  const label = labelOf(block);
  const clean = sanitizeHashtag(label);
  if (clean !== label) BlockUtil.updateAttribute(block, HASHTAG_LABEL_ATTRIBUTE, clean);
  return clean === label;
}

/**
 * Runs each time the block enters a document, so also after a move. The label is cleaned first and
 * then read again, since the checks below need the clean one.
 */
export function attach(block: HashtagBlock): void {
  if (BlockUtil.isInOffScreenSelection(block)) return;
  cleanLabel(block);
  const label = labelOf(block);
  const { isInEditor } = BlockUtil;
  // Somebody has just typed a "#" and is about to go on.
  const isBegun = isInEditor(block) && !label && block.textContent === "#";
  // The label "1tag" begins with a digit and ends as the plain text "#1tag". An empty label
  // outside an editor leaves no text, so the element vanishes.
  if (!isBegun && !isValidHashtag(label)) {
    becomeText(block, ensureHashPrefix(label));
    return;
  }
  writeBlockGlobalStyles(block.ownerDocument, HASHTAG_BLOCK_TAG, {
    defaultDisplay: "inline",
    extraStyles: isOn() ? look : "",
  });
  // Has to come before CONNECTED_CLASS is added, because followTyping tells by that class whether
  // the block has been shown before.
  render(block);
  if (isInEditor(block)) {
    block.classList.add(HASHTAG_BLOCK_TAG);
    block.classList.remove(...editableClasses);
    block.removeAttribute("contenteditable");
  }
  block.classList.add(CONNECTED_CLASS);
  // Set last: on a first attach changeAttribute ignores the class changes above while this is
  // false.
  block.isInitRendered = true;
}

const look = `
  hashtag-block, hashtag-block > a { font-weight: 600; color: var(--color-accent) }
  .rich-text hashtag-block > a:not(:hover, .button) { text-decoration: none }`;

function becomeText(block: HashtagBlock, text: string): void {
  BlockUtil.undoTransact(block, () => replaceWithText(block, text));
}

function render(block: HashtagBlock): void {
  // With the feature off, a block that should render keeps its text as it is.
  if (!BlockUtil.shouldRender(block)) unmount(block);
  else if (isOn()) (BlockUtil.isInEditor(block) ? followTyping : showLink)(block);
}

function showLink(block: HashtagBlock): void {
  const label = labelOf(block);
  const link = document.createElement("a");
  // Letters beyond ASCII are encoded, so "Über" leads to /search/%C3%9Cber.
  link.href = `/search/${encodeURIComponent(label)}`;
  link.textContent = ensureHashPrefix(label);
  sanitizeLinkElAttributes(link);
  link.addEventListener("click", (event) => {
    // In this case the search opens by openPage in place of the link. The click is reported either
    // way.
    if (App.isMobile && authMgr.isClient()) {
      event.preventDefault();
      void openPage(() => pages().mobileSearch(label));
    }
    const type = "HASHTAG_CLICKED";
    const source = whereIs(link);
    ActivityTracker.trackActivity(type, { type: "hashtag", event: type, source, hashtag: label });
  });
  // Called while the block still holds its stored content, which the next line replaces.
  rememberStored(block);
  block.replaceChildren(link);
}

/**
 * Asked at the click, from the inside out: a comment below an opened post counts as "comment", not
 * as "post".
 */
function whereIs(link: Element): string {
  if (link.closest(".comment")) return "comment";
  if (link.closest(".feed-post-detail")) return "post";
  return link.closest(".staticPage") ? "page" : "other";
}

/** Whether phones or input methods are composing a word there. */
const composing = new WeakMap<Document, boolean>();

function watchComposing(page: Document): void {
  // One pair of listeners serves all hashtags of a document. They listen in the capture phase, so
  // a handler further down that stops the event does not hide it.
  if (composing.has(page)) return;
  composing.set(page, false);
  page.addEventListener("compositionstart", () => composing.set(page, true), true);
  page.addEventListener("compositionend", () => composing.set(page, false), true);
}

/**
 * In an editor the text leads and the label follows. Only on the first showing may the label win:
 * text that does not start with it is overwritten, while "#tags" with the label "tag" stays and is
 * revalidated at the end.
 */
function followTyping(block: HashtagBlock): void {
  // Where a selection ends, the editor marks the place while it changes the format.
  const text = block.textContent.replaceAll("\uFEFF", "");
  const shown = ensureHashPrefix(labelOf(block)) || "#";
  if (block.classList.contains(CONNECTED_CLASS)) {
    // A block shown before whose text is no hashtag now, such as "tag" without its "#", is given
    // up.
    if (text !== shown && !isValidHashtag(text, true)) {
      becomeText(block, text);
      return;
    }
  } else if (!block.isInitRendered && !text.startsWith(shown)) block.textContent = shown;
  const { ownerDocument: page } = block;
  watchComposing(page);
  // During a composition this waits for its end. Adding the same listener repeatedly has no
  // effect, so many changes still lead to one later check.
  const revalidate = () => {
    // Whoever takes away the text of a word meanwhile gets its letters twice.
    if (composing.get(page)) page.addEventListener("compositionend", later, { once: true });
    else revalidateHashtagElement(block, BlockUtil.getEditor(block));
  };
  const later = () => setTimeout(revalidate);
  // A block that is attached again would otherwise be watched twice.
  block.observer?.disconnect();
  block.observer = new MutationObserver(later);
  // The corrections of revalidateHashtagElement are seen here too. The next check then finds text
  // and label in agreement and changes nothing, which ends the circle.
  block.observer.observe(block, { characterData: true, childList: true, subtree: true });
  // Somebody may have typed on before this code was there.
  if (text !== shown) revalidate();
}

export function changeAttribute(
  block: HashtagBlock,
  name: string,
  old: string | null,
  value: string | null,
): void {
  const isLabel = name === HASHTAG_LABEL_ATTRIBUTE;
  // When the label had to be cleaned, the write has already called this function with the clean
  // one, so this call stops.
  if ((isLabel && !cleanLabel(block)) || !block.isInitRendered) return;
  if (BlockUtil.isInEditor(block)) {
    if (!isLabel) keepClasses(block, old, value);
  } else if (isLabel) {
    if (isValidHashtag(labelOf(block))) render(block);
    else becomeText(block, ensureHashPrefix(labelOf(block)));
  }
}

/** The editor takes classes away with formats. */
function keepClasses(block: HashtagBlock, old: string | null, value: string | null): void {
  // The class attribute is gone as a whole: "hashtag-block big mceEditable" comes back as
  // "hashtag-block big".
  if (old && value === null) {
    const kept = old.split(/\s+/).filter((name) => name && !editableClasses.includes(name));
    block.className = kept.join(" ");
  }
  const missing = ownClasses.filter((name) => !block.classList.contains(name));
  // Adding sets the attribute and so leads back here, even for classes that are present. Without
  // the check for missing ones this would not end.
  if (missing.length > 0) block.classList.add(...missing);
}

export function detach(block: HashtagBlock): void {
  block.observer?.disconnect();
  block.observer = undefined;
}

/** Back to the stored form; what is no hashtag any more becomes plain text. */
export function unmount(block: HashtagBlock): void {
  // Goes by the text on show, not by the label, so what has been typed last is kept.
  const text = sanitizeHashtag(block.textContent, true);
  if (!isValidHashtag(text, true)) {
    replaceWithText(block, text);
    return;
  }
  // The observer has to go before the text is set below, or it would take that for typing.
  detach(block);
  // Must be false before the classes go; otherwise changeAttribute would let keepClasses put them
  // back in an editor.
  block.isInitRendered = false;
  block.classList.remove(...ownClasses);
  if (block.classList.length === 0) block.removeAttribute("class");
  block.setAttribute(HASHTAG_LABEL_ATTRIBUTE, stripHashPrefix(text));
  block.textContent = text;
}
