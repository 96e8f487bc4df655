/** The one way from a failure to a text in the user's language. */
export function errorText(_error: unknown): string {
  return "";
}
