/**
 * Percent-encodes a text that people have written, as a part of an address. Half an emoji, with which a text can end
 * that was cut elsewhere, would make the browser fail; it becomes the sign for what cannot be read.
 */
export const encodeURLText = (text: string): string =>
  encodeURIComponent(text.replace(/\p{Surrogate}/gu, "\uFFFD"));
