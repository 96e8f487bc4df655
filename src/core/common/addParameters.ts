/** An address with further parameters, in the given order; empty values stay, absent ones are left out. */
export function addParameters(address: string, parameters: Record<string, string | undefined>): string {
  return Object.entries(parameters).reduce((extended, [name, value]) => {
    if (value === undefined) return extended;
    return `${extended}${extended.includes("?") ? "&" : "?"}${name}=${encodeURIComponent(value)}`;
  }, address);
}
