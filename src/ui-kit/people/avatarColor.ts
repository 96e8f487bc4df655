/** The stable colour that stands behind a person's initials. */
const palette = [
  "#ef5350",
  "#ec407a",
  "#ab47bc",
  "#7e57c2",
  "#5c6bc0",
  "#42a5f5",
  "#29b6f6",
  "#26c6da",
  "#26a69a",
  "#66bb6a",
  "#9ccc65",
  "#d4e157",
  "#ffdc58",
  "#ffca28",
  "#ffa726",
  "#ff7043",
  "#8d6e63",
  "#bdbdbd",
  "#78909c",
] as const;

/** Wraps to signed 32 bits, as every client of the platform does, so that a person keeps the colour everywhere. */
function hash(text: string): number {
  let result = 0;
  for (let index = 0; index < text.length; index++) {
    result = (Math.imul(result, 31) + text.charCodeAt(index)) | 0;
  }
  return result;
}

export function avatarColor(seed: string): string {
  return palette[Math.abs(hash(seed)) % palette.length] ?? palette[0];
}
