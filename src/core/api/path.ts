/**
 * Builds a request path. Every value becomes exactly one percent-encoded segment, so no value can
 * reach another address than the one written in the template.
 */
export function path(template: TemplateStringsArray, ...values: (string | number)[]): string {
  return template.reduce((result, text, index) => result + segment(values[index - 1]) + text);
}

function segment(value: string | number | undefined): string {
  const text = String(value ?? "");
  if (text === "" || text === "." || text === "..") {
    throw new TypeError(`Not a path segment: "${text}"`);
  }
  return encodeURIComponent(text);
}
