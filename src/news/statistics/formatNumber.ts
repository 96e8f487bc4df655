/** With the separators that the reader is used to. */
export const formatNumber = (value: number): string =>
  value.toLocaleString(document.documentElement.lang || "en");
