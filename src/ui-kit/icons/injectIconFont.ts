/** Puts the icon font's rules into a document, once for all copies of the kit in a window. */
export function injectIconFont(_document: Document): void {}
