/** Turns values that a dialog has submitted into the attributes of a stored block. */
import { encodeAttributeValue } from "./WidgetValueCodec";

type Encode = (value: unknown) => string;
type Keep = (value: unknown) => boolean;

/** Leaves out what `keep` refuses: by default only values that are missing. */
export function serializeBlockAttributes(
  values: Record<string, unknown>,
  encode: Encode = encodeAttributeValue,
  keep: Keep = (value) => value != null,
): Record<string, string> {
  const kept = Object.entries(values).filter(([, value]) => keep(value));
  return Object.fromEntries(
    kept.map(([name, value]) => [
      name,
      typeof value === "object" ? encode(value) : String(value as string | number | boolean),
    ]),
  );
}

/** The markup of a new block. */
export function renderBlockElement(
  tagName: string,
  values: Record<string, unknown> = {},
  serialize = serializeBlockAttributes,
  encode: Encode = encodeAttributeValue,
): string {
  // Nothing must come alive here.
  const element = document.implementation.createHTMLDocument("").createElement(tagName);
  const attributes = serialize(values, encode, (value) => value != null && value !== "");
  for (const [name, text] of Object.entries(attributes)) element.setAttribute(name, text);
  return element.outerHTML;
}
