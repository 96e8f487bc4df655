/** Byte counts as short texts, and back. A kilobyte has 1024 bytes. */

const units = [
  ["GB", 1024 ** 3],
  ["MB", 1024 ** 2],
  ["KB", 1024],
] as const;

export const ByteSizeUtil = {
  /** "1.5 KB"; nothing for 0 or no number. */
  formatBytes: (bytes: number | null | undefined): string | undefined => {
    if (!bytes) return undefined;
    const [unit, size] = units.find(([, size]) => bytes >= size) ?? [];
    return size ? `${(bytes / size).toFixed(1)} ${unit}` : `${bytes} B`;
  },

  /** The number of bytes in a text such as "25 MB"; nothing for a text that is not a number and a unit. */
  unformatBytes: (text: string): number | undefined => {
    const [number = "", unit = "", ...more] = text.split(" ");
    if (!text.includes(" ") || more.length > 0) return undefined;
    const size = units.find(([name]) => name === unit.toUpperCase())?.[1] ?? 1;
    return Number.parseFloat(number) * size;
  },
};
