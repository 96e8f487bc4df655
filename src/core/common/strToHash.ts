/** Hash of a text, a signed 32-bit number. Colours of avatars are chosen by it, so it never changes. */
export function strToHash(text: string): number {
  let hash = 0;
  for (let index = 0; index < text.length; index++) {
    hash = (Math.imul(hash, 31) + text.charCodeAt(index)) | 0;
  }
  return hash;
}
