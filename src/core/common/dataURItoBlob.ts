/** The content of a "data:" address; nothing when it can't be read. */
export function dataURItoBlob(dataURI: string): Blob | undefined {
  const parts = /^data:([^,]*?)(;base64)?,(.*)$/is.exec(dataURI);
  if (!parts) return undefined;
  const [, type, base64, data = ""] = parts;
  try {
    const bytes = base64
      ? Uint8Array.from(atob(data), (char) => char.charCodeAt(0))
      : new TextEncoder().encode(decodeURIComponent(data));
    return new Blob([bytes], { type });
  } catch {
    return undefined;
  }
}
