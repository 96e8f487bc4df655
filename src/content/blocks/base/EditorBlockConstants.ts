/** Marks that blocks and the rich-text editor share. */

/** "true" on a block whose drawing is on its way. */
export const LOADING_ATTRIBUTE = "data-mce-contentblock-loading";
/** The opening tag of such a block. */
export const CONTENT_BLOCK_LOADING_PATTERN = /<[^>]+data-mce-contentblock-loading\s*=\s*"true"[^>]*>/;
/** The block has been attached: its drawing stands, is on its way, or is not wanted here. */
export const CONNECTED_CLASS = "connected";
export const NON_EDITABLE_CLASS = "mceNonEditable";
export const NESTED_EDITABLES_CLASS = "has-nested-editables";
export const NESTED_EDITABLES_SELECTOR = `.${NESTED_EDITABLES_CLASS}`;
export const ALLOW_ALIGN_CLASS = "allow-align";
/** "all" on what must never be saved. */
export const BOGUS_ATTRIBUTE = "data-mce-bogus";
/** Fills an empty editable part, so that the caret can stand in it. */
export const BOGUS_BREAK = '<br data-mce-bogus="1"/>';
export const EDITOR_BODY_SELECTOR = ".mce-content-body";
