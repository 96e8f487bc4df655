/** Values as the text of an attribute: the Base64 of their JSON. */
const prefix = "data:text/plain;base64,";

export function encodeValues(value: unknown): string {
  const bytes = new TextEncoder().encode(JSON.stringify(value));
  return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(""));
}

/** Nothing for a text that encodes no values: anything can stand in stored content. */
export function decodeValues(text: string): unknown {
  try {
    const bytes = Uint8Array.from(atob(text), (char) => char.charCodeAt(0));
    return JSON.parse(new TextDecoder().decode(bytes));
  } catch {
    return undefined;
  }
}

/** For lists and records in the attributes of external blocks. */
export const encodeAttributeValue = (value: unknown): string => prefix + encodeValues(value);

/** Any text that is not encoded is the value itself. */
export const decodeAttributeValue = (text: string): unknown =>
  text.startsWith(prefix) ? decodeValues(text.slice(prefix.length)) : text;
