/** The stable colour that stands behind a person's initials. */
import { strToHash } from "../../core/common/strToHash";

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

/** The same seed has the same colour in every client of the platform. */
export function avatarColor(seed: string): string {
  return palette[Math.abs(strToHash(seed)) % palette.length] ?? palette[0];
}
