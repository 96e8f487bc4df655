/** The address taken apart; nothing for a text that is none. Browsers from early 2023 have no `URL.canParse`. */
export function parseURL(text: string, base?: string): URL | undefined {
  try {
    return new URL(text, base);
  } catch {
    return undefined;
  }
}
