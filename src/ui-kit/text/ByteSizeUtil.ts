/** Byte counts as short texts, and back. A kilobyte has 1024 bytes. */
import { formatNumber } from "../../core/i18n/numbers";

const units = [
  ["GB", 1024 ** 3, "gigabyte"],
  ["MB", 1024 ** 2, "megabyte"],
  ["KB", 1024, "kilobyte"],
] as const;

export const ByteSizeUtil = {
  /** "1.5 KB" in every language, as stored texts have it; nothing for 0 or no number. */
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

/** For whoever reads it now, in their language: "1,5 Mo". */
export function sizeText(bytes: number): string | undefined {
  const [, size, unit] = units.find(([, size]) => bytes >= size) ?? [];
  if (!size) return ByteSizeUtil.formatBytes(bytes);
  const options = { style: "unit", unit, minimumFractionDigits: 1, maximumFractionDigits: 1 } as const;
  // "kB" are 1000 bytes.
  return formatNumber(bytes / size, options).replace("kB", "KB");
}
