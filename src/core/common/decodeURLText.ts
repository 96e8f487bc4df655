/** Percent-decodes a part of an address. One typed by hand can hold a "%" that encodes nothing; it stays as it is. */
export function decodeURLText(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
