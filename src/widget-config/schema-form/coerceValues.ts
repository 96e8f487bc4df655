/** Attributes are texts. A form needs them in the types that their schema declares. */
import type { RJSFSchema } from "@rjsf/utils";

/** Changes the record in place, where nothing gets lost: "12" becomes 12, one value a list of one, and back. */
export function coerceValues(schema: RJSFSchema, record: Record<string, unknown>): void {
  for (const [key, part] of Object.entries(schema.properties ?? {})) {
    if (key in record && typeof part === "object") record[key] = fit(part, record[key]);
  }
}

function fit({ type, items, ...schema }: RJSFSchema, value: unknown): unknown {
  if (typeof type !== "string" || value === undefined || value === null) return value;
  if (type === "array") {
    const list = Array.isArray(value) ? value : [value];
    return typeof items === "object" && !Array.isArray(items) ? list.map((item) => fit(items, item)) : list;
  }
  const one: unknown = Array.isArray(value) && value.length === 1 ? value[0] : value;
  if (type === "object" && typeof one === "object") coerceValues(schema, one as Record<string, unknown>);
  if (type === "string" && (typeof one === "number" || typeof one === "boolean")) return String(one);
  if (typeof one !== "string") return one;
  if (type === "boolean" && /^(?:true|false)$/.test(one)) return one === "true";
  const isNumber = { number: Number.isFinite, integer: Number.isInteger }[type as "number"];
  return one.trim() && isNumber?.(Number(one)) ? Number(one) : one;
}
