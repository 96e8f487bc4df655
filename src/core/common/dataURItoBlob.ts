/** The content of a "data:" address; nothing when it can't be read. */
export function dataURItoBlob(dataURI: string): Blob | undefined {
  const [, type = "", base64, data = ""] = /^data:([^,]*?)(;base64)?,(.*)$/is.exec(dataURI) ?? [];
  if (!/^data:/i.test(dataURI)) return undefined;
  try {
    const bytes = base64
      ? Uint8Array.from(atob(data), (char) => char.charCodeAt(0))
      : new TextEncoder().encode(decodeURIComponent(data));
    return new Blob([bytes], { type });
  } catch {
    return undefined;
  }
}
